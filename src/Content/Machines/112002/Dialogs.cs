/*
 * Assembles the dialogs that open and close the features, from shared building blocks filled with
 * this machine's emblems, heads and words. The jackpot dialog holds one view for each name in
 * Jackpots.Names. These lie in the same place and start hidden, so only one of them may be shown
 * at a time.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The machine's dialogs: blue for free spins, pink for respins and jackpots.</summary>
static class Dialogs
{
    const string Palace = Sprites.Feature + "emblem-free";
    const string Pearl = Sprites.Feature + "emblem-pearl";

    /// <summary>
    /// The two styles differ in the head alone; another board has to be set in both.
    /// </summary>
    static readonly DialogStyle Blue = new(Sprites.Feature + "head-blue", Sprites.Feature + "board");
    static readonly DialogStyle Pink = new(Sprites.Feature + "head-pink", Sprites.Feature + "board");

    public static IEnumerable<Node> All =>
    [
        Make("Slot_112002_FreeBegin", Blue, "FREE SPINS", [Emblem(Palace), .. Won(), Start()]),
        Notice("Slot_112002_FreeBeginRetrigger", Blue, "EXTRA FREE SPINS", [Emblem(Palace), .. WonMore()]),
        Make("Slot_112002_FreeEnd", Blue, "TOTAL WIN", [Coins(), Emblem(Palace), .. Sum(), Note("IN THE FREE SPINS"), Collect()]),
        Loss("Slot_112002_BetterLuck", Blue, Emblem(Palace), "THE FREE SPINS ARE OVER"),
        Make("Slot_112002_BonusBegin", Pink, "YOU HAVE WON",
            Emblem(Pearl),
            Word("respins", Headline.Moved(down: 30)),
            Note("FILL A REEL TO WIN ITS JACKPOT"),
            Start()),
        Make("Slot_112002_BonusJackpot", Pink, "JACKPOT", [Coins(), Emblem(Pearl), .. Jackpots.Names.Select(Jackpot), Collect()]),
        Make("Slot_112002_BonusEnd", Pink, "TOTAL WIN", [Coins(), Emblem(Pearl), .. Sum(), Note("IN THE RESPINS"), Collect()]),
    ];

    /// <summary>The game shows the one that was won.</summary>
    static Node Jackpot(string name) =>
        View($"Slot_112002_BonusJackpot_{name}", [Word(name.ToLowerInvariant(), Headline), .. Sum("NumText", LowSum)]).Hidden();

    /// <summary>
    /// Uses only the middle of the line, so the box's width and height do not scale the picture.
    /// The word is part of the sprite's name and must be in lower case: Mini comes in as mini and
    /// gives word-mini.
    /// </summary>
    static Node Word(string word, Box line) => Image("Word", $"{Sprites.Feature}word-{word}").At(line.Middle());
}

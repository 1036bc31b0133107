/*
 * Lists the machine's dialogs, which open and close the free spins and the super bonus and
 * announce extra spins and jackpots. Make, Notice and Loss take a name, a style and the contents.
 * Short dialogs are written out in All, and the longer ones have a method of their own below.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The machine's dialogs: a head with an emblem, a message or a sum, one button.</summary>
static class Dialogs
{
    const string SmallMachine = Sprites.Feature + "slot-blue";
    const string OrangeBlaze = Sprites.Panel + "blaze-orange";

    static readonly string Gem = Symbols.SpriteOf(Symbols.Gem);
    static readonly DialogStyle Purple = Style("purple");
    static readonly DialogStyle Orange = Style("orange");
    static readonly DialogStyle Red = Style("red");

    /// <summary>
    /// A square, as wide as the headline is high. The words begin 110 further right, so a headline
    /// higher than that would run the count into them.
    /// </summary>
    static readonly Box HitCount = Headline with { X = 436, Width = Headline.Height };
    static readonly Box HitWords = Headline with { X = 546, Width = 420 };
    /// <summary>
    /// Shared by five stars, the width gives columns of 114, enough for the art of 104 and the text
    /// of 108 in LandedStar.
    /// </summary>
    static readonly Box LandedStars = Line(y: 424, height: 140, width: 570);

    public static IEnumerable<Node> All =>
    [
        Make("Slot_111001_FreeBegin", Purple, "FREE SPINS", [Emblem(Gem), .. Won(), Start()]),
        Make("Slot_111001_FreeSuperBonus", Orange, "SUPER FREE SPINS", [Blaze(OrangeBlaze), Emblem(Gem), .. Won(), Start()]),
        Notice("Slot_111001_FreeExtraspins", Purple, "EXTRA FREE SPINS", [Emblem(Gem), .. WonMore()]),
        Make("Slot_111001_FreeEnd", Purple, "TOTAL WIN", [Coins(), Emblem(Gem), .. Sum(), .. InSpins(), Collect()]),
        Loss("Slot_111001_FreeNext", Purple, Emblem(Gem), "THE FREE SPINS ARE OVER"),
        RapidHitJackpot(),
        StarJackpot(),
        BonusBegin(),
        BonusEnd(),
        Loss("Slot_111001_BonusClassicNext", Red, Emblem(SmallMachine), "THE SUPER BONUS IS OVER"),
    ];

    /// <summary>
    /// One word names two sprites: purple gives head-purple and cabinet-purple, so a new colour
    /// needs both.
    /// </summary>
    static DialogStyle Style(string color) => new($"{Sprites.Feature}head-{color}", $"{Sprites.Panel}cabinet-{color}");

    /// <summary>
    /// The picture of the count is the one for five hits, the fewest that win. The sum goes into
    /// LowSum because the count and its words take up the headline.
    /// </summary>
    static Node RapidHitJackpot() => Make("Slot_111001_FreeJackpot", Red, "JACKPOT",
    [
        Blaze(OrangeBlaze),
        Emblem(Symbols.SpriteOf(Symbols.RapidHit), name: "JackpotHit"),
        Image("jackpotCount", Sprites.Feature + "Slot_111001_sz_5").Place(HitCount),
        Text("Hits", "RAPID HITS", Styles.White(62)).Place(HitWords),
        .. Sum(box: LowSum),
        Collect(),
    ]);

    static Node StarJackpot() => Make("Slot_111001_JackpotEnd", Red, "JACKPOT",
    [
        Blaze(Sprites.Panel + "blaze-red"),
        Emblem(Sprites.Panel + "star-won-5"),
        Image("Grand", Sprites.Feature + "Slot_111001_jackpotend_grand").Place(Headline.Resized(440, Headline.Height)),
        .. Sum(box: LowSum),
        Collect(),
    ]);

    /// <summary>
    /// The landed stars are named from Star0, unlike those over the reels, which count from 1.
    /// Their columns are cut from LandedStars, the same box that the area is placed in.
    /// </summary>
    static Node BonusBegin() => Make("Slot_111001_BonusClassicBegin", Red, "SUPER BONUS",
        Emblem(SmallMachine),
        Area("Stars", Symbols.Stars.Select(LandedStar)).Place(LandedStars),
        Note("EVERY STAR SPINS ITS OWN MACHINE"),
        Start());

    /// <summary>The game shows those that have landed, side by side, and writes their spins.</summary>
    static Node LandedStar(int id, int index) => Area($"Star{index}",
        Image("Art", Symbols.SpriteOf(id), width: 104).At(0, 18),
        Text("Spins", "", Styles.White(26), width: 108).At(0, -54))
        .Place(LandedStars.Column(index, Symbols.Stars.Length), within: LandedStars);

    static Node BonusEnd() => Make("Slot_111001_BonusClassicEnd", Red, "TOTAL WIN",
    [
        Coins(),
        Emblem(SmallMachine),
        .. Sum(),
        Note("IN THE SUPER BONUS"),
        Collect(),
    ]);
}

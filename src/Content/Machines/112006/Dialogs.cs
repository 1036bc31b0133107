/*
 * Builds the dialogs round the gem respins and at the end of the free spins, and lends its heading
 * and closing state to the choice of offers. Board is the common frame: it puts a word picture on
 * the crest, adds the parts it is given and appends Disappear. Jackpot fills a Board for one
 * level, and NoWin makes the dialogs without a sum from another base, with the same crest and
 * closing.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The way into the respins, their jackpots, and the end of both features.</summary>
static class Dialogs
{
    const float GemSize = 96, GemX = 220;

    static readonly Box Crest = Line(y: 220, height: 220, width: 720);

    /// <summary>
    /// There is one jackpot dialog for each entry of Jackpots.Levels, so a new level needs its own
    /// word and gem sprites.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Board("Slot_112006_LinkBeginDialog", "green", "gem-respins",
        [
            .. Won("TxtNum"),
            SmallLine("Rule", "FILL A TOWER TO WIN ITS JACKPOT", y: 554),
            Start("BtnStart"),
        ]),
        .. Jackpots.Levels.Select((_, level) => Jackpot(level)),
        Board("Slot_112006_LinkEndDialog", "green", "total-win", [.. Sum("Txt_WinNum"), Note("IN THE GEM RESPINS"), Collect("BtnCollect")]),
        Board("Slot_112006_FreeSpinEndDialog", "blue", "total-win", [.. Sum(), .. InSpins(), Collect()]),
        NoWin("Slot_112006_LinkLossDialog", "green", "NO TOWER WAS FILLED", "BtnCollect"),
        NoWin("Slot_112006_FreeBetterLuckDialog", "blue", "THE FREE SPINS ARE OVER", "BtnOK"),
    ];

    /// <summary>
    /// Moves the child "UI", so a dialog that uses it must have one. The fade starts halfway, at
    /// .25 seconds, and ends together with the shrinking at .5.
    /// </summary>
    public static AnimatorState Disappear() =>
        Once("Disappear", Scale("UI", new Key(0, 1), new Key(.5f, .6f, KeyCurve.InBack)), FadeOut(at: .25f, time: .25f));

    /// <summary>
    /// Keeps the heading in the lower part of a crest: on one 220 high and centred at y = 270, the
    /// field is centred at 332 and ends at 378, just inside the crest's edge at 380.
    /// </summary>
    public static Box HeadingOn(Box crest) => crest.Resized(520, 92).Moved(down: 62);

    /// <summary>Lettering on a dark field: on the crest's own ornament it could hardly be read.</summary>
    public static Node Heading(string word) => Image("Heading", "field").With(Word(word, Box.Landscape, height: 74));

    static DialogStyle Style(string color) => new($"{Sprites.Feature}crest-{color}", Sprites.Feature + "board") { HeadBox = Crest };

    /// <summary>
    /// The title stays empty because the word picture takes its place.
    /// </summary>
    static Node Board(string name, string color, string word, Node[] parts) =>
        Make(name, Style(color), title: "", [Heading(word).Place(HeadingOn(Crest)), .. parts]).AlsoPlays(Disappear());

    static Node NoWin(string name, string color, string comfort, string button) =>
        Loss(name, Style(color), Image("Heading", "field").Place(HeadingOn(Crest).Moved(down: -10)), comfort, button)
            .AlsoPlays(Disappear());

    /// <summary>
    /// The level's name takes the headline, so the sum moves down to LowSum.
    /// </summary>
    static Node Jackpot(int level) => Board($"Slot_112006_Jackpot_Win_{Jackpots.Levels[level].Name}", "red", "jackpot",
    [
        Word(Jackpots.Lower(level), Headline, height: 94).Plays(Loop("Idle", Pulse())),
        Gem(level, side: -1),
        Gem(level, side: 1),
        .. Sum("TxtWinNum", LowSum),
        Collect("BtnCollect"),
    ]);

    /// <summary>
    /// The side is -1 or 1. It sets the direction from the headline's centre and also keeps the two
    /// node names apart.
    /// </summary>
    static Node Gem(int level, int side) => Image($"Gem{side}", Towers.GemSprite(level))
        .Place(Headline.Resized(GemSize, GemSize).Moved(right: side * GemX))
        .Swaying(degrees: 10, time: 1.4f);

    static Node Word(string word, Box box, float height)
    {
        // The height is fixed and the width follows the sprite's proportions, so words of any
        // length keep their shape: a sprite of 300 by 100 at height 74 becomes 222 wide.
        string sprite = $"{Sprites.Feature}word-{word}";
        var size = Sprite(sprite).Size;
        return Image(word, sprite).Place(box.Resized(height * size.X / size.Y, height));
    }
}

/*
 * Builds the dialogs round the pick, the free spins, the jackpots and the tree. Each is put
 * together from small makers for the fairy, a pictured word, the texts and the buttons, and handed
 * to Make or Loss with a style. Where a pictured word serves as heading, the title is left empty
 * so that the two do not overlap. The Jackpot dialog differs most: it uses the gold style and
 * holds a hidden display for each level.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.FeatureDialogs;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>The ways into the pick and out of the free spins, the jackpots, and the notice of the sleeping tree.</summary>
static class Dialogs
{
    /// <summary>
    /// Only its middle is used, as the height of the pictured words.
    /// </summary>
    static readonly Box Heading = Line(y: 276, height: 88);
    /// <summary>
    /// A point without size: the fairy figure hangs from it.
    /// </summary>
    static readonly Box FairyNeck = Line(y: 110, height: 0, width: 0);

    static readonly DialogStyle Pink = new(Sprites.Feature + "head-pink", Sprites.Feature + "board")
    {
        HeadBox = Line(y: 230, height: 250, width: 720),
        CloseState = "Finish",
    };

    /// <summary>
    /// Copies Pink and changes only the head picture, so edits to Pink's box or closing state apply
    /// here too. It must stay below Pink, because static fields are set in the order they are
    /// written.
    /// </summary>
    static readonly DialogStyle Gold = Pink with { Head = Sprites.Feature + "head-gold" };

    public static IEnumerable<Node> All =>
    [
        Make("Slot_112007_FreeRetrigger", Pink, title: "", [Host(), Word("bonus"), .. Picks("PICKS FOR FREE SPINS"), Start()]),
        Make("Slot_112007_FreespinBegin", Pink, title: "", [Host(), Word("more-spins"), .. Picks("PICKS FOR MORE FREE SPINS")]),
        Make("Slot_112007_FreespinEnd", Pink, "TOTAL WIN", [Host(), .. Sum(), .. InSpins(), Collect()]),
        Loss("Slot_112007_FreespinNext", Pink, Host(), "THE BUBBLES DRIFTED BY"),
        Make("Slot_112007_FreeActivate", Pink, title: "", Host(), Word("full-bloom"), Advice()),
        Make("Slot_112007_JackpotEnd", Gold, title: "", [Host(), Word("jackpot"), Levels(), .. Sum(box: LowSum), Collect()]),
    ];

    static Node Host() => Fairy.Figure().Place(FairyNeck);

    static Node Word(string word) => Image("Word", $"{Sprites.Feature}word-{word}").At(0, Heading.Middle().Y);

    /// <summary>
    /// The number starts empty and has to be filled in when the dialog is shown; the note below it
    /// says what the picks are for.
    /// </summary>
    static Node[] Picks(string note) => [Text("PickNumTxt", "", Styles.White(136)).Place(Line(y: 440, height: 170)), Note(note)];

    /// <summary>
    /// The bet comes from PayTable, so the notice follows a change there. The sentence is too long
    /// for one line and wraps within its box.
    /// </summary>
    static Node Advice() => Text("Advice",
            $"BET {PayTables.Number(PayTable.TreeBet)} OR MORE TO WAKE THE TREE. IT BLOOMS AND SENDS SHOWERS OF BUBBLES.",
            Styles.White(36), wraps: true)
        .Place(Line(y: 470, height: 190));

    /// <summary>
    /// All four levels lie in the same place and start hidden, so one must be shown by name for the
    /// dialog to display a jackpot. Level takes the node's name and the sprite's name separately:
    /// the third node is "Mijor", while its pictures are Slot_112007_WD_Major and word-major.
    /// </summary>
    static Node Levels() => Area("Jackpot",
        Level("Mini", "Mini"),
        Level("Minor", "Minor"),
        Level("Mijor", "Major"),
        Level("Grand", "Grand"))
        .Place(Headline);

    /// <summary>The dialog covers the reels at once, so it shows again what has won: the labelled fairy in a bubble.</summary>
    static Node Level(string name, string level) => Area(name,
        Area("Winner",
            Image("Fairy", Symbols.SpriteOf(Symbols.Fairy)),
            Image("Bubble", Sprites.Symbols + "S3").Scaled(1.15f),
            Image("Plate", $"{Sprites.Symbols}Slot_112007_WD_{level}bg").At(0, Symbols.LabelY),
            Image("Label", $"{Sprites.Symbols}Slot_112007_WD_{level}").At(0, Symbols.LabelY))
            .At(-175, -4)
            .Floating(height: 4, time: 1.6f),
        Image("Word", $"{Sprites.Feature}word-{level.ToLowerInvariant()}").At(85, 0).Plays(Loop("Idle", Pulse(to: 1.1f))))
        .Hidden();
}

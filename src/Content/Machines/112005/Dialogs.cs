/*
 * Builds the node trees of the free spin, jackpot and album dialogs. All calls the builders, and
 * each of them ends in Board, which picks the crest and the background by color and hands the
 * parts to Make; BetterLuck gets there through End. Texts that carry a number are built empty
 * under a fixed name, and alternative layouts either start hidden or lie on one spot, so a renamed
 * node breaks whatever looks it up. PrizeWheel borrows Board and Spins for the intro of its wheel.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.FeatureDialogs;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The dialogs of the free spins and the jackpots. Boxes are those of <see cref="FeatureDialogs"/>.</summary>
static class Dialogs
{
    /// <summary>
    /// The number of animals that can turn. PageUnlocked also passes it to Medallion as the rhino's
    /// index, which comes after the animals 0 to 3, like Rhino in FreeTitle.
    /// </summary>
    const int Levels = 4;

    // Heights of the lines that several texts share.
    const float RuleY = 542, TotalsY = 522, WildsY = 512, AnimalY = 514;

    static readonly Box Crest = Line(y: 140, height: 290, width: 640);
    static readonly Box Words = Line(y: 300, height: 131, width: 600);
    static readonly Box Prize = Line(y: 442, height: 146, width: 146);
    /// <summary>
    /// BonusSpins puts each value into a node name and a sprite name, so a new value needs a sprite
    /// such as Slot_112005_WDwaller_X5 among those of the reels.
    /// </summary>
    static readonly int[] Multipliers = [2, 3, 4, 5, 8];

    /// <summary>
    /// Each read builds new nodes, because this is a computed property and not a stored list.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        WheelSpins(),
        BonusSpins(),
        SuperSpins(),
        End("Slot_112005_FreespinEnd", "red", "won", View("moneybg", Sum("Win_Num", Line(y: 424, height: 100, width: 540)))),
        BetterLuck(),
        ExtraSpins(),
        Jackpot("Grand", "red"),
        Jackpot("Major", "purple"),
        PageUnlocked(),
    ];

    /// <summary>
    /// The color names the crest sprite. Red alone takes the day board, and purple and blue take
    /// the night board. An empty word leaves out the picture of the word, for a dialog that brings
    /// its own.
    /// </summary>
    public static Node Board(string name, string color, string word, params Node[] parts)
    {
        var style = new DialogStyle($"{Feature}crest-{color}", Feature + (color == "red" ? "board" : "board-night")) { HeadBox = Crest };
        return Make(name, style, title: "", word == "" ? parts : [Word("Words", word), .. parts]);
    }

    /// <summary>A large number of spins with "FREE SPINS" beside it.</summary>
    public static Node[] Spins(string name, float y) =>
    [
        Text(name, "", Styles.Gold(100), align: Align.End).Place(Line(y, height: 124, width: 160).Moved(right: -180)),
        Text("Spins", "FREE SPINS", Styles.White(50), align: Align.Start).Place(Line(y, height: 70, width: 330).Moved(right: 85)),
    ];

    static Node Word(string name, string word) => Image(name, $"{Feature}word-{word}").Place(Words);

    /// <summary>
    /// The box is 1.3 times as high as the letters, so the default size of 26 gives 33.8 and a
    /// style of 48 gives 62.4.
    /// </summary>
    static Node Caption(string name, string text, float y, TextStyle? style = null) =>
        Text(name, text, style ?? Styles.White(26)).Place(Line(y, height: 1.3f * (style?.Size ?? 26), width: 590));

    /// <summary>An icon with a number that the game writes beside it.</summary>
    static Node[] Counted(string name, string icon, float right, float y) =>
    [
        Image($"{name}Icon", icon).Place(Line(y, height: 56, width: 56).Moved(right - 70)),
        Text(name, "", Styles.White(40), align: Align.Start).Place(Line(y, height: 52, width: 170).Moved(right + 52)),
    ];

    /// <summary>It closes with a stampede, in whose dust the reels come back.</summary>
    static Node WheelSpins()
    {
        // Six layouts for each value of coins: one without rhinos (null) and the levels 0 to 4.
        // With and without coins that makes twelve, all hidden at first.
        IEnumerable<Node> Layouts(bool coins) =>
            [Layout(coins, level: null), .. Enumerable.Range(0, Levels + 1).Select(level => Layout(coins, level))];
        // On closing, the celebration goes at once and the box fades from 0.3 s to 0.7 s, while
        // the stampede shows for its full 2.6 s. The stampede starts hidden so that it can't be
        // seen before.
        return Board("Slot_112005_FreespinBegin", "red", "free", View("Object", [.. Layouts(false), .. Layouts(true)]), View("Bg", Start()))
            .With(Herd.Stampede("Stampede").Hidden())
            .AlsoPlays(Once("Close", FadeOut("UI", at: .3f, time: .4f), Hide("Celebration"), Show("Stampede", until: Herd.StampedeTime)));
    }

    /// <param name="level">The animals that the wheel's gold rhinos turn; null where it has given none.</param>
    static Node Layout(bool coins, int? level)
    {
        const float row = 486;
        // Rhinos and coins share a row. With both, they move 130 to the left and right of the
        // middle; one alone stays centred.
        float apart = coins && level != null ? 130 : 0;
        // The switch binds tighter than the plus signs, so it yields just the last part of the
        // name. No coins and null give "win_times", coins and level 0 give
        // "win_times_money_rhino", and coins and level 2 give "win_times_money_rhino2".
        string name = "win_times" + (coins ? "_money" : "") + level switch { null => "", 0 => "_rhino", _ => $"_rhino{level}" };
        return View(name,
        [
            .. Spins("freetimes_Num", y: coins || level != null ? 408 : 440),
            .. level != null ? Counted("rhino_Num", GoldRhino, -apart, row) : [],
            .. coins ? Counted("win_Num", "coin", apart, row) : [],
            Caption("Rule", level > 0 ? Turned(level.Value) : "GOLD RHINOS TURN ANIMALS INTO RHINOS", RuleY),
        ]).Hidden();
    }

    /// <summary>
    /// Needs at least 1, as 0 would leave the list of names empty. Layout therefore asks only for
    /// levels above 0, and SuperSpins passes the animal's index plus 1. From 4 on, one sentence
    /// replaces the list.
    /// </summary>
    static string Turned(int animals) =>
        animals >= Levels ? "ALL ANIMALS ARE RHINOS" : $"{string.Join(", ", Enumerable.Range(0, animals).Select(Plural))} ARE RHINOS";

    /// <summary>
    /// The pictures of the multipliers lie on the same spot, told apart by names from text_X2 to
    /// text_X8.
    /// </summary>
    static Node BonusSpins() => Board("Slot_112005_Collect_Tb_FreeGame", "red", "free",
        View("moneybg", Spins("freetimes_Num", y: 412)),
        View("win_times", View("text_payto",
        [
            Text("Rule", "WILDS MULTIPLY BY UP TO", Styles.White(34)).Place(Line(WildsY, height: 46, width: 420).Moved(right: -55)),
            .. Multipliers.Select(times => Image($"text_X{times}", $"{OnReels}Slot_112005_WDwaller_X{times}")
                .Place(Line(WildsY, height: 96, width: 96).Moved(right: 215))),
        ])),
        View("tanban_bg", Start("start_Btn")));

    /// <summary>
    /// One view for each animal, named after it and placed on the same spot. The rule counts the
    /// animal and those before it, so the view at index 1 names the first two.
    /// </summary>
    static Node SuperSpins() => Board("Slot_112005_Collect_Tb_SuperFreeGames", "purple", "super",
    [
        .. Spins("FreeNumTxt", y: 418),
        View("win_times", Animals.Select((name, animal) => View(name,
            Medallion("Animal", animal, 100).Place(Line(AnimalY, height: 100, width: 100).Moved(right: -230)),
            Text("Rule", Turned(animal + 1), Styles.White(30), wraps: true)
                .Place(Line(AnimalY, height: 84, width: 440).Moved(right: 55))))),
        View("tanban_bg", Start("start_Btn")),
    ]);

    static Node ExtraSpins()
    {
        // Both drums start from the box of the prize, 24 lower and 205 to either side, which keeps
        // them level and symmetrical.
        Node Drum(string name, float right) =>
            Image(name, Symbols.SpriteOf(Symbols.Drum)).Place(Prize.Moved(right, down: 24)).Swaying(degrees: 8, time: .5f);
        return Board("Slot_112005_Respin", "red", "extra",
            View("Node", WonMore("freetimes_Num").Skip(1)),
            Drum("LeftDrum", right: -205),
            Drum("RightDrum", right: 205));
    }

    /// <summary>
    /// The caller supplies the upper line, a sum or a comfort. The line of totals below it, with
    /// spins and badges, is the same for a win and a loss.
    /// </summary>
    static Node End(string name, string color, string word, Node result, string button = "COLLECT") => Board(name, color, word,
        View("Object",
        [
            result,
            Text("freetimes_Num", "", Styles.White(40), align: Align.End).Place(Line(TotalsY, height: 52, width: 70).Moved(right: -235)),
            Text("Spins", "FREE SPINS", Styles.Lilac(30), align: Align.Start)
                .Place(Line(TotalsY, height: 52, width: 200).Moved(right: -88)),
            .. Counted("collect_Num", BadgeToken, right: 180, TotalsY),
        ]),
        View("Bg", Press("collect_Btn", button)));

    /// <summary>A loss has no rays and no sparks.</summary>
    static Node BetterLuck()
    {
        var comfort = Caption("Comfort", "NO WIN THIS TIME", y: 424, Styles.White(48));
        // End builds the same node names as for a win, then the festive parts are hidden by path.
        // The paths must match what Make builds, since the ! checks nothing at run time.
        var dialog = End("Slot_112005_BetterLuck", "blue", "luck", comfort, button: "CONTINUE");
        dialog.Find("Celebration")!.Hidden();
        dialog.Find("UI/Sparks")!.Hidden();
        return dialog;
    }

    /// <summary>
    /// The level goes into the dialog's name as written, but in lower case into the sprite's name:
    /// "Grand" gives Slot_112005_Jackpot_Win_Grand and word-grand.
    /// </summary>
    static Node Jackpot(string level, string color) => Board($"Slot_112005_Jackpot_Win_{level}", color, level.ToLowerInvariant(),
        Image("Jackpot", Feature + "word-jackpot").Place(Line(y: 404, height: 96, width: 440)),
        View("moneybg", Sum("Win_Num", LowSum)),
        View("Node", Collect("collect_Btn").With(Effects.Glitter("collect_Btn_guang", 320, 96, rate: 8))));

    /// <summary>It lies over the album, which dims nothing, so it has a shade of its own.</summary>
    static Node PageUnlocked()
    {
        Node Praise(string name, int animal, string text) => View(name,
            Medallion("Animal", animal, Prize.Width).Place(Prize),
            Caption("Text", text, RuleY, Styles.White(28)));
        // Skip(1) comes after Index(), so the pages keep their own numbers and the first view is
        // that of animal 1. The first animal gets no view here.
        var dialog = Board("Slot_112005_AlbumUnlock", "blue", word: "",
            View("Superb", Animals.Index().Skip(1).Select(page =>
                Praise(page.Item, page.Index, $"THE {page.Item.ToUpperInvariant()}'S PAGE IS OPEN"))),
            Praise("Welldone", Levels, "YOUR NEXT SPIN BEGINS A NEW ALBUM"),
            View("Node", Word("superb", "superb"), Word("Welldone", "done"), Press("ok_Btn", "OK")));
        // The shade is attached last and then moved to index 0, to lie behind the dialog's other
        // children. Nothing may be attached between the two statements, or Children[^1] would be
        // another node.
        Shade("Shade", "#b4000000").Blocking().SetParent(dialog, keepWorld: false);
        dialog.Children[^1].Index = 0;
        return dialog;
    }
}

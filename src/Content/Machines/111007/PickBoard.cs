/*
 * Builds the pick game: a board with six rows of empty slots, a light bar that climbs from row to
 * row, a panel for the winnings, and the gift as a template of its own. Rows, shelves and light
 * bar are placed with the same LowestRow and RowStep, so they stay aligned when those change.
 * Board, gift and effects take three successive drawing orders. The gift has a state for each of
 * its contents, while the wrapping, the light bar's colour and its row are states of separate
 * nodes and can be combined freely.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The ballroom with its six rows of gifts.</summary>
static class PickBoard
{
    /// <summary>
    /// Gifts come one order above the board and effects one above the gifts. All three lie beyond
    /// the map's orders, 10 to 12, on the same layer.
    /// </summary>
    const int Order = 50, ItemOrder = Order + 1, EffectOrder = Order + 2;
    // The lowest row, with the hint beside it, stays clear of the spin button.
    const float LowestRow = -156, RowStep = 84, GiftStep = 134;
    /// <summary>
    /// The board is centred on BoardX, as are the shelves, the rows and the light bar, so one
    /// number shifts them together.
    /// </summary>
    const float BoardX = 56, BoardWidth = 830, BoardHeight = 540;
    /// <summary>
    /// MoneyX is the middle of the left column, shared by the title, the dancers, the winnings and
    /// the coin fountain.
    /// </summary>
    const float MoneyX = -520, MultipleY = 140, TitleY = 250, DancersY = -150;
    const float OpenTime = .6f, CloseTime = .333f, ClimbTime = .4f;
    /// <summary>
    /// Serves both as the node's name and as the path by which the row states move it, so the two
    /// cannot drift apart.
    /// </summary>
    const string Bar = "Slot_111007_Pick_LightBar";

    /// <summary>
    /// Gifts in each row, from the lowest up. The length of this list also sets the number of
    /// shelves and of light bar states.
    /// </summary>
    static readonly int[] Gifts = [5, 5, 4, 4, 3, 3];

    /// <summary>The ballroom slides in from above: fading all of it would take several times as long to draw.</summary>
    static readonly float Above = Units(Box.Landscape.Height);

    /// <summary>
    /// The spark area for a won row is as wide as the board and one RowStep high, so it covers a
    /// single row.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Make(),
        Item(),
        Map.Highlight("Slot_111007_PickItemFX", size: 140, Effects.Gold, EffectOrder),
        Map.Highlight("Slot_111007_Pick_MultipleFX", size: 170, "#ff90d8", EffectOrder),
        Effect("Slot_111007_Pick_WinRowFX", Effects.Glitter("Sparks", BoardWidth, RowStep, rate: 40)),
        Effect("Slot_111007_Pick_ResultFX", Effects.Glitter("Sparks", 300, 120, rate: 20)),
        Effect("Slot_111007_Pick_CelebrateFX",
            Effects.CoinFountain("Coins", height: 320, handful: 18, rate: 9).At(MoneyX, 40),
            Scenery.Firework("Gold", Effects.Gold, radius: 180, pause: .1f).At(-120, 160),
            Scenery.Firework("Pink", "#ff80d0", radius: 160, pause: .4f).At(420, 120)),
    ];

    static Node Effect(string name, params Node[] parts) => Area(name, parts).DrawnAt(EffectOrder, Layers.LocalUI);

    /// <summary>
    /// The board is centred 2.5 steps above the lowest row, midway between rows 0 and 5: -156 + 2.5
    /// * 84 = 54. Opening and closing move PickAll and not the root, between Above and its resting
    /// place at 0.
    /// </summary>
    static Node Make() => Spot("Slot_111007_Pick",
            Area("PickAll",
                [
                    Image("Ballroom", Sprites.Feature + "ballroom"),
                    Image("Board", Sprites.Feature + "board", BoardWidth, BoardHeight).At(BoardX, LowestRow + 2.5f * RowStep),
                    .. Gifts.Select(Shelf),
                    Text("Title", "ROYAL BALL", Styles.Gold(44), width: 270).At(MoneyX, TitleY),
                    LightBar(),
                    .. Gifts.Select(Row),
                    Dancers(),
                    Money(),
                ])
                .OnStage(Order, Layers.LocalUI))
        .Plays(
            Once("Open", Move("PickAll", Channel.Y, new Key(0, Above), new Key(OpenTime, 0, KeyCurve.Out))),
            Once("Close", Move("PickAll", Channel.Y, new Key(0, 0), new Key(CloseTime, Above, KeyCurve.In))));

    /// <summary>
    /// A shelf is 30 wider than its gifts: five make 5 * 134 + 30 = 700, three make 432. It lies
    /// .48 of a step below the middle of its row, just inside the row's lower edge.
    /// </summary>
    static Node Shelf(int gifts, int row) =>
        Image($"Shelf{row}", Sprites.Feature + "shelf", gifts * GiftStep + 30, 20).At(BoardX, LowestRow + (row - .48f) * RowStep);

    static Node Dancers() => Area("Dancers",
            Image("Prince", Symbols.SpriteOf(Symbols.Prince)).At(-58, 0).Swaying(degrees: 7, time: 2.4f),
            Image("Princess", Symbols.SpriteOf(Symbols.Princess)).At(58, -12).Swaying(degrees: -7, time: 2.4f),
            Effects.Glitter("Sparks", 240, 130, rate: 3))
        .At(MoneyX, DancersY);

    /// <summary>
    /// Areas are counted from 1 but slots from 0. Slots are centred on the row: four gifts lie at
    /// -201, -67, 67 and 201. Dividing by 2f matters, since whole division would shift the even
    /// rows by half a slot.
    /// </summary>
    static Node Row(int gifts, int row) => Area($"PickSymbolAll_{row + 1}",
            Enumerable.Range(0, gifts).Select(i => Area($"Slot{i}").At((i - (gifts - 1) / 2f) * GiftStep, 0)))
        .At(BoardX, LowestRow + row * RowStep);

    /// <summary>
    /// Two nodes share the work. The inner bar has a state for each jackpot level, which changes
    /// its pictures, and the outer area has the states that move the bar, so the colour stays as it
    /// is while the bar climbs.
    /// </summary>
    static Node LightBar()
    {
        // These names are used for making the two images and for finding them again in Level.
        string[] diamonds = ["Diamond Left", "Diamond Right"];
        AnimatorState Level(string name) => Once(name,
        [
            Frames("Light", 0, $"{Sprites.Feature}Slot_111007_sj_pick_jt_tiao_{name.ToLowerInvariant()}"),
            .. diamonds.Select(diamond => Frames(diamond, 0, $"{Sprites.Feature}Slot_111007_sj_pick_jt_{name.ToLowerInvariant()}")),
        ]);
        // Rows are counted from 0 here but named from 1: Stay(0) is "1Static" at height 0, and
        // Stay(5) is "6Static" at 5 * 84 = 420. Heights count from the lowest row, where the outer
        // area is placed.
        AnimatorState Stay(int row) => Once($"{row + 1}Static", Move(Bar, Channel.Y, new Key(0, row * RowStep)));
        // Climb(1) is "1To2" and goes from 0 to 84, so its start and end match "1Static" and
        // "2Static" and the bar does not jump between states.
        AnimatorState Climb(int row) => Once($"{row}To{row + 1}",
            Move(Bar, Channel.Y, new Key(0, (row - 1) * RowStep), new Key(ClimbTime, row * RowStep, KeyCurve.Back)));

        // The pictures begin at the mini level. "Pick_One" has its own two states, so the hint can
        // be hidden without touching the bar.
        var bar = Area(Bar,
            Image("Light", Sprites.Feature + "Slot_111007_sj_pick_jt_tiao_mini"),
            Image(diamonds[0], Sprites.Feature + "Slot_111007_sj_pick_jt_mini").At(-BoardWidth / 2, 0),
            Image(diamonds[1], Sprites.Feature + "Slot_111007_sj_pick_jt_mini").At(BoardWidth / 2, 0),
            Text("Pick_One", "PICK\nONE", Styles.Gold(30), width: 100).Sized(100, 80).At(BoardWidth / 2 + 78, 0)
                .Plays(Loop("Show", Pulse(to: 1.12f)), Once("Hide", FadeOut())));
        var rows = Enumerable.Range(0, Gifts.Length);
        // Skip(1) leaves out a climb to the lowest row, as nothing lies below it: six resting
        // states and five climbs.
        return Area("LightBar", bar.Plays(Reels.JackpotNames.Select(Level)))
            .At(BoardX, LowestRow)
            .Plays([.. rows.Select(Stay), .. rows.Skip(1).Select(Climb)]);
    }

    /// <summary>
    /// ResultFX and MultipleResultFX are empty places for effects, one at the total and one at the
    /// multiplier. In MoneyHide the multiplier waits .8 seconds, then drops by MultipleY, the
    /// height at which it rests, and so lands on the total. It begins to fade at 1.3, just before
    /// it arrives at 1.4.
    /// </summary>
    static Node Money() => Area("Money_All",
            Image("Plate", Sprites.Feature + "plate"),
            Text("Caption", "TOTAL WIN", Styles.White(30)).At(0, 62),
            Text("WinNum_Money", "", Styles.Gold(44), width: 250),
            Text("Win_Multiple_Num", "", Styles.Pink(90)).At(0, MultipleY),
            Area("ResultFX"),
            Area("MultipleResultFX").At(0, MultipleY))
        .At(MoneyX, 0)
        .Plays(
            Once("MoneyNormal"),
            Once("MoneyShow", Grow("Win_Multiple_Num")),
            Once("MoneyAdd", Bump("Win_Multiple_Num", 1.5f)),
            Once("MoneyHide",
                Move("Win_Multiple_Num", Channel.Y, new Key(.8f, 0), new Key(1.4f, -MultipleY, KeyCurve.In)),
                FadeOut("Win_Multiple_Num", at: 1.3f)));

    /// <summary>A gift has a state for each thing that it can hold, won or in grey.</summary>
    static Node Item()
    {
        // Five contents in two versions make ten nodes, and their names become the names of the
        // states below.
        Node[] contents = [.. Contents(won: true), .. Contents(won: false)];
        // The wrapping has its own states, one for each jackpot level, apart from those of the
        // gift as a whole.
        var gift = Image("Gift", Sprites.Feature + "gift-mini")
            .Plays(Reels.JackpotNames.Select(name => Once(name, Frames("", 0, $"{Sprites.Feature}gift-{name.ToLowerInvariant()}"))));
        // The content is hidden at first, so it must be shown as well as grown. The state's name
        // and the path both come from the node, which keeps them equal.
        AnimatorState Open(Node content) =>
            Once(content.Name, FadeOut("Normal", time: .1f), Show($"EffectRoot/{content.Name}"), Grow($"EffectRoot/{content.Name}"));

        // The hit box is exactly one slot wide and one row high, so those of neighbouring gifts
        // meet without overlapping.
        return Area("Slot_111007_PickItem",
                Area("Normal", gift),
                Area("EffectRoot", contents),
                Area("Collider").With(new HitBox { Size = new(GiftStep, RowStep) }))
            .Plays(
            [
                Once("Closed", Scale("Normal", new Key(0, .88f))),
                Loop("Ready", Swing("Normal", degrees: 7), Pulse("Normal", 1.1f, time: 1)),
                .. contents.Select(Open),
            ])
            .DrawnAt(ItemOrder, Layers.LocalUI);
    }

    static Node[] Contents(bool won)
    {
        // The grey version adds "Gray" to the name, so the states "WinMult" and "WinMultGray" can
        // stand side by side in one gift.
        Node Content(string name, params Node[] parts) => Area(won ? name : $"{name}Gray", parts).Hidden();
        Node Icon(string sprite) => Image("Icon", $"{Sprites.Feature}pick-{sprite}{(won ? "" : "-gray")}", 86);
        Node Number() => Text("Num", "", won ? Styles.Gold(34) : Styles.Lilac(28), width: 118);
        // Money and multiplier have a number that starts empty; the other three are told by their
        // icon alone.
        return
        [
            Content("WinMoney", Image("Cushion", Sprites.Feature + (won ? "cushion" : "cushion-miss")), Number()),
            Content("WinMult", Icon("mult"), Number()),
            Content("WinRow", Icon("win-row")),
            Content("Wheel", Icon("small-wheel")),
            Content("Clock", Icon("exit")),
        ];
    }
}

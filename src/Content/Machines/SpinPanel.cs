/*
 * Builds the node tree and the animation states of the panel that holds the bet, the win and the
 * spin button. Landscape and Portrait each fill one instance with measurements and call Make,
 * which draws both layouts with the same code, so they differ only in numbers, root name and the
 * portrait flag. Boxes count from the top of the screen downwards, while offsets set with At count
 * upwards from the parent's middle. Pieces that take turns are all built at once, many of them
 * hidden. The animation tracks find their targets by node name, so a renamed node needs its path
 * changed too.
 */
using Parlune.Content.Activities;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>The panel under the reels, for landscape and for portrait.</summary>
sealed class SpinPanel
{
    const string Atlas = "SlotCommonAtlas/";
    const float RoundButtonSize = 58;
    const float RoundButtonInset = 19;
    const float WinSize = 42;
    const float WinGlowSize = 440;
    const float SpinGlowMargin = 60;
    /// <summary>
    /// Taken off a field on each side by Amount; NormalBet adds it back beforehand where the text
    /// may use the full gap.
    /// </summary>
    const float AmountMargin = 10;
    /// <summary>
    /// The moment of handover in the state "End": the large sum has shrunk, its light is gone, and
    /// WinText takes its place.
    /// </summary>
    const float ShrinkTime = .2f;
    /// <summary>
    /// One full breath of the glow: alpha is 1 at 0 s, .4 at .6 s and 1 again at 1.2 s, so the loop
    /// closes without a jump.
    /// </summary>
    const float BetGlowTime = 1.2f;

    /// <summary>
    /// From the top row to the bottom one. Each count also goes into its button's name, such as
    /// Auto500Button, and each entry makes the board of choices 62 pixels taller.
    /// </summary>
    static readonly int[] autoSpins = [500, 200, 100, 50, 20];

    bool IsPortrait { get; init; }
    float CaptionSize { get; init; }
    float LargeWinSize { get; init; }

    /// <summary>Here the widest sums, too, spare what stands beside them when they pulse.</summary>
    float LargeWinWidth { get; init; }

    Box Board { get; init; }
    Box Missions { get; init; }
    Box Bet { get; init; }
    Box Win { get; init; }
    /// <summary>
    /// In landscape it ends where the win field begins (672 + 21 = 693); in portrait it lies inside
    /// the field, at its left end.
    /// </summary>
    Box WinCaption { get; init; }
    Box MaxBet { get; init; }
    Box Spin { get; init; }

    /// <summary>The free spins are counted where MAX BET is in the base game.</summary>
    Box FreeCount => MaxBet with { Y = Bet.Y, Height = Bet.Height };
    /// <summary>
    /// The middle is inset by less than half the button's size, so the button juts out of the
    /// field: in landscape it runs from 126 to 184, while the field begins at 136.
    /// </summary>
    Box Minus => Box.Around(Bet.X + RoundButtonInset, Bet.MiddleY, RoundButtonSize, RoundButtonSize);
    Box Plus => Box.Around(Bet.Right - RoundButtonInset, Bet.MiddleY, RoundButtonSize, RoundButtonSize);

    public static Node Landscape() => new SpinPanel
    {
        CaptionSize = 16,
        LargeWinSize = 60,
        LargeWinWidth = 440,
        Board = new(96, 652, 1188, 130),
        Missions = new(6, 676, 84, 84),
        Bet = new(136, 694, 240, 62),
        Win = new(404, 693, 470, 64),
        WinCaption = new(404, 672, 470, 21),
        MaxBet = new(892, 690, 150, 68),
        Spin = new(1074, 586, 176, 176),
    }.Make("SlotSpinUI");

    public static Node Portrait() => new SpinPanel
    {
        IsPortrait = true,
        CaptionSize = Styles.SmallestInPortrait,
        LargeWinSize = 74,
        LargeWinWidth = 470,
        Board = new(-4, 1122, 776, 270),
        Win = new(30, 1148, 708, 66),
        WinCaption = new(42, 1148, 90, 66),
        Bet = new(34, 1280, 230, 66),
        Spin = new(306, 1218, 156, 156),
        Missions = new(480, 1258, 80, 80),
        MaxBet = new(570, 1274, 168, 76),
    }.Make("SlotSpinUIVertical");

    /// <summary>
    /// Spin, stop and auto-stop share one box, and the last two start hidden. "Start" runs into
    /// "Loop" by itself; "End" then scales the large sum to the small one's letter size, 42 / 60 =
    /// .7 in landscape and 42 / 74 = .57 in portrait.
    /// </summary>
    Node Make(string name) => View(name,
        [
            Put(Image("Board", Atlas + "bottom").Blocking(), Board),
            Put(Image("BetField", "field"), Bet),
            Put(Image("WinField", "field"), Win),
            Put(Text("WinCaption", "WIN", Styles.Lilac(CaptionSize)), WinCaption),
            Put(Text("WinText", "", Styles.Gold(WinSize)), Win.Grown(-8)),
            Put(Button("MaxBetButton", "MAX BET", Paint.Purple, MaxBet.Width, MaxBet.Height), MaxBet),
            NormalBet(),
            FreeBet().Hidden(),
            LargeWin().Hidden(),
            SpinButton(),
            Put(RoundButton("StopButton", "stop"), Spin).Hidden(),
            Put(RoundButton("AutoStopButton", "auto"), Spin).With(Text("AutoSpinNumText", "", Styles.White(44), width: 110)).Hidden(),
            .. Entrances.In(EntranceKind.SpinPanelMissions, Missions, IsPortrait),
            Put(AutoSpinChoice(), Point(Spin.MiddleX, Spin.Y - 10)).Hidden(),
            BetTip("LevelUpUnlockBetTip", "LEVEL UP TO UNLOCK HIGHER BETS"),
            BetTip("MaxBetTip", "").With(Area("LevelUpImage", Text("BetText", "", Styles.Gold(26)))),
            Put(Area("BetTipAttachNode"), Point(Plus.MiddleX, Bet.Y - 35)),
        ])
        .Plays(
            Once("Rest"),
            Then("Start", "Loop",
                Show("WinAnimation"),
                Hide("WinText"),
                Grow("WinAnimation/LargeWinText", time: .35f),
                FadeIn("WinAnimation/Light", time: .3f)),
            Loop("Loop",
                Show("WinAnimation"),
                Hide("WinText"),
                Pulse("WinAnimation/LargeWinText")),
            // The large sum shrinks into the small one.
            Once("End",
                Show("WinAnimation", until: ShrinkTime),
                Show("WinText", from: ShrinkTime),
                Scale("WinAnimation/LargeWinText", new Key(0, 1), new Key(ShrinkTime, WinSize / LargeWinSize, KeyCurve.InOut)),
                FadeOut("WinAnimation/Light", time: ShrinkTime)));

    /// <summary>
    /// The amount fills just the gap between the round buttons. In landscape that gap runs from 184
    /// to 328; the box is widened to 174 and 338, and Amount takes the 10 pixels off again on both
    /// sides.
    /// </summary>
    Node NormalBet() => View("NormalBet",
        Put(BetGlow(), Bet).Hidden(),
        Caption("TotalBetImage", "TOTAL BET", Styles.Lilac, Bet),
        Caption("AverageBet", "AVERAGE BET", Styles.Cyan, Bet),
        Amount("BetText", Bet with { X = Minus.Right - AmountMargin, Width = Plus.X - Minus.Right + 2 * AmountMargin }),
        Put(BetButton("SubButton", "round-minus"), Minus),
        Put(BetButton("AddButton", "round-plus"), Plus),
        Put(IconButton("AddBetMaxButton", "round-lock"), Plus));

    Node FreeBet() => View("FreeBet",
        Caption("FreeTotalBetImg", "TOTAL BET", Styles.Lilac, Bet),
        Put(Text("FreeAverageBet", "AVERAGE BET", Styles.Cyan(26)), Bet.Grown(-AmountMargin)),
        Amount("FreeBetText", Bet),
        Put(Image("CountField", "field"), FreeCount),
        Caption("FreeCaption", "FREE SPINS", Styles.Lilac, FreeCount),
        Amount("FreeCountText", FreeCount));

    /// <summary>
    /// Light and sum are centred on the win field, as WinText is, so the sum shrinks onto the small
    /// one without moving sideways or up.
    /// </summary>
    Node LargeWin() => View("WinAnimation",
        Put(Image("Light", "glow"), Box.Around(Win.MiddleX, Win.MiddleY, WinGlowSize, WinGlowSize)).Tinted("#90ffe9a0"),
        Put(Text("LargeWinText", "", Styles.Gold(LargeWinSize)), Box.Around(Win.MiddleX, Win.MiddleY, LargeWinWidth, LargeWinSize * 1.3f)));

    /// <summary>
    /// The glow comes before the button so that it lies behind it, and reaches past its box by the
    /// margin.
    /// </summary>
    Node SpinButton() => View("Canvas",
            Put(SpinGlow(), Spin.Grown(SpinGlowMargin)),
            Put(RoundButton("SpinButton", "spin"), Spin).With(HoldHint()))
        .With(new Canvas { SortsItself = false });

    /// <summary>A plate on the spin button's lower rim.</summary>
    Node HoldHint()
    {
        float textWidth = CaptionSize * 8.2f;
        float height = CaptionSize * 1.5f;
        // Measured from the button's middle. In landscape the plate is 24 high and sits at (24 -
        // 176) / 2 + 2 = -74, so its lower edge is 2 pixels above the button's.
        return Image("Hold", "toast", textWidth + height / 2, height).At(0, (height - Spin.Height) / 2 + 2).With(
            Text("Text", "HOLD FOR AUTO", Styles.White(CaptionSize), textWidth));
    }

    static Node SpinGlow() => Image("SpinButtonFx", "glow").Tinted("#b0c8ff80").Plays(
        Once("Rest", Move("", Channel.Alpha, new Key(0, 0))),
        Once("FxOn", FadeIn(time: .1f)),
        Once("FxOff", FadeOut(time: .25f)));

    static Node BetGlow() => Image("BetBg_fx", "field-focus").Plays(
        Then("Open", "Loop", FadeIn()),
        Loop("Loop", Move("", Channel.Alpha,
            new Key(0, 1),
            new Key(BetGlowTime / 2, .4f, KeyCurve.InOut),
            new Key(BetGlowTime, 1, KeyCurve.InOut))));

    static Node BetButton(string name, string sprite) =>
        Image(name, sprite).Blocking().With(new Button { Disabled = Sprite($"{sprite}-grey") });

    /// <summary>
    /// Needs three sprites for each look, for example stop, stop-pressed and stop-disabled.
    /// </summary>
    static Node RoundButton(string name, string look) => Image(name, Atlas + look).Blocking().With(new Button
    {
        Pressed = Sprite($"{Atlas}{look}-pressed"),
        Disabled = Sprite($"{Atlas}{look}-disabled"),
    });

    /// <summary>How many spins to play by themselves. It stands on its origin, above the spin button.</summary>
    static Node AutoSpinChoice()
    {
        const float rowStep = 62;
        const float titleDrop = 42;
        const float firstRowDrop = 92;
        // Equals the end of the fade, .1 + .25. The step holds full size until then and only
        // afterwards drops it to 0.
        const float leaveTime = .35f;
        // With five rows 92 + 5 * 62 + 4 = 406. Raising the board by half of this puts its lower
        // edge on the origin, so more rows make it grow upwards.
        float height = firstRowDrop + autoSpins.Length * rowStep + 4;
        var board = Panel("Image", width: 236, height).At(0, height / 2).With(
        [
            Text("Title", "AUTO SPINS", Styles.Gold(24), width: 160).At(0, height / 2 - titleDrop),
            .. autoSpins.Select((count, row) =>
                Button($"Auto{count}Button", $"{count}", Paint.Purple, width: 166, height: 56)
                    .At(0, height / 2 - firstRowDrop - row * rowStep)),
        ]);
        // It goes at the press on one of its buttons, which must stand still until the player lets go of it.
        return Area("AutoSpinSelectPanel", board).Plays(
            Once("Appear", Grow(time: .22f), FadeIn(time: .1f)),
            Once("Disappear", FadeOut(at: .1f, time: .25f), Scale("", new Key(0, 1), new Key(leaveTime, 0, KeyCurve.Step))));
    }

    Node BetTip(string name, string text) => Put(Bubble(name, text, width: 300, height: 84), Point(Plus.MiddleX, Bet.Y))
        .Plays(
            Once("Appear", Grow(time: .25f)),
            Once("Disappear", Scale("", new Key(0, 1), new Key(.14f, 0, KeyCurve.In))))
        .Hidden();

    /// <summary>
    /// The style comes as a function because the letter size depends on the layout. The caption
    /// stands directly on the field's upper edge.
    /// </summary>
    Node Caption(string name, string text, Func<float, TextStyle> style, Box field)
    {
        float height = CaptionSize * 1.3f;
        return Put(Text(name, text, style(CaptionSize)), field with { Y = field.Y - height, Height = height });
    }

    Node Amount(string name, Box field) => Put(Text(name, "", Styles.White(28)), field.Grown(-AmountMargin));

    /// <summary>
    /// Passes the layout's orientation along with the box; a piece placed without it would not
    /// follow the portrait flag.
    /// </summary>
    Node Put(Node node, Box box) => node.Place(box, IsPortrait);

    static Box Point(float x, float y) => Box.Around(x, y, 10, 10);
}

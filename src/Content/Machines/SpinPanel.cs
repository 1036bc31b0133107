using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>The panel under the reels, lying for wide screens and standing for tall ones.</summary>
static class SpinPanel
{
    static readonly int[] autoSpins = [500, 200, 100, 50, 20];

    public static Node Lying() => Make("SlotSpinUI", new Places(
        Board: (96, 652, 1188, 130), Bet: (136, 694, 240, 62), Win: (404, 693, 470, 64), MaxBet: (892, 690, 150, 68), Spin: (1074, 586, 176, 176)));

    public static Node Upright() => Make("SlotSpinUIVertical", new Places(
        Board: (-4, 1122, 776, 270), Bet: (34, 1280, 220, 66), Win: (30, 1152, 708, 68), MaxBet: (560, 1274, 168, 76), Spin: (305, 1226, 150, 150),
        Upright: true));

    readonly record struct Spot(float X, float Y, float Width, float Height)
    {
        public static implicit operator Spot((float X, float Y, float Width, float Height) place) =>
            new(place.X, place.Y, place.Width, place.Height);
    }

    readonly record struct Places(Spot Board, Spot Bet, Spot Win, Spot MaxBet, Spot Spin, bool Upright = false);

    static Node Make(string name, Places places)
    {
        Node Put(Node node, Spot spot, float grow = 0) =>
            node.Place(spot.X - grow, spot.Y - grow, spot.Width + 2 * grow, spot.Height + 2 * grow, places.Upright);
        Node Over(Node text, Spot spot) => Put(text, spot with { Y = spot.Y - 22, Height = 20 });
        Node Round(string button, string look, float x) =>
            Put(IconButton(button, look), new Spot(x, places.Bet.Y + places.Bet.Height / 2 - 29, 58, 58));

        var (bet, win, spin) = (places.Bet, places.Win, places.Spin);
        var count = places.MaxBet with { Y = bet.Y, Height = bet.Height };
        return View(name,
            Put(Image("Board", "SlotCommonAtlas/bottom").Blocking(), places.Board),
            Put(Field("BetField", 200, 64), bet),
            Put(Field("WinField", 200, 64), win),
            places.Upright ? Put(Text("WinCaption", "WIN", Styles.Lilac(24), 80), win with { X = win.X + 12, Width = 90 })
                : Over(Text("WinCaption", "WIN", Styles.Lilac(15)), win),
            Put(Text("WinText", "", Styles.Gold(42)), win, -8),
            Put(Button("MaxBetButton", "MAX BET", Paint.Purple, places.MaxBet.Width, places.MaxBet.Height), places.MaxBet),
            View("NormalBet",
                Put(Image("BetBg_fx", "field-focus").Plays(
                    Then("Open", "Loop", FadeIn(time: .2f)),
                    Loop("Loop", Move("", Channel.Alpha, new Key(0, 1), new Key(.6f, .4f, KeyCurve.InOut), new Key(1.2f, 1, KeyCurve.InOut)))), bet).Hidden(),
                Over(Text("TotalBetImage", "TOTAL BET", Styles.Lilac(15)), bet),
                Over(Text("AverageBet", "AVERAGE BET", Styles.Cyan(15)), bet),
                Put(Text("BetText", "", Styles.White(28)), bet, -34),
                Round("SubButton", "round-minus", bet.X - 10),
                Round("AddButton", "round-plus", bet.X + bet.Width - 48),
                Round("AddBetMaxButton", "round-lock", bet.X + bet.Width - 48)),
            View("FreeBet",
                Over(Text("FreeTotalBetImg", "TOTAL BET", Styles.Lilac(15)), bet),
                Over(Text("FreeAverageBet", "AVERAGE BET", Styles.Cyan(15)), bet),
                Put(Text("FreeBetText", "", Styles.White(28)), bet, -10),
                Put(Field("CountField", 200, 64), count),
                Over(Text("FreeCaption", "FREE SPINS", Styles.Lilac(15)), count),
                Put(Text("FreeCountText", "", Styles.White(28)), count, -10)).Hidden(),
            View("WinAnimation",
                Put(Image("Light", "glow"), new Spot(win.X + win.Width / 2 - 220, win.Y - 170, 440, 440)).Tinted("#90ffe9a0"),
                Put(Text("LargeWinText", "", Styles.Gold(74)), new Spot(win.X, win.Y - 20, win.Width, 96))).Hidden(),
            View("Canvas",
                Put(Image("SpinButtonFx", "glow"), spin, 60).Tinted("#b0c8ff80").Plays(
                    Once("Rest", Move("", Channel.Alpha, new Key(0, 0))),
                    Once("FxOn", FadeIn(time: .1f)),
                    Once("FxOff", FadeOut(time: .25f))),
                Put(Press("SpinButton", "spin"), spin)).With(new Canvas { SortsItself = false }),
            Put(Press("StopButton", "stop"), spin).Hidden(),
            Put(Press("AutoStopButton", "auto"), spin).With(Text("AutoSpinNumText", "", Styles.White(44), 110)).Hidden(),
            Choice(places),
            Tip("LevelUpUnlockBetTip", "LEVEL UP TO UNLOCK HIGHER BETS", places),
            Tip("MaxBetTip", "", places).With(Area("LevelUpImage", Text("BetText", "", Styles.Gold(26)))),
            Put(Area("BetTipAttachNode"), new Spot(bet.X + bet.Width - 48, bet.Y - 40, 58, 10)))
            .Plays(
                Once("Rest"),
                Then("Start", "Loop", Show("WinAnimation"), Hide("WinText"),
                    Grow("WinAnimation/LargeWinText", time: .35f), FadeIn("WinAnimation/Light", time: .3f)),
                Loop("Loop", Show("WinAnimation"), Hide("WinText"), Pulse("WinAnimation/LargeWinText")),
                // The large sum shrinks into the small one.
                Once("End", Show("WinAnimation", until: .2f), Show("WinText", from: .2f),
                    Scale("WinAnimation/LargeWinText", new Key(0, 1), new Key(.2f, .57f, KeyCurve.InOut)), FadeOut("WinAnimation/Light")));
    }

    static Track[] Hide(string path) => Move(path, Channel.Active, new Key(0, 0));

    static Node Press(string name, string look)
    {
        var node = IconButton(name, $"SlotCommonAtlas/{look}");
        var button = node.Get<Button>()!;
        button.Pressed = Sprite($"SlotCommonAtlas/{look}-pressed");
        button.Disabled = Sprite($"SlotCommonAtlas/{look}-disabled");
        return node;
    }

    /// <summary>How many spins to play by themselves, above the spin button while it is held.</summary>
    static Node Choice(Places places)
    {
        float height = autoSpins.Length * 62 + 96;
        var board = Panel("Image", 236, height);
        board.With(Text("Title", "AUTO SPINS", Styles.Gold(24), 160).At(0, height / 2 - 42));
        for (int i = 0; i < autoSpins.Length; i++)
            board.With(Button($"Auto{autoSpins[i]}Button", $"{autoSpins[i]}", Paint.Purple, 166, 56).At(0, height / 2 - 92 - i * 62));
        var spin = places.Spin;
        // It goes at the press on one of its buttons, which must stand still until the player lets go of it.
        return Area("AutoSpinSelectPanel", board.At(0, height / 2))
            .Place(spin.X + spin.Width / 2 - 5, spin.Y - 15, 10, 10, places.Upright)
            .Plays(Once("Appear", Grow(time: .22f), FadeIn(time: .1f)),
                Once("Disappear", FadeOut(at: .1f, time: .25f), Scale("", new Key(0, 1), new Key(.35f, 0, KeyCurve.Step)))).Hidden();
    }

    static Node Tip(string name, string text, Places places) =>
        Bubble(name, text, 300, 84).Place(places.Bet.X + places.Bet.Width - 24, places.Bet.Y - 4, 10, 10, places.Upright)
            .Plays(Once("Appear", Grow(time: .25f)), Once("Disappear", Scale("", new Key(0, 1), new Key(.14f, 0, KeyCurve.In)))).Hidden();
}

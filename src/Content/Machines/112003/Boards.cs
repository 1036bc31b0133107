using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The boards that take the pot's place in free spins and respins, and the one on which the coins are added up.</summary>
static class Boards
{
    const float Y = 462, Width = 700, Height = 320;
    const float FieldHeight = 70;

    public static Node FreeSpins() => Staged("FreeTitle", Orders.Board,
            Area("Slot_112003_title3",
                    Image("Board", Sprites.Panel + "board-purple", Width, Height),
                    Area("CCNode",
                        Caption("WinCaption", "FORTUNE WIN", size: 36).At(0, 96),
                        Field("Title", width: 520).At(0, 34),
                        Text("_lbWinChips", "", Styles.Gold(48), width: 470).At(0, 34),
                        Icon("Gold", Symbols.GoldTeaser).At(-215, -66),
                        Caption("GoldCaption", "EACH PAYS").At(-70, -66),
                        Field("GoldField", width: 230).At(145, -66),
                        Text("_lbGoldWin", "", Styles.White(38), width: 190).At(145, -66)))
                .OnPanel(Box.Portrait.MiddleX, Y)
                .Plays(
                    Once("Normal"),
                    Once("Collect", Bump("CCNode/_lbWinChips"), Bump("CCNode/Title", 1.05f))))
        .Hidden();

    public static Node Respins() => Staged("LinkTitle", Orders.Board,
            Area("Slot_112003_title2",
                    Image("Board", Sprites.Panel + "board-green", Width, Height),
                    Area("CCNode",
                        Worth("Gold", Symbols.GoldTeaser, x: -155),
                        Worth("Jade", Symbols.JadeTeaser, x: 155),
                        Text("GoldWin", "", Styles.Gold(36), width: 150).At(-110, 66),
                        Text("JadeWin", "", Styles.Green(36), width: 150).At(200, 66),
                        Area("Counters",
                            Field("SpinsField", width: 170).At(-145, -34),
                            Field("HeldField", width: 170).At(145, -34),
                            Caption("HeldCaption", "SYMBOLS HELD").At(145, -94)),
                        Text("Spins", "", Styles.White(54), width: 120).At(-145, -34),
                        Caption("SpinsBg", "RESPINS LEFT").At(-145, -94),
                        Caption("SpinBg", "RESPIN LEFT").At(-145, -94).Hidden(),
                        Text("Win", "", Styles.White(54), width: 120).At(145, -34),
                        Area("Win11",
                            Field("Field", width: 520),
                            Text("WinSj", "", Styles.Gold(48), width: 470),
                            Caption("Caption", "RESPIN WIN").At(0, -60)).At(0, -34).Hidden()))
                .OnPanel(Box.Portrait.MiddleX, Y)
                .Plays(
                    Once("Normal"),
                    Once("WinRespin", Bump("CCNode/Spins", 1.7f)),
                    Once("Collect", Collecting(), Grow("CCNode/Win11")),
                    Once("CollectWin", Collecting(), Bump("CCNode/Win11", 1.08f, time: .25f))))
        .Hidden();

    public static Node CoinSum() => Spot("linkWinObject",
        Area("Slot_112003_FreeLinkWin",
                Area("CCNode",
                    Image("Board", Sprites.Panel + "board-red", 460, 230),
                    Caption("Caption", "YOUR COINS ADD UP TO").At(0, 48),
                    Area("CCNode",
                        Field("Field", width: 340),
                        Text("WinLabel", "0", Styles.Gold(50), width: 290)).At(0, -22)))
            .OnPanel(Box.Portrait.MiddleX, 500)
            .OnStage(0, Layers.LocalUI)
            .Hidden()
            .Plays(
                Once("in", Grow("CCNode", time: .45f)),
                Once("win", Bump("CCNode/CCNode", 1.15f, time: .3f)),
                Once("out", Scale("CCNode", new Key(0, 1), new Key(.65f, 1), new Key(1, 0, KeyCurve.InBack)))));

    /// <summary>The captions of the count are shown and hidden by the game, so they fade instead.</summary>
    static Track[] Collecting() =>
    [
        .. Show("CCNode/Win11"),
        .. Hide("CCNode/Counters"),
        .. Hide("CCNode/Spins"),
        .. Move("CCNode/SpinsBg", Channel.Alpha, new Key(0, 0)),
        .. Move("CCNode/SpinBg", Channel.Alpha, new Key(0, 0)),
    ];

    static Node Worth(string name, int symbol, float x) => Area(name,
            Field("Field", width: 190).At(45, 0),
            Icon("Icon", symbol).At(-92, 0))
        .At(x, 66);

    static Node Icon(string name, int symbol) => Image(name, Symbols.SpriteOf(symbol), width: 96);

    static Node Caption(string name, string text, float size = 28) => Text(name, text, Styles.White(size), width: 360);

    static Node Field(string name, float width) => Image(name, Sprites.Panel + "field", width, FieldHeight);
}

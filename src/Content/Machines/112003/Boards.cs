/*
 * Builds three boards: the pavilion for free spins, the one for respins, and the panel that sums
 * up the coins. The first two share Pavilion, Sign, Tag and OnTag and are laid out from the
 * pavilion's middle, with x to the right and y upwards. Their states move nodes by path, such as
 * "CCNode/Win11", so names and nesting must stay in step with the tracks. The two pavilions and
 * the coin panel start hidden. Texts created empty get their figures from elsewhere, by name.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The pavilions that take the pot's place in free spins and respins, and the board on which the coins are added up.</summary>
static class Boards
{
    /// <summary>The middle of a pavilion on the screen; all else counts from there, upwards.</summary>
    const float Y = 460;
    /// <summary>
    /// Below the middle, hence negative; children, pot and heap all stand by it.
    /// </summary>
    const float SignY = 70, FloorY = -166;
    const float ChildX = 298, ChildScale = .92f;
    /// <summary>
    /// Used with both signs, so that the two tags hang at equal distances left and right.
    /// </summary>
    const float TagX = 254, TagY = 142;
    const float FieldHeight = 70, SumWidth = 350, SumY = 6;
    const float LanternY = -26, HeldX = 104, HeldY = -120;

    /// <summary>
    /// The sum and its field lie at the same spot but are separate nodes, so "Collect" bumps the
    /// figures more strongly than the field behind them.
    /// </summary>
    public static Node FreeSpins() => Staged("FreeTitle", Orders.Board,
            Area("Slot_112003_title3",
                    Pavilion("free"),
                    Pot.Small().At(0, FloorY + 12),
                    Area("CCNode",
                        Sign("WinCaption", "FORTUNE WIN"),
                        Field("Title", SumWidth).At(0, SumY),
                        Sum("_lbWinChips").At(0, SumY),
                        Tag("Gold", Symbols.GoldTeaser, "EACH PAYS", -TagX),
                        OnTag("_lbGoldWin", "", Styles.Gold(34), -TagX),
                        Tag("More", Symbols.GoldTeaser, $"{PayTable.IngotsForMore} OR MORE", TagX),
                        OnTag("MoreSpins", $"+{PayTable.AddedSpins} SPINS", Styles.White(28), TagX)))
                .OnPanel(Box.Portrait.MiddleX, Y)
                .Plays(
                    Once("Normal"),
                    Once("Collect", Bump("CCNode/_lbWinChips"), Bump("CCNode/Title", 1.05f), Cheer())))
        .Hidden();

    /// <summary>
    /// "Collect" grows the sum from nothing, and "CollectWin" only bumps it. Both include
    /// Collecting(), so that the sum is shown and the counters are hidden in either state.
    /// </summary>
    public static Node Respins() => Staged("LinkTitle", Orders.Board,
            Area("Slot_112003_title2",
                    Pavilion("respins"),
                    RespinFigures())
                .OnPanel(Box.Portrait.MiddleX, Y)
                .Plays(
                    Once("Normal"),
                    Once("WinRespin", Bump("CCNode/Spins", 1.7f), Bump("CCNode/Counters/Lantern"), Cheer()),
                    Once("Collect", Collecting(), Grow("CCNode/Win11"), Cheer()),
                    Once("CollectWin", Collecting(), Bump("CCNode/Win11", 1.08f, time: .25f), Cheer())))
        .Hidden();

    /// <summary>
    /// The two nested "CCNode" areas have different work: "in" and "out" scale the outer one with
    /// the board, while "win" bumps the inner one, so only the field and its figures jump. "out"
    /// holds full size until .65 seconds and has shrunk to nothing at 1.
    /// </summary>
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

    /// <summary>
    /// "SpinsBg", "SpinBg" and "WinCaption" are all Signs at one spot, for plural, singular and
    /// win, so only one should be seen at a time. "Spins" and "Win" stay outside "Counters", which
    /// is why Collecting has to hide "Spins" by itself.
    /// </summary>
    static Node RespinFigures() => Area("CCNode",
        Tag("Gold", Symbols.GoldTeaser, "GOLD PAYS", -TagX),
        OnTag("GoldWin", "", Styles.Gold(34), -TagX),
        Tag("Jade", Symbols.JadeTeaser, "JADE PAYS", TagX),
        OnTag("JadeWin", "", Styles.Green(34), TagX),
        Area("Counters",
            Image("Lantern", Sprites.Panel + "counter").At(0, LanternY),
            Caption("HeldCaption", "SYMBOLS HELD", size: 24).At(-28, HeldY),
            Field("HeldField", width: 84).Scaled(.8f).At(HeldX, HeldY)),
        Text("Spins", "", Styles.White(76), width: 120).At(0, LanternY),
        Sign("SpinsBg", "RESPINS LEFT"),
        Sign("SpinBg", "RESPIN LEFT").Hidden(),
        Text("Win", "", Styles.White(30), width: 48).At(HeldX, HeldY),
        Sign("WinCaption", "RESPIN WIN").Hidden(),
        Area("Win11",
            Image("Heap", Sprites.Panel + "heap-4").At(0, FloorY + 6),
            Field("Field", SumWidth),
            Sum("WinSj"))
            .At(0, SumY)
            .Hidden());

    /// <summary>
    /// Narrower than its field by 44: 350 - 44 = 306 leaves 22 free at each end.
    /// </summary>
    static Node Sum(string name) => Text(name, "", Styles.Gold(44), width: SumWidth - 44);

    /// <summary>The captions of the count are shown and hidden by the game, so they fade instead.</summary>
    static Track[] Collecting() =>
    [
        .. Show("CCNode/Win11"),
        .. Show("CCNode/WinCaption"),
        .. Hide("CCNode/Counters"),
        .. Hide("CCNode/Spins"),
        .. Move("CCNode/SpinsBg", Channel.Alpha, new Key(0, 0)),
        .. Move("CCNode/SpinBg", Channel.Alpha, new Key(0, 0)),
    ];

    /// <summary>The children stand outside its pillars.</summary>
    static Node Pavilion(string game) => Area("Pavilion",
        Image("House", $"{Sprites.Panel}pavilion-{game}"),
        Children.Waiting("boy", time: 3).At(-ChildX, FloorY).Scaled(ChildScale),
        Children.Waiting("girl", time: 3.7f).At(ChildX, FloorY).Scaled(ChildScale));

    /// <summary>
    /// The paths begin at "Pavilion", so this works only in states of a node that has a Pavilion
    /// directly inside it.
    /// </summary>
    static Track[] Cheer() => [.. Children.Jump("Pavilion/boy"), .. Children.Jump("Pavilion/girl")];

    /// <summary>
    /// Always at the same height in the middle, so signs on one board cover each other unless
    /// hidden.
    /// </summary>
    static Node Sign(string name, string text) => Text(name, text, Styles.Gold(32), width: 250).At(0, SignY);

    /// <summary>Tells what a symbol is good for.</summary>
    static Node Tag(string name, int symbol, string caption, float x) => Area(name,
            Field("Field", width: 200).At(22, 0),
            Text("Caption", caption, Styles.White(24), width: 150).At(38, 42),
            Image("Icon", Symbols.SpriteOf(symbol), width: 92).At(-78, 8))
        .At(x, TagY);

    /// <summary>
    /// Placed beside its Tag rather than inside it, so it adds the tag's x itself, and its path
    /// lacks the tag's name. With x = -254 the text is centred at -218, to the right of the icon.
    /// </summary>
    static Node OnTag(string name, string text, TextStyle style, float x) => Text(name, text, style, width: 134).At(x + 36, TagY);

    static Node Caption(string name, string text, float size = 28) => Text(name, text, Styles.White(size), width: 360);

    static Node Field(string name, float width) => Image(name, Sprites.Panel + "field", width, FieldHeight);
}

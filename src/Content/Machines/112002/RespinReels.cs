/*
 * Builds the respin stage: five reels that grow from three cells to seven, the jackpot titles and
 * lights above them, and the sign that counts respins. Reel 0 has no jackpot; the jackpot at level
 * n belongs to reel n + 1, and beds, titles and lights all rely on that shift and on the order of
 * Jackpots.Names. Positions and sizes on the reels come from Window, while tracks find their
 * targets by node path, so a renamed node needs its tracks renamed too.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The respin reels with their jackpots, the respin counter, and the effects of collecting.</summary>
static class RespinReels
{
    /// <summary>In the layer of the link cells: over the locked pearls.</summary>
    const int StepsOrder = 19400, LightOrder = 19500;
    /// <summary>
    /// Sets both the beads and the states "0" to "3". A higher number would also need more count
    /// sprites, and a new layout, since Bead centres the row on the second one.
    /// </summary>
    const int Respins = 3;
    const float SocketPitch = 60, SocketY = -35;
    /// <summary>
    /// Shared by the jackpot titles and the counter, so that both take equally long to close.
    /// </summary>
    const float SignTime = .4f;

    static readonly ReelWindow Window = new(new Box(34, 410, 700, 700), Box.Portrait, rows: [3, 4, 5, 6, 7]);
    static readonly string[] Shells = ["shell-pink", "shell-gold", "starfish"];
    /// <summary>
    /// Reaches 16 beyond Window on every side (34 - 16 = 18, 700 + 2 * 16 = 732), so the two boxes
    /// change together.
    /// </summary>
    static readonly Box Steps = new(18, 394, 732, 732);
    /// <summary>
    /// The place of the title at level 0 only; Title moves it one cell right and one cell up for
    /// each further level, along the stairs that the reels form.
    /// </summary>
    static readonly Box MiniTitle = new(172, 632, 144, 78);
    static readonly Box Sign = new(20, 440, 280, 154);
    static readonly Box WinField = new(30, 1148, 708, 66);

    public static IEnumerable<Node> All =>
    [
        Wheel(),
        LastCellFrame(),
        Counter(),
        Collected(),
        Effects.Flying("Slot_112002_Fly", Sprites.Feature + "bead", size: 64, "#ffc8f0", spins: false).DrawnAt(Orders.CutScene, Layers.UI),
    ];

    static Node Wheel() => Spot("Slot_112002_Wheel_1",
    [
        Staged("Beds", Orders.Cabinet, Window.Rows.SelectMany((rows, reel) => Enumerable.Range(0, rows).Select(row => Bed(reel, row)))),
        Lagoon.Piece("Steps", "steps", Steps).OnStage(StepsOrder, Layers.CellSymbol),
        .. Jackpots.Names.Select(Title),
        Spot("JackpotLight", Jackpots.Names.Select(FullReelLight)),
        Spot("WheelLight", RefillGlow()),
        .. Window.Nodes(Window.LinkLayer()),
    ]);

    /// <summary>
    /// Reel 0 takes the plain "cell" sprite. For the others the index is reel - 1, so reel 1 takes
    /// the sprite of the first jackpot name, in lower case.
    /// </summary>
    static Node Bed(int reel, int row) =>
        Image($"Bed{reel}_{row}", Sprites.Panel + (reel == 0 ? "cell" : $"cell-{Jackpots.Names[reel - 1].ToLowerInvariant()}"))
            .At(Window.CellMiddle(reel, row));

    /// <summary>
    /// The outer areas carry place and visibility, and the states scale only "All", so growing and
    /// closing never disturb where a title stands. Titles appear one after another: level 0 at
    /// once, level 2 after .3 seconds.
    /// </summary>
    static Node Title(string name, int level) => Area($"{name}Point",
        Area($"Slot_BonusTitle_{name}",
            Area("All",
                Image("Sign", $"{Sprites.Panel}title-{name.ToLowerInvariant()}"),
                Effects.Glitter($"Slot_112002_Wheel_1_{name}Light", MiniTitle.Width, MiniTitle.Height, rate: 1.5f),
                Image("Padlock", Sprites.Panel + "padlock").At(0, 24).Hidden()))
            .Hidden()
            .Plays(
                Once("Appear", Grow("All", at: level * .15f, time: SignTime)),
                Loop("Win", Pulse("All", 1.18f, time: .6f)),
                Once("Close", Scale("All", new Key(0, 1), new Key(SignTime, 0, KeyCurve.InBack)))))
        .Place(MiniTitle.Moved(right: level * Window.Cell.X, down: -level * Window.Cell.Y), portrait: true)
        .OnStage(LightOrder + 1, Layers.CellSymbol);

    static Node FullReelLight(string name, int level)
    {
        // The + 1 steps over reel 0, which has no jackpot.
        var (size, middle) = (Window.ReelSize(level + 1), Window.ReelMiddle(level + 1));
        return Area(name,
            Area($"Slot_112002_JackpotLight_{name}",
                Reels.Light("Light", size, $"light-{name.ToLowerInvariant()}"),
                Effects.Glitter("Sparks", size.X, size.Y, rate: 2),
                Effects.Burst("Burst", radius: size.Y / 2, count: 24))
                .Hidden()
                .Plays(Once("Appear", Through("Light", Channel.Alpha, 1.2f, 0, 1, .3f, 1, .3f, 1))))
            .At(middle)
            .OnStage(LightOrder, Layers.CellSymbol);
    }

    /// <summary>Runs over the reels from left to right when the respins are back at three.</summary>
    static Node RefillGlow()
    {
        // The name given here is the path that Flash moves, so the two must match.
        Node Light(int reel) => Reels.Light($"Reel{reel}", Window.ReelSize(reel)).At(Window.ReelMiddle(reel));
        // Each reel starts .1 seconds after the one on its left. Reel 2 begins at .2, is brightest
        // at .35 and is dark again at .75, while reel 3 is already lit.
        Track[] Flash(int reel) =>
            Move($"Reel{reel}", Channel.Alpha, new Key(reel * .1f, 0), new Key(reel * .1f + .15f, 1), new Key(reel * .1f + .55f, 0));
        var reels = Enumerable.Range(0, Window.Rows.Length);
        return Area("Slot_112002_Wheel_Glow", reels.Select(Light))
            .Hidden()
            .Plays(Once("Appear", reels.Select(Flash)))
            .OnStage(LightOrder, Layers.CellSymbol);
    }

    /// <summary>Round the one cell that a jackpot still needs.</summary>
    static Node LastCellFrame() => Spot("Slot_112002_1_DrumMode",
        Reels.Light("Light", Window.Cell - new Vector2(14)).Twinkling(time: .5f, dimmest: .45f).OnStage(),
        Effects.Glitter("Sparks", Window.Cell.X, Window.Cell.Y, rate: 4).OnStage());

    /// <summary>Each count has a state of its name, in which so many beads lie in the sockets.</summary>
    static Node Counter()
    {
        // Beads are numbered from 1, to match both their sprites and the counts.
        var beads = Enumerable.Range(1, Respins);
        // Bead 2 is the middle one: n = 1, 2, 3 give x = -60, 0, 60. All start hidden, so a state
        // must show the ones it wants.
        Node Bead(int n) => Image($"Bead{n}", $"{Sprites.Panel}count-{n}").At((n - 2) * SocketPitch, SocketY).Hidden();
        // Shows beads 1 to count; for 0 it yields nothing and the sockets stay empty.
        IEnumerable<Track[]> Beads(int count) => beads.Take(count).Select(n => Show($"Sign/Bead{n}"));
        // Bead 1 starts at .4, just as the sign has finished growing, then bead 2 at .6 and bead 3
        // at .8.
        Track[] PopsIn(int n) => Grow($"Sign/Bead{n}", at: .2f + n * .2f);
        // The highest bead shown gets the bump. At 0 there is no such bead to move, so the sign
        // itself bumps, more gently.
        AnimatorState Count(int count) =>
            Once($"{count}", [.. Beads(count), count > 0 ? Bump($"Sign/Bead{count}", 1.4f) : Bump("Sign", 1.05f)]);
        return Staged("Slot_112002_RespinTitle", Orders.Sign,
            Area("Sign", [Image("Board", Sprites.Panel + "respin-sign"), .. beads.Select(Bead)]).Place(Sign, portrait: true))
            .Plays(
            [
                Once("Appear", [Grow("Sign", time: SignTime), .. Beads(Respins), .. beads.Select(PopsIn)]),
                Once("Close", Scale("Sign", new Key(0, 1), new Key(SignTime, 0, KeyCurve.InBack))),
                .. Enumerable.Range(0, Respins + 1).Select(Count),
            ]);
    }

    /// <summary>Shells that spring from the spin panel's win field while a pearl is counted.</summary>
    static Node Collected() => View("Slot_112002_LinkUI_End",
        Effects.Emitter("Shells", new()
        {
            Sprites = [.. Shells.Select(shell => Sprite(Sprites.Feature + shell))],
            Area = new(240, 0),
            Burst = 8,
            Rate = 0,
            Life = new(.35f, .42f),
            Speed = new(300, 480),
            Angle = new(40, 140),
            Size = new(32, 52),
            Spin = new(-240, 240),
            Gravity = 1400,
            FadeIn = 0,
        }).Place(WinField, portrait: true).Hidden())
        .Plays(Once("Slot_112002_LinkUI_End", Show("Shells", from: .28f)));
}

/*
 * Builds a template for each of the three stages of a house, and the coin that flies. Parts stacks
 * every layer a house may need under one node, all hidden but the frame, and Make adds the states
 * that show and move them. The states set out for themselves what is seen: those with a built
 * house or a jackpot hide the frame and show the plot again. Symbols borrows Amount, so the number
 * on a prize looks the same there.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>
/// A cell with a house of straw (1), wood (2) or brick (3). It is an open frame while the reels spin, a whole house at the award,
/// and a prize or a jackpot once the wolf has blown.
/// </summary>
static class Houses
{
    /// <summary>
    /// The tracks find their nodes by these paths, so a node renamed in Parts must be renamed here
    /// too.
    /// </summary>
    const string Frame = "House/Frame", Plot = "House/Plot", Home = "House/Home", Swirl = "House/Swirl";
    const string Prize = "House/Prize", Sum = "House/WinNumTxt", Medal = "House/Slot_112004_jinbi_grand";
    const string Dust = "House/Dust", Wreck = "House/Wreck", Sparks = "House/Sparks", Light = "House/Light", Coins = "House/Coins";

    // Seconds into "Wind".
    const float TornOff = .4f;
    /// <summary>
    /// The house is hidden at this moment and the prize, its sum and the sparks appear, so one
    /// value moves both halves. It must stay later than TornOff, or the keys of the flight would
    /// run backwards.
    /// </summary>
    const float Gone = 1;

    public static IEnumerable<Node> All =>
    [
        .. Enumerable.Range(1, 3).Select(Make),
        Effects.Flying("Slot_112004_FlyingCoin", "coin", size: 64, color: "#ffd040"),
    ];

    /// <summary>The number on the plate of the sprite "prize".</summary>
    public static Node Amount(string name) => Text(name, "", Styles.Gold(28), width: 116).At(0, -25);

    /// <summary>
    /// The type changes only the pictures; the states are the same for all three. In "Lock" the
    /// frame slams from 1.4 down to 1 in .13 seconds and rebounds to 1.08. In "House" the frame
    /// stays until .2 while the home grows from .1, so the cell is not bare in between.
    /// </summary>
    static Node Make(int type) => Spot($"Slot_112004_House{type}", Parts(type).OnStage()).Plays(
        Once("Lock",
            Show(Dust),
            FadeIn(Frame, time: .08f),
            Scale(Frame, new Key(0, 1.4f), new Key(.13f, 1, KeyCurve.In), new Key(.19f, 1.08f), new Key(.26f, 1), new Key(1, 1))),
        Once("LockNormal"),
        Once("House",
            Show(Frame, until: .2f),
            Show(Plot),
            FadeIn(Plot),
            Show(Home),
            Grow(Home, at: .1f, time: .4f),
            Show(Dust, until: 1)),
        Loop("HouseNormal",
            Hide(Frame),
            Show(Plot),
            Show(Home),
            Through(Home, Channel.ScaleY, 1.2f, 1, 1.04f, 1)),
        Once("Wind",
            Hide(Frame),
            Show(Plot),
            BlownAway(),
            Show(Prize, from: Gone),
            Grow(Prize, at: Gone),
            Show(Sum, from: Gone),
            Grow(Sum, at: Gone),
            Show(Sparks, from: Gone, until: Gone + 2.5f)),
        Then("Jackpot", next: "JackpotNormal",
            MedalShown(),
            Scale(Medal, new Key(0, .2f), new Key(.35f, 1.6f, KeyCurve.Back), new Key(1.1f, 1.6f), new Key(1.5f, 1, KeyCurve.InOut)),
            Flare(Light, to: 2, time: 1.5f),
            Show(Coins)),
        Loop("JackpotNormal", MedalShown(), Pulse(Medal, to: 1.08f)));

    /// <summary>
    /// The type picks the sprites by name: 2 takes lock-2, plot-2, house-2 and bit-2. The name of
    /// the medal and that of its sprite are written alike but are separate strings.
    /// </summary>
    static Node Parts(int type) => Area("House",
        Image("Frame", $"{Sprites.Feature}lock-{type}"),
        Image("Plot", $"{Sprites.Feature}plot-{type}").Hidden(),
        Image("Prize", Sprites.Feature + "prize").Hidden(),
        Amount("WinNumTxt").Hidden(),
        Image("Light", Effects.Halo, 240).Tinted(Effects.Gold).Hidden(),
        Effects.CoinFountain("Coins", height: 220, handful: 12, rate: 0).Hidden(),
        Image("Slot_112004_jinbi_grand", Sprites.Feature + "Slot_112004_jinbi_grand").Hidden(),
        Image("Home", $"{Sprites.Feature}house-{type}").Hidden(),
        Image("Swirl", Sprites.Feature + "swirl").Hidden(),
        Debris("Dust", type, count: 6, speed: 170),
        Debris("Wreck", type, count: 9, speed: 330),
        Effects.Glitter("Sparks", 120, 120, rate: 3).Hidden());

    /// <summary>
    /// Used by "Jackpot" and by the loop that follows it, so the same layers stay in view when one
    /// passes to the other.
    /// </summary>
    static Track[] MedalShown() => [.. Hide(Frame), .. Show(Plot), .. Show(Medal), .. Show(Sparks)];

    /// <summary>It flies up and to the left, where the neighbours are drawn behind it.</summary>
    static Track[] BlownAway() =>
    [
        .. Show(Home, until: Gone),
        .. Move(Home, Channel.Rotation,
            new Key(0, 0), new Key(.1f, 7), new Key(.2f, -6), new Key(.3f, 12), new Key(TornOff, 4), new Key(Gone, 320, KeyCurve.In)),
        .. Move(Home, Channel.X, new Key(TornOff, 0), new Key(Gone, -170, KeyCurve.In)),
        .. Move(Home, Channel.Y, new Key(TornOff, 0), new Key(Gone, 150, KeyCurve.In)),
        .. FadeOut(Home, at: Gone - .2f),
        .. Show(Swirl, until: Gone + .1f),
        .. Turn(Swirl, time: Gone + .1f),
        .. Through(Swirl, Channel.Alpha, Gone + .1f, 0, 1, 1, 0),
        .. Show(Wreck, from: TornOff),
    ];

    /// <summary>
    /// With a rate of 0 the pieces come from the burst alone, and the emitter starts hidden so that
    /// a state sets it off by showing it. Speeds spread from half the given one: 330 gives 165 to
    /// 330.
    /// </summary>
    static Node Debris(string name, int type, int count, float speed) => Effects.Emitter(name, new()
    {
        Sprites = [Sprite($"{Sprites.Feature}bit-{type}"), Sprite(Sprites.Feature + "dust")],
        Area = new(100, 100),
        Burst = count,
        Rate = 0,
        Life = new(.4f, .6f),
        Speed = new(speed / 2, speed),
        Size = new(32, 56),
        Spin = new(-300, 300),
        Gravity = 300,
        FadeIn = 0,
    }).Hidden();
}

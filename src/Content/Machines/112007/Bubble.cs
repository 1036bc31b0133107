/*
 * Builds one template that can look like any bubble. All its pictures lie under CCNode and start
 * hidden, and each state shows the ones it needs and moves them, so "Normal" shows nothing. States
 * makes the same four states for the small and the big bubble. Wobble, Pops, WildWins and
 * WildOpens return tracks that several states share, which keeps, for example, the burst alike on
 * the reels and in the pick.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>One template is every bubble: small and big on the reels, the wild that it leaves, and the one to pick.</summary>
static class Bubble
{
    /// <summary>
    /// These paths must match the names of the nodes in Make; a node renamed there has to be
    /// renamed here.
    /// </summary>
    const string Wild = "CCNode/Wild", Label = "CCNode/Jackpot", Closed = "CCNode/Node", Pop = "CCNode/Particle";
    const float WobbleTime = 1.8f;

    /// <summary>How long a bubble swells before it bursts.</summary>
    const float SwellTime = 1.2f;
    /// <summary>
    /// The ring spreads and fades within this time, while the sparks beside it stay for
    /// Effects.BurstTime.
    /// </summary>
    const float RingTime = .5f;
    const float WildOpenTime = 1.2f;

    /// <summary>
    /// Only the picture for the pick carries a hit box. JackpotOpen and JackpotWin reuse the tracks
    /// of the wild and add the label to them, so a change to the wild's moves changes the jackpot's
    /// as well.
    /// </summary>
    public static Node Make() => Spot("Slot_112007_S3",
        Area("CCNode",
            Image("Small", Sprites.Symbols + "S3").Hidden(),
            Image("Big", Sprites.Symbols + "bubble-big").Hidden(),
            Area("Wild",
                Image("Cell", Sprites.Symbols + "wild-cell"),
                Image("Word", Symbols.SpriteOf(Symbols.Wild))).Hidden(),
            Area("Jackpot",
                Image("Plate", Sprites.Symbols + "Slot_112007_WD_Grandbg"),
                Image("Slot_112007_wild_zi_grand", Sprites.Symbols + "Slot_112007_WD_Grand")).At(0, Symbols.LabelY).Hidden(),
            Image("Node", Sprites.Feature + "pick-pink").With(new HitBox { Size = new(170, 170) }).Hidden(),
            Area("Particle",
                Image("Ring", Sprites.Symbols + "burst"),
                Effects.Burst("Sparks", radius: 150).Tinted("#ffd0f0")).Hidden())
            .OnStage(layer: Layers.LocalUI))
        .Plays(
        [
            Once("Normal"),
            .. States("Small", reach: 1.6f),
            .. States("Big", reach: 2.8f),
            Once("WildOpen", WildOpens()),
            Once("WildNormal", Show(Wild)),
            Loop("WildWin", WildWins()),
            Once("JackpotOpen", WildOpens(), Show(Label), Grow(Label, at: .2f)),
            Once("JackpotNormal", Show(Wild), Show(Label)),
            Loop("JackpotWin", WildWins(), Show(Label), Pulse(Label, 1.15f, WinMoves.Time)),
            Once("WildOpacity", Show(Wild), FadeOut(Wild, time: .3f)),
            Loop("PickFall", Wobble(Closed), Swing(Closed, degrees: 6, WobbleTime)),
            Once("Picck", Pops(at: 0, reach: 1.6f)),
        ]);

    /// <summary>
    /// The size serves as node name and as beginning of the state names: "Big" gives CCNode/Big and
    /// BigExplode. Reach is how far the burst ring grows, larger for the big bubble. In Explode the
    /// skin vanishes at SwellTime, exactly when the burst starts, so no gap shows. Width and height
    /// follow different keys, which makes the bubble quiver as it swells to about one and a half
    /// times its size.
    /// </summary>
    static AnimatorState[] States(string size, float reach)
    {
        string skin = $"CCNode/{size}";
        return
        [
            Once(size + "Normal", Show(skin)),
            Loop(size + "Fly", Wobble(skin)),
            Once(size + "Opacity", Show(skin), FadeOut(skin, time: .8f)),
            Once(size + "Explode",
                Show(skin, until: SwellTime),
                Through(skin, Channel.ScaleX, SwellTime, 1, 1.15f, 1, 1.25f, 1.08f, 1.35f, 1.45f),
                Through(skin, Channel.ScaleY, SwellTime, 1, .92f, 1.2f, 1.02f, 1.35f, 1.2f, 1.5f),
                Pops(SwellTime, reach)),
        ];
    }

    /// <summary>
    /// Width and height move against each other, so the bubble gets wide as it gets low. The first
    /// and last keys are equal, so the loop runs on without a jump.
    /// </summary>
    static Track[] Wobble(string path) =>
    [
        .. Show(path),
        .. Through(path, Channel.ScaleX, WobbleTime, 1.03f, .97f, 1.03f),
        .. Through(path, Channel.ScaleY, WobbleTime, .97f, 1.03f, .97f),
    ];

    /// <summary>
    /// All times count from "at". After a swell of 1.2 seconds the ring grows from half size to its
    /// reach between 1.2 and 1.7, fading meanwhile; the pick passes 0 and bursts at once. The ring
    /// lies under the particle node, so it needs the Show above it to be seen.
    /// </summary>
    static Track[] Pops(float at, float reach) =>
    [
        .. Show(Pop, from: at, until: at + Effects.BurstTime),
        .. Scale(Pop + "/Ring", new Key(at, .5f), new Key(at + RingTime, reach, KeyCurve.Out)),
        .. FadeOut(Pop + "/Ring", at, time: RingTime),
    ];

    /// <summary>
    /// Only the word beats and the cell behind it stays still. JackpotWin pulses its label by the
    /// same amount and time, so the two beat together.
    /// </summary>
    static Track[] WildWins() => [.. Show(Wild), .. Pulse(Wild + "/Word", 1.15f, WinMoves.Time)];

    /// <summary>
    /// Both directions use the same keys, so the word keeps its proportions while it springs from
    /// .4 past full size and settles at 1.
    /// </summary>
    static Track[] WildOpens() =>
    [
        .. Show(Wild),
        .. FadeIn(Wild),
        .. Through(Wild + "/Word", Channel.ScaleX, WildOpenTime, .4f, 1.25f, 1, 1.1f, 1),
        .. Through(Wild + "/Word", Channel.ScaleY, WildOpenTime, .4f, 1.25f, 1, 1.1f, 1),
    ];
}

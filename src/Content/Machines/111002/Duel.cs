/*
 * Builds the duel's screen and its fighters as separate templates. Screen holds the ground, the
 * wheel, the signs and two empty points where cat and enemy belong; the fighters come from the
 * same Fighters helpers as the small ones in Battle, only larger. Positions count from the middle
 * of the screen, except Counter, which is a box on it. The constants for Thrust, Hit and the wave
 * tie the cat's lunge to the flight of his cut, so they have to be changed together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The screen of a duel, which covers the machine: the cat on the left, his enemy on the right, the wheel between.</summary>
static class Duel
{
    /// <summary>Drawing orders in the layer LocalUI; the wheel's lie between them.</summary>
    const int GroundOrder = 0, EnemyOrder = 20, HeroOrder = 21, SignOrder = 22;

    const float FigureScale = .92f;
    /// <summary>
    /// Used for the empty points, for the name plates above them and for the distance the wave must
    /// fly.
    /// </summary>
    const float HeroX = -510, EnemyX = 500, FeetY = -206, PlateY = 282;

    /// <summary>The cat keeps to his side, so that the wheel can be seen stopping: only the cut of his blade flies across.</summary>
    const float Thrust = .45f, Hit = .7f, Reach = 40;
    /// <summary>
    /// Measured from the cat: the cut appears 300 in front of him, at -210 on the screen.
    /// </summary>
    const float WaveStart = 300, WaveHeight = 210;

    const float ColumnX = 330, TorchY = 20;
    const float GuardBannerX = -246, GuardBannerY = 236, CrownBannerX = 250, CrownBannerY = 46;

    /// <summary>
    /// Spans 415 to 705. The caption's 190, moved 30 left, covers 435 to 625, and the number's 60,
    /// moved 100 right, covers 630 to 690, so both fit side by side.
    /// </summary>
    static readonly Box Counter = Box.Around(560, 102, 290, 54);

    public static IEnumerable<Node> All => [Screen(), Hero(), .. Fighters.Enemies.Select(Enemy)];

    static Node Screen()
    {
        // The opening fade, the slam of the Versus sign and the closing fade all take this time.
        // The sign falls from 2.4 to its full size while the screen appears, swells to 1.08 at .8
        // and shrinks to nothing at 1, the moment it is hidden again.
        const float openTime = .35f;
        return Spot("Slot_111002_FeaturePanel",
            Image("Ground", Sprites.Feature + "duel").OnStage(GroundOrder, Layers.LocalUI),
            Hangings().OnStage(GroundOrder, Layers.LocalUI),
            Wheel.Panel(),
            Wheel.Darkness(),
            Spot("MainCatPoint").At(Units(HeroX), Units(FeetY)),
            Spot("EnemyPoint").At(Units(EnemyX), Units(FeetY)),
            Sign(Image("panel_cat", Sprites.Panel + "Slot_111002_feature_panel_cat").At(HeroX, PlateY)),
            Sign(Image("panel_king", Sprites.Panel + "Slot_111002_feature_panel_king").At(EnemyX, PlateY).Hidden()),
            Sign(Field("CounterField", Counter.Width, Counter.Height).Place(Counter)),
            Sign(Text("CounterCaption", "FIGHTS LEFT", Styles.White(28)).Place(Counter.Resized(190, Counter.Height).Moved(right: -30))),
            Sign(Text("vs_left_font", "", Styles.Gold(40)).Place(Counter.Resized(60, Counter.Height).Moved(right: 100))),
            Sign(Image("Versus", Sprites.Feature + "versus", width: 360).Hidden()))
            .Plays(
                Once("Open",
                    FadeIn(time: openTime),
                    Show("Versus", until: 1),
                    Scale("Versus", new Key(0, 2.4f), new Key(openTime, 1, KeyCurve.In), new Key(.8f, 1.08f), new Key(1, 0, KeyCurve.In))),
                Once("Close", FadeOut(time: openTime)));
    }

    /// <summary>
    /// Banners and torches each get a different time, so left and right don't move in step.
    /// </summary>
    static Node Hangings() => Area("Hangings",
        Castle.Banner("Guard", "guard", time: 3.4f).At(GuardBannerX, GuardBannerY).Scaled(.8f),
        Castle.Banner("Crown", "crown", time: 2.9f).At(CrownBannerX, CrownBannerY).Scaled(.66f),
        Castle.Torch("LeftTorch", time: .5f).At(-ColumnX, TorchY),
        Castle.Torch("RightTorch", time: .62f).At(ColumnX, TorchY));

    /// <summary>
    /// Puts a piece above ground, wheel and both fighters, so plates and counter stay readable
    /// during a strike.
    /// </summary>
    static Node Sign(Node piece) => piece.OnStage(SignOrder, Layers.LocalUI);

    /// <summary>
    /// The wave hangs on the figure itself, so its start is relative to the cat. NormalClose drives
    /// his body off to the left within .4.
    /// </summary>
    static Node Hero() => Fighters.Figure("Slot_111002_MainCat", Fighters.Cat, FigureScale, facing: 1, HeroOrder)
        .With(Image("Wave", Sprites.Feature + "wave").At(WaveStart, WaveHeight).Hidden().OnStage(HeroOrder, Layers.LocalUI))
        .Plays(
            Fighters.Enter("Intro", next: "Guard"),
            Fighters.OnGuard("Guard"),
            Fighters.Lunge("Attack", next: "Guard", Thrust, Reach, Wave()),
            Fighters.Cheer("Victory"),
            Once("NormalClose", Move(Fighters.Body, Channel.X, new Key(0, 0), new Key(.4f, -620, KeyCurve.In))));

    /// <summary>
    /// The fighters are 1010 apart and the cut starts 300 ahead, so it flies 710 and ends at the
    /// enemy. It is seen from .45 to .75, reaching full size at Hit, shortly before it arrives and
    /// vanishes.
    /// </summary>
    static Track[] Wave() =>
    [
        .. Show("Wave", from: Thrust, until: Hit + .05f),
        .. Move("Wave", Channel.X, new Key(Thrust, 0), new Key(Hit + .05f, Units(EnemyX - HeroX - WaveStart))),
        .. Scale("Wave", new Key(Thrust, .5f), new Key(Hit, 1.2f)),
    ];

    /// <summary>
    /// The number in the name follows the order of Fighters.Enemies, as in Battle, so BigEnemy2 and
    /// SmallEnemy2 are the same opponent. An enemy has no attack of his own; when beaten he falls
    /// and has faded out by 1.2.
    /// </summary>
    static Node Enemy(string who, int kind) =>
        Fighters.Figure($"Slot_111002_BigEnemy{kind + 1}", who, FigureScale, facing: -1, EnemyOrder).Plays(
            Fighters.Enter("Intro", next: "Guard"),
            Fighters.OnGuard("Guard"),
            Fighters.Fall("Drop", FadeOut(Fighters.Body, at: .9f, time: .3f)));
}

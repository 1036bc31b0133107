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
    const float HeroX = -490, EnemyX = 490, FeetY = -200, PlateY = 276;

    static readonly Box Counter = Box.Around(690, 104, 290, 54);

    public static IEnumerable<Node> All => [Screen(), Hero(), .. Fighters.Enemies.Select(Enemy)];

    static Node Screen()
    {
        const float openTime = .35f;
        return Spot("Slot_111002_FeaturePanel",
            Image("Ground", Sprites.Feature + "duel").OnStage(GroundOrder, Layers.LocalUI),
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

    static Node Sign(Node piece) => piece.OnStage(SignOrder, Layers.LocalUI);

    static Node Hero() => Fighters.Figure("Slot_111002_MainCat", Fighters.Cat, FigureScale, facing: 1, HeroOrder).Plays(
        Fighters.Enter("Intro", next: "Guard"),
        Fighters.OnGuard("Guard"),
        Fighters.Lunge("Attack", next: "Guard", hit: .7f, reach: 700),
        Fighters.Cheer("Victory"),
        Once("NormalClose", Move(Fighters.Body, Channel.X, new Key(0, 0), new Key(.4f, -620, KeyCurve.In))));

    static Node Enemy(string who, int kind) =>
        Fighters.Figure($"Slot_111002_BigEnemy{kind + 1}", who, FigureScale, facing: -1, EnemyOrder).Plays(
            Fighters.Enter("Intro", next: "Guard"),
            Fighters.OnGuard("Guard"),
            Fighters.Fall("Drop", FadeOut(Fighters.Body, at: .9f, time: .3f)));
}

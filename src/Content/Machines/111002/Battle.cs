/*
 * Lays out the rampart over the reels and builds the figures, labels and effects of the battle on
 * it. All places derive from Floor, which hangs on the frame of the reels, so the whole scene
 * follows when that frame moves. Rampart and Origin give the fixed scenery and the point where the
 * queue ends; Templates gives the pieces for a strike. Enemies and their tags are made from the
 * same list, and their position in it supplies the number in their names.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The queue of enemies on the rampart over the reels, and all that a strike sets off.</summary>
static class Battle
{
    /// <summary>Drawing orders in the layer LocalUI.</summary>
    const int EnemyOrder = 1, HeroOrder = 2, LabelOrder = 3;

    const float HeroScale = .29f;

    /// <summary>Upwards from the middle of a pier.</summary>
    const float TorchY = 180, BannerY = 70;

    /// <summary>The figures stand this far behind the front edge of their floor.</summary>
    const float Foothold = 6;

    /// <summary>
    /// Its middle lies 26 above the top of the reels and half its height is 31, so its lower edge
    /// reaches 5 into their frame. It must stand above Wall, LeftPier and Tail, which are computed
    /// from it when the class is initialised.
    /// </summary>
    static readonly Box Floor = Box.Around(Reels.Frame.MiddleX, Reels.Frame.Y - 26, 1120, 62);

    /// <summary>The floor with the battlements behind it, and one of the two piers that carry it.</summary>
    static readonly Box Wall = new(Floor.X - 20, Floor.Y - 72, 1160, 140);
    /// <summary>
    /// Starts at the floor's lower edge, while the wall reaches 6 further down and so overlaps the
    /// pier's top. Rampart mirrors this box across the screen for the right pier.
    /// </summary>
    static readonly Box LeftPier = new(Floor.X + 6, Floor.Bottom, 120, 600);

    /// <summary>The feet of the last enemy.</summary>
    static readonly Box Tail = Box.Around(Floor.Right - 80, Floor.Y + Foothold, 0, 0);

    public static IEnumerable<Node> Templates =>
    [
        Hero(),
        .. Fighters.Enemies.Select(Enemy),
        .. Fighters.Enemies.Select(Tag),
        Spot("Slot_111002_NumberChangeChipsEffect", Effects.Burst("Burst", radius: 90).Tinted(Effects.Gold).OnStage(0, Layers.LocalFx)),
        Spot("Slot_111002_FlyEnemy", Image("sprite", Sprites.Symbols + "Slot_111002_M2").OnStage(0, Layers.LocalFx)),
        KillPlate(),
        Reward(),
        Ending("Slot_111002_FreegameWinTxt", "word-victory"),
        Ending("Slot_111002_FreegameFailTxt", "word-defeat"),
    ];

    /// <summary>A gate round the reels.</summary>
    public static Node Rampart() => Area("Rampart",
        Pier("LeftPier", LeftPier, "guard", flicker: .5f),
        Pier("RightPier", LeftPier with { X = Screen.Long - LeftPier.Right }, "crown", flicker: .62f),
        Image("Wall", Sprites.Panel + "rampart").Place(Wall));

    /// <summary>
    /// A hidden marker at Tail, turned from pixels into units. Ending measures its offset from the
    /// same Tail, so the two must go on sharing it.
    /// </summary>
    public static Node Origin() => Spot("battle_origin").At(Tail.Middle() / Screen.PixelsPerUnit).Hidden();

    /// <summary>
    /// One number sets the pace of both torch and banner: .5 gives the banner 3 and .62 gives it
    /// 3.72, so the two piers don't move in step.
    /// </summary>
    static Node Pier(string name, Box box, string colours, float flicker) => Image(name, Sprites.Panel + "pier").Place(box).With(
        Castle.Torch("Torch", flicker).At(0, TorchY),
        Castle.Banner("Banner", colours, time: 6 * flicker).At(0, BannerY).Scaled(.85f));

    /// <summary>
    /// Attack names Active as its next state, so the cat returns to his guard after a strike;
    /// Victory and Die name none.
    /// </summary>
    static Node Hero() => Fighters.Figure("Slot_111002_SmallHero", Fighters.Cat, HeroScale, facing: 1, HeroOrder)
        .Plays(
            Fighters.OnGuard("Active"),
            Fighters.Lunge("Attack", next: "Active", hit: .35f, reach: 120),
            Fighters.Cheer("Victory"),
            Fighters.Fall("Die"));

    /// <summary>
    /// Kind counts from 0 and the names from 1, so kind 0 is SmallEnemy1 and goes with FreeTitle1.
    /// Stand is mirrored to turn the figure towards the cat, and the clips reach the pieces through
    /// it. In Appear the last kind grows first, after .08, and each earlier one .08 later; Wait has
    /// a slightly different pace per kind. Drop swaps Art for Hurt and leads to no other state, so
    /// the enemy stays down.
    /// </summary>
    static Node Enemy(string who, int kind) => Spot($"Slot_111002_SmallEnemy{kind + 1}",
        Area("Stand",
            Image("Art", $"{Sprites.Feature}{who}-small"),
            Image("Hurt", $"{Sprites.Feature}{who}-small-hurt").Hidden(),
            Image("Puff", Sprites.Feature + "puff").At(0, 40).Hidden(),
            Image("Impact", Sprites.Feature + "impact", width: 110).At(0, 60).Hidden(),
            Fighters.Stars("Stars").At(0, 90).Hidden())
            .Scaled(-1, 1)
            .OnStage(EnemyOrder, Layers.LocalUI))
        .Plays(
            Loop("Wait", Bob("Stand/Art", height: 7, time: .7f + kind * .08f)),
            Then("Appear", next: "Wait", Grow("Stand/Art", at: (Fighters.Enemies.Length - kind) * .08f), Flare("Stand/Puff")),
            Then("Active", next: "Wait", Grow("Stand/Art", from: .5f), Flare("Stand/Puff")),
            Once("Drop",
                Hide("Stand/Art"),
                Show("Stand/Hurt"),
                Show("Stand/Stars"),
                Flare("Stand/Impact", time: .3f),
                Through("Stand/Hurt", Channel.Rotation, time: 1.3f, 0, 22, -10, 16, -8, 40, 110)));

    /// <summary>Narrow enough for two single enemies to stand side by side.</summary>
    static Node Tag(string who, int kind) => Spot($"Slot_111002_FreeTitle{kind + 1}",
        Image("Tag", $"{Sprites.Panel}tag-{who}").OnStage(LabelOrder, Layers.LocalUI),
        Text("free_title_2", "", Styles.White(24), width: 60).At(0, -4).OnStage(LabelOrder, Layers.LocalUI));

    static Node KillPlate() => Spot("Slot_111002_DieName",
        Image("sprite", Sprites.Panel + "Slot_111002_free_panel_king").OnStage(0, Layers.LocalFx))
        .Plays(Once("Stamp", Grow("sprite", from: 1.8f, time: .2f)));

    /// <summary>
    /// Number and field share an order above the coins, so the coins don't cover the sum.
    /// Everything fades together from 1.1.
    /// </summary>
    static Node Reward() => Spot("Slot_111002_DropWinCoin",
        Effects.CoinFountain("Coins", height: 260, handful: 10, rate: 0).OnStage(0, Layers.LocalFx),
        Field("Field", width: 300, height: 84).At(0, 30).OnStage(1, Layers.LocalFx),
        Text("Amount", "", Styles.Gold(60), width: 270).At(0, 30).OnStage(1, Layers.LocalFx))
        .Plays(Once("Rise", Grow("Field"), Grow("Amount"), FadeOut(at: 1.1f)));

    /// <summary>It hangs at the queue's tail, and shows over the middle of the reels.</summary>
    static Node Ending(string name, string word) => Spot(name,
        Image("Word", Sprites.Feature + word, width: 700).Place(Reels.Frame.Resized(700, 187), within: Tail).OnStage(2, Layers.LocalFx))
        .Plays(Once("Show", Grow("Word", time: .4f), FadeOut("Word", at: 1.7f, time: .3f)));
}

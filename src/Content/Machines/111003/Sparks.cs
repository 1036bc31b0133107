/*
 * Makes the short effects of the machine: things that fly from one place to another, flashes on a
 * spot, and a few with movements of their own. Effect puts the pieces into the layer for local
 * effects, and Flash builds on it for the common case of a ring with a burst. What flies is made
 * by the shared Flying helper instead. The node names are the handles of the effects, and their
 * clips have names of their own.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The small effects that the game plays over suns, counters, pots and the ladder.</summary>
static class Sparks
{
    const string Gold = "#ffd860";
    const string Green = "#a0ff70";

    static readonly string Sun = Symbols.SpriteOf(Symbols.Sun);

    /// <summary>
    /// Clip names differ: Flash for the flashes, Land, Settle and Gather for three others, and for
    /// LinkUI_End the name of the node itself. There the coins stay hidden until that clip shows
    /// them. The sun glitter and the coins of PickItemNumShowFX have no clip here.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Effects.Flying("Slot_111003_SunFlyParticle", Sun, size: 70, Gold),
        Effects.Flying("Slot_111003_EffectStar", "spark", size: 80, Gold),
        // It flies to the spin panel.
        Effects.Flying("Slot_111003_EffectStarUI", Sprites.Feature + "pick-coins", size: 100, Gold, spins: false)
            .DrawnAt(Orders.CutScene, Layers.UI),
        Flash("Slot_111003_SunCollectFX", size: 170, Gold, time: .7f),
        Flash("Slot_111003_ChangeNumberFX", size: 70, Gold, time: .6f),
        Flash("Slot_111003_RefreshNumberFX", size: 130, Green, time: .9f),
        Flash("Slot_111003_EffectBonusUpgrade", size: 140, Green, time: .5f),
        Flash("Slot_111003_PickItemShootFX", size: 220, Gold, time: 1),
        Effect("Slot_111003_Sun",
            Image("Light", "glow", width: 130),
            Image("Sun", Sprites.Panel + "sun-on"))
            .Plays(Once("Land", Grow("Sun", from: 2.4f, time: .5f), Flare("Light", time: .7f))),
        Effect("Slot_111003_SunActiveFX", Effects.Glitter("Sparks", width: 700, height: 80, rate: 40)),
        View("Slot_111003_LinkUI_End", Effects.CoinFountain("Coins", height: 320, handful: 16, rate: 0).Pinned(.5f, 0).Hidden())
            .Plays(Once("Rest"), Once("Slot_111003_LinkUI_End", Show("Coins"))),
        Effect("Slot_111003_PickItemNumShowFX", Effects.CoinFountain("Coins", height: 160, handful: 10, rate: 0)),
        Effect("Slot_111003_PickItemSettle",
            Image("Ring", Effects.Ring, width: 130),
            Image("Coins", Sprites.Feature + "pick-coins"))
            .Plays(Once("Settle", Flare("Ring"), Through("Coins", Channel.Y, time: .45f, 0, Units(70)), FadeOut("Coins", at: .25f))),
        Effect("Slot_111003_JackPot_ColumnCollectFX",
            Image("Ring", Effects.Ring, width: 150).Tinted(Gold),
            Image("Coins", Sprites.Feature + "pick-coins"))
            .Plays(Once("Gather", Scale("Ring", new Key(0, 2.4f), new Key(.9f, 0, KeyCurve.In)), Grow("Coins", at: .2f, time: .6f))),
    ];

    static Node Effect(string name, params Node[] pieces) => Spot(name, pieces.Select(piece => piece.OnStage(0, Layers.LocalFx)));

    /// <summary>
    /// Size is the ring's width but the burst's radius, so with 170 the sparks reach 170 from the
    /// middle and the unscaled ring 85. Time sets the ring's flare only, because the clip has no
    /// track for the burst.
    /// </summary>
    static Node Flash(string name, float size, string color, float time) => Effect(name,
        Image("Ring", Effects.Ring, size).Tinted(color),
        Effects.Burst("Burst", radius: size, count: 8).Tinted(color))
        .Plays(Once("Flash", Flare("Ring", time: time)));
}

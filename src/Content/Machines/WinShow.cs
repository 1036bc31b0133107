using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>The show of a great win: a board falls in, the sum is counted, coins rain.</summary>
static class WinShow
{
    /// <summary>The game counts for 8.9 seconds; the sum then stands for a while.</summary>
    const float Length = 10.6f;

    /// <summary>The fanfare has five bars of four beats until the sum stands.</summary>
    const float Beat = 8.9f / 20;

    public static Node Make(string name, string look, string word, int coins)
    {
        var board = Area("WinFrame",
            Image("Board", $"SlotCommonAtlas/win-{look}", 900),
            Image("Word", $"SlotCommonAtlas/word-{word}", 620).At(0, -8),
            Text("WinChipText", "0", Styles.White(72), 640).At(0, -132));
        var rain = new ParticleStyle
        {
            Rate = coins, Life = new(1.6f, 2.2f), Speed = new(0, 160), Angle = new(200, 340), Size = new(60, 120), Spin = new(-240, 240),
            Gravity = 700, Area = new(1380, 40), FadeIn = .02f, FadeOut = .1f,
            Sprites = [Sprite("system_reward_coins_00"), Sprite("system_reward_coins_03"), Sprite("system_reward_coins_05"), Sprite("system_reward_coins_21")],
        };
        var sparks = new ParticleStyle
        {
            Rate = 7, Life = new(.5f, .8f), Speed = new(0, 20), Size = new(50, 110), Growth = new(.3f, 1), Spin = new(-90, 90),
            Area = new(900, 420), FadeIn = .4f, FadeOut = .5f, Additive = true, Sprites = [Sprite("spark")],
        };
        return View(name,
            Shade("Touch", "#00000000").Blocking(),
            Image("Rays", "SlotCommonAtlas/rays", 1500).Tinted("#90ffffff"),
            Area("Rain").At(0, 440).With(new Particles { Style = rain }),
            Area("UI", Area("WinUINode", board)),
            Area("Sparks").With(new Particles { Style = sparks }),
            Shade("Flash", "#ffffff"))
            .Plays(
                Then("Appear", "Disappear",
                    Scale("UI", new Key(0, 1.6f), new Key(.1f, 1.6f), new Key(.45f, 1, KeyCurve.In), new Key(.55f, .96f), new Key(.7f, 1, KeyCurve.Back)),
                    FadeIn("UI", at: .1f, time: .15f),
                    Scale("UI/WinUINode", [new Key(0, 1), .. Bars()]),
                    FadeIn("Rays", at: .2f, time: .4f), Move("Rays", Channel.Rotation, new Key(0, 0), new Key(Length, -220)),
                    Move("Flash", Channel.Alpha, new Key(0, 0), new Key(.42f, 0), new Key(.48f, .45f), new Key(.8f, 0), new Key(8.9f, 0), new Key(8.95f, .3f), new Key(9.2f, 0)),
                    Scale("UI/WinUINode/WinFrame/Word", [new Key(.5f, 0), new Key(.8f, 1, KeyCurve.Back), .. Beats()]),
                    Scale("UI/WinUINode/WinFrame/WinChipText", new Key(8.9f, 1), new Key(9.05f, 1.25f, KeyCurve.Out), new Key(9.3f, 1, KeyCurve.InOut), new Key(Length, 1))),
                Once("Disappear",
                    Move("Flash", Channel.Alpha, new Key(0, 0)),
                    Scale("UI", new Key(0, 1), new Key(.3f, .8f, KeyCurve.In)), FadeOut(time: .3f)));
    }

    /// <summary>The word jumps on every beat, from bar to bar a little higher.</summary>
    static IEnumerable<Key> Beats() => Enumerable.Range(2, 18).SelectMany(beat => Jump(beat * Beat, 1.03f + .002f * beat, Beat * .9f));

    /// <summary>The whole board jumps where a bar begins.</summary>
    static IEnumerable<Key> Bars() => Enumerable.Range(1, 4).SelectMany(bar => Jump(4 * bar * Beat, 1.04f + .015f * bar, 2 * Beat));

    static Key[] Jump(float at, float to, float time) =>
        [new Key(at, 1), new Key(at + .06f, to, KeyCurve.Out), new Key(at + time, 1, KeyCurve.InOut)];
}

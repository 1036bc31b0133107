using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>The show of a big win: a board falls in, the sum is counted, coins rain. The game scales the board down for portrait.</summary>
static class WinShow
{
    const string Atlas = "SlotCommonAtlas/";
    const string BoardPath = "UI/WinUINode";
    const string WordPath = BoardPath + "/WinFrame/Word";
    const string SumPath = BoardPath + "/WinFrame/WinChipText";

    const float BoardWidth = 900;
    const float WordWidth = 620;
    const float WordY = -8;
    const float SumWidth = 640;
    const float SumY = -132;
    const float LargestCoin = 120;

    // Twice their sprite: from there on the software renderer turns a picture in about half the time.
    const float RaysSize = 1600;

    // Moments of the show, in seconds.
    const float FallsAt = .1f;
    const float LandsAt = .45f;
    const float CountedAt = 8.9f;
    const float EndsAt = 10.6f;
    const float LeaveTime = .3f;

    // The fanfare has five bars until the sum stands.
    const int Bars = 5;
    const int BeatsInBar = 4;
    const float Beat = CountedAt / (Bars * BeatsInBar);

    static readonly string[] coinFrames = ["00", "03", "05", "21"];

    public static Node Make(string name, string look, string word, int coins) => View(name,
            Shade("Touch", "#00000000").Blocking(),
            Image("Rays", Atlas + "rays", RaysSize).Tinted("#90ffffff").Plays(Loop("Turn", Turn())),
            Rain(coins),
            Area("UI", Area("WinUINode", Board(look, word))),
            Sparks(),
            Shade("Flash", "#ffffff"))
        .Plays(
            Then("Appear", "Disappear",
                Fall(),
                FadeIn("UI", at: FallsAt, time: .15f),
                FadeIn("Rays", at: .2f, time: .4f),
                Move("Flash", Channel.Alpha,
                    [new Key(0, 0), .. Flash(LandsAt, brightness: .45f), .. Flash(CountedAt, brightness: .3f), new Key(EndsAt, 0)]),
                Scale(BoardPath, [new Key(0, 1), .. BoardJumps()]),
                Scale(WordPath, [new Key(LandsAt, 0), new Key(LandsAt + .35f, 1, KeyCurve.Back), .. WordJumps()]),
                Scale(SumPath, Jump(CountedAt, to: 1.25f, time: .4f))),
            Once("Disappear",
                Move("Flash", Channel.Alpha, new Key(0, 0)),
                Scale("UI", new Key(0, 1), new Key(LeaveTime, .8f, KeyCurve.In)),
                FadeOut(time: LeaveTime)));

    static Node Board(string look, string word) => Area("WinFrame",
        Image("Board", $"{Atlas}win-{look}", BoardWidth),
        Image("Word", $"{Atlas}word-{word}", WordWidth).At(0, WordY),
        Text("WinChipText", "0", Styles.White(72), SumWidth).At(0, SumY));

    /// <summary>Starts above the screen's upper edge, and lives long enough to leave a portrait screen at its foot.</summary>
    static Node Rain(int coinsPerSecond) => Effects.Emitter("Rain", new()
    {
        Sprites = [.. coinFrames.Select(frame => Sprite($"system_reward_coins_{frame}"))],
        Rate = coinsPerSecond,
        Area = new(Screen.Long, 40),
        Life = new(2.1f, 2.3f),
        Speed = new(0, 160),
        Angle = new(200, 340),
        Gravity = 700,
        Size = new(LargestCoin / 2, LargestCoin),
        Spin = new(-240, 240),
        FadeIn = .02f,
        FadeOut = .1f,
    }).Pinned(.5f, 1).At(0, LargestCoin / 2);

    static Node Sparks() => Effects.Emitter("Sparks", new()
    {
        Sprites = [Sprite("spark")],
        Rate = 7,
        Area = new(BoardWidth, 420),
        Life = new(.5f, .8f),
        Speed = new(0, 20),
        Size = new(50, 110),
        Growth = new(.3f, 1),
        Spin = new(-90, 90),
        FadeIn = .4f,
        FadeOut = .5f,
        Additive = true,
    });

    /// <summary>The board falls towards the screen, and bounces once.</summary>
    static Track[] Fall() => Scale("UI",
        new Key(FallsAt, 1.6f),
        new Key(LandsAt, 1, KeyCurve.In),
        new Key(LandsAt + .1f, .96f),
        new Key(LandsAt + .25f, 1, KeyCurve.Back));

    static Key[] Flash(float at, float brightness) => [new Key(at - .03f, 0), new Key(at + .03f, brightness), new Key(at + .33f, 0)];

    /// <summary>The word jumps on every beat after the landing, each time a little higher.</summary>
    static IEnumerable<Key> WordJumps() => Enumerable.Range(2, Bars * BeatsInBar - 2)
        .SelectMany(beat => Jump(beat * Beat, to: 1.03f + .002f * beat, time: Beat * .9f));

    /// <summary>The whole board jumps where a bar begins.</summary>
    static IEnumerable<Key> BoardJumps() => Enumerable.Range(1, Bars - 1)
        .SelectMany(bar => Jump(bar * BeatsInBar * Beat, to: 1.04f + .015f * bar, time: 2 * Beat));

    static Key[] Jump(float at, float to, float time) =>
        [new Key(at, 1), new Key(at + .06f, to, KeyCurve.Out), new Key(at + time, 1, KeyCurve.InOut)];
}

using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Guide;

/// <summary>The guide's widget beside the reels: the host above a board with the next level and its reward.</summary>
static class LevelDash
{
    const float Width = 150;
    const float Height = 400;
    const float HostY = 125;
    const float IconY = -32;
    const float SwapTime = 1.1f;

    static readonly string[] tips =
    [
        "Reach the level on my board, and its reward is yours!",
        "The more you bet, the faster you level up!",
        "Great job! Your free piggy waits at level 30!",
    ];

    public static Node Widget() => Area("LevelDash",
            Area("Canvas",
                Content(),
                Text("LevelText", "", Styles.Gold(34), Width - 30).At(0, 36),
                Text("TaskDesc", "", Styles.White(Styles.SmallestInPortrait), wraps: true).Sized(Width - 28, 88).At(0, -130),
                Tips("TipLeft", toRight: false),
                Tips("TipRight", toRight: true))
            .With(BelowBars()))
        .Sized(Width, Height)
        .Plays(
            Once("Rest"),
            Once("Switch", Through("Canvas/LevelText", Channel.ScaleY, .5f, 1, 0, 1), Through("Canvas/TaskDesc", Channel.ScaleY, .5f, 1, 0, 1)));

    static Node Content() => Area("Content",
            Image("DashNpcLeft", "GuideAtlas/host-2").At(0, HostY).Blocking(),
            Image("DashNpcRight", "GuideAtlas/host").At(0, HostY).Blocking(),
            Panel("Board", Width, 272).BordersScaled(.45f).At(0, -62),
            Image("Light", "glow", 150).At(0, IconY),
            Icons("Icons01"),
            Icons("Icons02").Hidden(),
            CoinBurst.Sparks("Sparks").At(0, IconY).Hidden())
        .Plays(
            Loop("Normal", Pulse("Icons01", to: 1.07f, time: 2), Pulse("Light", to: 1.15f, time: 2)),
            Once("Huan01", Blink("Icons01"), Show("Sparks"), Bump("Light", to: 1.8f, time: .8f)),
            Once("Huan02",
                Scale("Icons01", new Key(0, 1), new Key(SwapTime / 2, 0, KeyCurve.InBack)),
                Show("Icons02"),
                Grow("Icons02", at: SwapTime / 2, time: SwapTime / 2)));

    static Node Icons(string name) => Area(name,
        Image("Coin", "GuideAtlas/coins", 96),
        Image("Piggy", "GuideAtlas/piggy", 96).Hidden(),
        Image("DailyMission", "GuideAtlas/missions", 96).Hidden(),
        Image("FreePiggy", "GuideAtlas/free-piggy", 96).Hidden()).At(0, IconY);

    static Node Tips(string name, bool toRight) => Area(name, tips.Select((text, i) =>
        SideBubble($"Tip{i + 1}", text, width: 300, height: 104, toRight).At(toRight ? 56 : -56, HostY).Hidden()));
}

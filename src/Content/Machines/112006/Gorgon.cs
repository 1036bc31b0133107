using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The gorgon behind the reels. Her snakes never rest, and she hisses when she is touched.</summary>
static class Gorgon
{
    const string Head = "Figure/Neck";
    const float Lowered = 6;
    const float IdleTime = 4.4f, HissTime = 1.2f;

    /// <summary>The roots of the snakes on her right side, from her neck, and how far they lean outwards.</summary>
    static readonly (float X, float Y, float Lean)[] Snakes = [(14, 122, 8), (34, 110, 35), (42, 84, 65), (42, 54, 100)];

    public static Node Make() => Spot("Slot_112006_M1DG",
        Figure("Figure").At(0, -Lowered).OnStage(Orders.BehindCabinet),
        Spot("Button").With(new HitBox { Size = new(Units(240), Units(280)), Center = new(0, Units(60)) }))
        .Plays(
            Loop("Idle",
                Through(Head, Channel.Rotation, IdleTime, 0, 3, -3, 0),
                Show(Head + "/Eyelids", from: 3, until: 3.14f)),
            Then("DG_Touch", next: "Idle",
            [
                .. Glare(Head, from: 0, until: HissTime),
                Through(Head, Channel.Rotation, HissTime, 0, -7, 6, -4, 3, 0),
            ]));

    /// <summary>Its origin is her neck.</summary>
    public static Node Figure(string name) => Area(name,
        Image("Body", Sprites.Feature + "gorgon-body"),
        Area("Neck",
            Area("Snakes",
                Side("Left").Scaled(-1, 1),
                Side("Right", slower: .23f)),
            Image("Head", Sprites.Feature + "gorgon-head"),
            Image("Eyelids", Sprites.Feature + "gorgon-eyelids").At(0, 80).Hidden(),
            Image("Gaze", Sprites.Feature + "gorgon-gaze").At(0, 80).Hidden(),
            Image("Hiss", Sprites.Feature + "gorgon-hiss").At(0, 34).Hidden()));

    /// <summary>Her eyes light up, she bares her fangs, and the snakes rear.</summary>
    public static Track[][] Glare(string neck, float from, float until) =>
    [
        Show($"{neck}/Gaze", from, until),
        Show($"{neck}/Hiss", from, until),
        Scale($"{neck}/Snakes",
            new Key(from, 1), new Key(from + .2f, 1.14f, KeyCurve.Back), new Key(until - .2f, 1.14f), new Key(until, 1, KeyCurve.InOut)),
    ];

    static Node Side(string name, float slower = 0) => Area(name, Snakes.Select((snake, i) =>
        Image($"Snake{i}", Sprites.Feature + "gorgon-snake").At(snake.X, snake.Y).Turned(-snake.Lean)
            .Swaying(degrees: 8, time: 1.5f + .31f * i + slower)));
}

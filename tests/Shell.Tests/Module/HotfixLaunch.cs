using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A game as small as can be: it counts, and leaves things behind.</summary>
public static class HotfixLaunch
{
    static int starts;

    public static void Start(bool _)
    {
        starts++;
        var node = new Node("Game", Launch.Stage.Root);
        node.Add<Counter>();
        Launch.OnUpdate = () =>
        {
            if (node.Get<Counter>()!.Count > 0)
                node.Name = $"Game {starts}";
        };
    }

    public static string Edition() => "first edition";

    /// <summary>Sorts with a comparison from outside, and gives one of its own back.</summary>
    public static Func<int, bool> Exchange(List<int> numbers, Comparison<int> order)
    {
        numbers.Sort(order);
        int bound = starts;
        return number => number > bound;
    }
}

public sealed class Counter : Component, IUpdate
{
    public int Count { get; private set; }

    public void Update() => Count++;
}

public static class Client
{
    public static void SendDeepLink() => new Node($"Link {Launch.deepLinkRewardKey}", Launch.Stage.Root);
}

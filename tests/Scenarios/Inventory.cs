using System.Collections;
using System.Reflection;
using Parlune.Engine;
using Parlune.Shell;

namespace Parlune.Scenarios;

/// <summary>What a running game consists of, to tell whether something was left over when the player is back where he was.</summary>
sealed record Inventory(int Nodes, int Listeners, int Tweens, int Sounds, long Memory)
{
    // Lists grow in steps, and texts that were drawn are kept for a while.
    const double MostGrowth = 1.1;

    public static Inventory Of(Stage stage) =>
        new(Count(stage.Root), Subscriptions(), stage.Tweens.Playing.Count, stage.Sound.Playing.Count, UsedMemory());

    /// <summary>What there is more of than before; null when there is nothing.</summary>
    public string? Growth(Inventory before) =>
        this with { Memory = 0 } != before with { Memory = 0 } || Memory > before.Memory * MostGrowth
            ? $"There was {before}, and now there is {this}."
            : null;

    static int Count(Node node) => 1 + node.Children.Sum(Count);

    static int Subscriptions()
    {
        var map = ModuleRuntimeHost.Module!.GetType("Hotfix.EventBus")!.GetField("handlerMap", BindingFlags.Static | BindingFlags.NonPublic)!;
        return ((IDictionary)map.GetValue(null)!).Values.Cast<Delegate[]>().Sum(handlers => handlers.Length);
    }

    static long UsedMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}

using Parlune.Engine;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine112001
{
    public const int Coin = 1000;
    public const int MainPanel = 0, UpperPanel = 1;
    const float DesignWidth = 1380;

    static readonly string[] Jackpots = ["mini", "minor", "maxi", "major", "grand"];

    /// <summary>On a screen that is shorter than the design, everything moves up a little.</summary>
    public static bool IsNarrowScreen => ViewController.ScreenWidth < DesignWidth;

    public static Slot112001LinkGameState Link(this MachineState state) => (Slot112001LinkGameState)state.LinkGame;

    public static bool HasDoublePower(this MachineState state) => state.Bet.GetFeatureUnlockLevel() >= 0;

    /// <summary>The jackpot that a coin's value from -1 to -5 stands for; null for any other value.</summary>
    public static string? JackpotOf(double param) => Jackpots.ElementAtOrDefault((int)-param - 1);

    /// <summary>The cut scene into each feature and out of it.</summary>
    public static void PlayTransition(this ISlotLogicContext context, Action ended) =>
        CutScene.Play(context, "Slot_112001_Long_Transition", ended);

    public static Sprite? FeatureSprite(this ISlotResourceProvider resources, string name) =>
        resources.GetSpriteFromAtlas("SlotFeatureAtlas_112001", name);
}

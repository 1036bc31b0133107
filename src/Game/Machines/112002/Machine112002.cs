namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine112002
{
    public const int Pearl = 1000;
    public const int BasePanel = 0, LinkPanel = 1;

    /// <summary>By level. The jackpot of level 0 belongs to link reel 1, and so on.</summary>
    public static readonly string[] Jackpots = ["Mini", "Minor", "Major", "Grand"];

    public static LinkGameState112002 Link(this MachineState state) => (LinkGameState112002)state.LinkGame;

    public static PanelState112002 LinkPanelState(this MachineState state) => (PanelState112002)state.Panels[LinkPanel];

    public static SceneBackgroundView112002 Lagoon(this ISlotLogicContext context) => (SceneBackgroundView112002)context.BackgroundView!;
}

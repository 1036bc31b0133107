/*
 * Gives the machine's handlers and views short, typed access to each other through extension
 * methods on the state and the context. The casts rely on what SlotContextInitializer111003
 * registers, so a change of type, index or handler slot there must be matched here.
 */
namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine111003
{
    public static Slot111003ExtraInfoState Extra(this MachineState state) => state.Get<Slot111003ExtraInfoState>()!;

    /// <summary>
    /// Level 0 already counts as unlocked; only a negative level means that this bet collects no
    /// suns.
    /// </summary>
    public static bool BetCollectsSuns(this MachineState state) => state.Bet.GetFeatureUnlockLevel() >= 0;

    /// <summary>
    /// Super free spins show the counter as unlocked whatever the bet.
    /// </summary>
    public static bool IsSunCounterUnlocked(this MachineState state) => state.BetCollectsSuns() || state.FreeSpin.IsSuper;

    public static Slot111003PanelView Panel(this ISlotLogicContext context) => (Slot111003PanelView)context.PanelViews[0];

    public static Slot111003JackPotView Ladder(this ISlotLogicContext context) => (Slot111003JackPotView)context.JackpotViews[0];

    public static Slot111003SceneBackgroundView Town(this ISlotLogicContext context) =>
        (Slot111003SceneBackgroundView)context.BackgroundView!;

    /// <summary>
    /// Looked up by type, so it can be used only after InitializeCustomView has added the view.
    /// </summary>
    public static Slot111003TopBannerView Banner(this ISlotLogicContext context) => context.GetView<Slot111003TopBannerView>()!;

    public static Slot111003EffectShowView Effects(this ISlotLogicContext context) => context.GetView<Slot111003EffectShowView>()!;

    /// <summary>
    /// Shares its slot with the initializer: TYPE_CUSTOM_TWO is the banner, TYPE_CUSTOM_ONE the
    /// ladder.
    /// </summary>
    public static Slot111003TopBannerLogicHandler BannerHandler(this ISlotLogicContext context) =>
        (Slot111003TopBannerLogicHandler)context.GetLogicHandler(LogicHandlerType.TYPE_CUSTOM_TWO)!;

    public static Slot111003JakcPotLogicHandler LadderHandler(this ISlotLogicContext context) =>
        (Slot111003JakcPotLogicHandler)context.GetLogicHandler(LogicHandlerType.TYPE_CUSTOM_ONE)!;
}

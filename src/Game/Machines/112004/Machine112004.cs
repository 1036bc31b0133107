using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>What the machine's steps look up and do again and again.</summary>
static class Machine112004
{
    public static BonusGameState112004 Bonus(this MachineState state) => (BonusGameState112004)state.BonusGame;

    public static bool HasWarning(this MachineState state) => ((ScatterGameState112004)state.ScatterGame).triggerSpecialFeature;

    public static WolfView Wolf(this ISlotLogicContext context) => context.GetView<WolfView>()!;

    public static HousesView Houses(this ISlotLogicContext context) => context.GetView<HousesView>()!;

    public static SignsView Signs(this ISlotLogicContext context) => context.GetView<SignsView>()!;

    public static JackpotView112004 Jackpots(this ISlotLogicContext context) => (JackpotView112004)context.JackpotViews[0];

    /// <summary>Switches background and reels between their looks for the house game and the base game.</summary>
    public static void ShowLook(this ISlotLogicContext context, bool houseGame)
    {
        ((SceneBackgroundView112004)context.BackgroundView!).UpBgView(!houseGame);
        context.ActivePanelView.UpdatePanelBackground(houseGame);
    }

    /// <summary>The music fades, and nothing is dimmed: the wolf plays on above the dialog.</summary>
    public static T ShowDialog<T>(this ISlotLogicContext context, string address) where T : SlotDialog
    {
        FadeOutMusic();
        var dialog = SlotDialogUtil.Instance.ShowDialog<T>(address)!;
        context.DialogCanvas!.Need("GrayMask").Active = false;
        return dialog;
    }
}

/*
 * Feeds a positive panel win to the win label and continues at once, while a delayed call takes
 * the number-animation blocker away.
 */
namespace Hotfix.Slot;

/// <summary>Counts the win label up while the flow goes on.</summary>
public class PanelWinLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override bool HasLogicToHandle(ProcessType processType) => MachineState.WinChips.PanelWinChips > 0;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        AddWinChipsToSpinUiView(MachineState.WinChips.PanelWinChips, withAudio: true, withAutoAni: true);
        // The end time is asked for after the label was given the chips, so it can include this
        // win's count-up.
        context.DelayCall(
            context.SpinUiView.GetNumAnimationEndTime(),
            () => context.RemoveBlocker(ProcessBlockType.TYPE_WIN_NUM_ANIMATION));
        continuation(null);
    }
}

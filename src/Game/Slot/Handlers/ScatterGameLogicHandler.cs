/*
 * Runs only when the machine state reports a scatter game, and holds the flow until the scatter
 * animation calls back. ExtraFreeSpin is a helper for derived handlers with its own end callback.
 */
namespace Hotfix.Slot;

/// <summary>Shows the scatters that have won.</summary>
public class ScatterGameLogicHandler : LogicHandler
{
    public ScatterGameLogicHandler(ISlotLogicContext context) : base(context) => blockers = AllPresentations;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.ScatterGame.HasScatterGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // A missing audio configuration or an empty name only drops the sound; the animation plays
        // either way.
        if (MachineState.machineConfig.audioConfig?.FreeRing is { Length: > 0 } ring)
            AudioUtil.Instance.PlayAudioFx(ring);
        context.ActivePanelView.AnimationPlayController.PlayScatterAnimation(() => continuation(null));
    }

    /// <summary>In free spins: a notice says how many more were won, until its state "Open" has ended.</summary>
    protected void ExtraFreeSpin(string address, Action end)
    {
        // The dialog is requested only in free spins. If none comes back, end is called at once,
        // so the caller's flow does not depend on it.
        if (!MachineState.FreeSpin.isFreeSpin || SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog>(address) is not { } dialog)
        {
            end();
            return;
        }
        dialog.InitializeWith(MachineState.FreeSpin.NewCount, null);
        AnimationUtil.PlayAnimation(dialog.Transform, "Open", () =>
        {
            dialog.Close();
            end();
        });
    }
}

namespace Hotfix.Slot;

/// <summary>Shows the scatters that have won.</summary>
public class ScatterGameLogicHandler : LogicHandler
{
    public ScatterGameLogicHandler(ISlotLogicContext context) : base(context) => blockers = AllPresentations;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.ScatterGame.HasScatterGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (MachineState.machineConfig.audioConfig?.FreeRing is { Length: > 0 } ring)
            AudioUtil.Instance.PlayAudioFx(ring);
        context.ActivePanelView.AnimationPlayController.PlayScatterAnimation(() => continuation(null));
    }
}

namespace Hotfix.Slot;

public class ScatterGameLogicHandler : LogicHandler
{
    public ScatterGameLogicHandler(ISlotLogicContext context) : base(context) =>
        blockers =
        [
            ProcessBlockType.TYPE_WIN_NUM_ANIMATION,
            ProcessBlockType.TYPE_WIN_LINE_ANIMATION,
            ProcessBlockType.TYPE_SPECIAL_GAME,
        ];

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.ScatterGame.scatters is { Count: > 0 };

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (MachineState.machineConfig.audioConfig?.FreeRing is { Length: > 0 } ring)
            AudioUtil.Instance.PlayAudioFx(ring);
        context.ActivePanelView!.AnimationPlayController!.PlayScatterAnimation(() => continuation(null));
    }
}

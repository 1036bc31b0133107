namespace Hotfix.Slot;

public class BonusGameLogicHandler : LogicHandler
{
    public BonusGameLogicHandler(ISlotLogicContext context) : base(context) =>
        blockers =
        [
            ProcessBlockType.TYPE_WIN_NUM_ANIMATION,
            ProcessBlockType.TYPE_WIN_LINE_ANIMATION,
            ProcessBlockType.TYPE_SPECIAL_GAME,
        ];

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.BonusGame.HasBonusGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (context.ActivePanelView?.AnimationPlayController is { } player)
            player.PlayBonusAnimation(() => continuation(null));
        else
            continuation(null);
    }
}

namespace Hotfix.Slot;

/// <summary>Shows what has won a bonus; machines play the bonus itself here.</summary>
public class BonusGameLogicHandler : LogicHandler
{
    public BonusGameLogicHandler(ISlotLogicContext context) : base(context) => blockers = AllPresentations;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.BonusGame.HasBonusGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) =>
        context.ActivePanelView.AnimationPlayController.PlayBonusAnimation(() => continuation(null));
}

/*
 * Updates the machine state at the end of a sub-round and, as a condition step, reports through
 * CheckCondition whether the loop of sub-rounds is finished.
 */
namespace Hotfix.Slot;

/// <summary>Closes a sub-round; the machine says whether another one follows.</summary>
public class SubRoundEndLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.UpdateStateOnSubRoundEnd();
        continuation(null);
    }

    public override bool IsConditionType(ProcessType processType) => true;

    public override bool CheckCondition(ProcessType processType) => context.IsSubRoundLoopFinish();
}

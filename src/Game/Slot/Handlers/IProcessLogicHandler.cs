namespace Hotfix.Slot;

/// <summary>Does the work of a step of the spin flow.</summary>
public interface IProcessLogicHandler
{
    void Initialize(ProcessType processType);

    /// <summary>Whether the step has anything to do in this round.</summary>
    bool HasLogicToHandle(ProcessType processType);
    void OnEvent(SlotEventType type, object[] args);

    /// <summary>
    /// Another bet is shown, by the player's will or with a feature's beginning or end: all that the machine keeps or shows
    /// for a bet must follow. Every handler is told, whichever step is running.
    /// </summary>
    void OnBetChanged();

    /// <summary>Runs the phase; the continuation must be called exactly once, now or later.</summary>
    void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation);
    void OnEnterProcess(ProcessType processType, IProcessArgs? args);

    /// <summary>Restores the screen when the player comes back straight into this step.</summary>
    void HandleRestoreStateLogic(ProcessType processType);
    void OnLogicUpdate(ProcessType processType);

    /// <summary>For condition steps: true ends the enclosing loop.</summary>
    bool CheckCondition(ProcessType processType);
    bool IsConditionType(ProcessType processType);
    IProcessArgs? GetLeaveArgs(ProcessType processType);
    void OnDestroy();

    /// <summary>Whether no blocker that the logic must wait for is active; asked on entry and when one was removed.</summary>
    bool CheckCanStartHandleLogic(ProcessType processType, ProcessBlockType blockType);
    void OnBlockerRemoved(ProcessBlockType blockType);
}

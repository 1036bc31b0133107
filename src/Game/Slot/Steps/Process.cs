/*
 * Drives one phase through its handler: entering makes it the active process, lets the handler
 * prepare, then starts the handler's logic, skips the phase or waits for a blocker to go. The
 * handler ends the phase through the callback it is given, which advances the context. Initialize
 * must run before entry, since a phase without a handler is passed over. A pause at entry puts off
 * all handler work until the context resumes.
 */
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// One phase of a spin round. It does no game work itself: its handler does, and calls back when the phase is over.
/// </summary>
public class Process(IProcessContext context, ProcessType processType)
{
    IProcessLogicHandler? logicHandler;
    bool handleLogicCalled;
    bool pauseOnCurrentProcess;
    IProcessArgs? processArgs;

    public ProcessType ProcessType => processType;

    public void Initialize()
    {
        logicHandler = context.GetLogicHandler(processType);
        logicHandler?.Initialize(processType);
    }

    public virtual void OnEnter(IProcessArgs? args)
    {
        if (logicHandler == null)
        {
            AdvanceToNext(null);
            return;
        }
        // The same object is entered again in a loop, so the mark of the last run must go.
        handleLogicCalled = false;
        // Must precede the handler's work, which may advance at once and is checked against the
        // active process.
        context.SetActiveProcess(this);
        if (context.ContextPaused)
        {
            processArgs = args;
            pauseOnCurrentProcess = true;
            return;
        }
        HandleProcessLogic(args);
    }

    public virtual void OnUpdate() => logicHandler?.OnLogicUpdate(processType);

    public void HandleProcessLogic(IProcessArgs? args)
    {
        logicHandler!.OnEnterProcess(processType, args);
        // With nothing to handle the phase ends here; with a blocker in the way it stays active
        // until OnProcessBlockRemoved starts it.
        if (!logicHandler.HasLogicToHandle(processType))
            AdvanceToNext(null);
        else if (logicHandler.CheckCanStartHandleLogic(processType, ProcessBlockType.TYPE_NULL))
            StartLogic();
    }

    void StartLogic()
    {
        handleLogicCalled = true;
        logicHandler!.HandleLogic(processType, AdvanceToNext);
    }

    /// <summary>
    /// The args are not passed on; the next step gets what OnLeave returns. A mismatch with the
    /// active process is logged, but the context still advances.
    /// </summary>
    public void AdvanceToNext(IProcessArgs? args)
    {
        if (context.GetActiveProcess() is { } active && active != this)
            Launch.Stage.Log.Error($"FlowLogicError{active.ProcessType}/{processType}");
        context.AdvanceToNext();
    }

    public void OnContextUnPause()
    {
        if (!pauseOnCurrentProcess)
            return;
        pauseOnCurrentProcess = false;
        // Cleared before the call, because handling may advance and enter this step again, storing
        // new args.
        var args = processArgs;
        processArgs = null;
        HandleProcessLogic(args);
    }

    public void OnProcessBlockRemoved(ProcessBlockType blockType)
    {
        if (logicHandler == null)
            return;
        // A step that was entered during a pause starts on the resume instead.
        if (handleLogicCalled || pauseOnCurrentProcess || !logicHandler.CheckCanStartHandleLogic(processType, blockType))
            logicHandler.OnBlockerRemoved(blockType);
        else
            StartLogic();
    }

    public IProcessArgs? OnLeave() => logicHandler?.GetLeaveArgs(processType);

    public void OnEvent(SlotEventType type, object[] args) => logicHandler?.OnEvent(type, args);

    public void OnDestroy() => logicHandler?.OnDestroy();

    /// <summary>
    /// Without a handler this is no condition step, so the tree just moves past it.
    /// </summary>
    public bool IsConditionType() => logicHandler?.IsConditionType(processType) ?? false;

    public bool CheckCondition() => logicHandler?.CheckCondition(processType) ?? true;
}

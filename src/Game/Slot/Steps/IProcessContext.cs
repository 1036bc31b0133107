namespace Hotfix.Slot;

/// <summary>What the steps need of their machine.</summary>
public interface IProcessContext
{
    bool ContextPaused { get; }
    Process? GetActiveProcess();
    void SetActiveProcess(Process process);
    void AdvanceToNext();
    IProcessLogicHandler? GetLogicHandler(ProcessType processType);
}

namespace Hotfix.Slot;

/// <summary>For machines with several panels: which of them spin, and in which order.</summary>
public class PanelsRunningState : SemiState
{
    protected readonly List<bool> panelLockStatus = [];
    protected readonly List<int> panelExecuteOrder = [];

    public PanelsRunningState(MachineState state) : base(state)
    {
        PanelCount = state.machineConfig.GetPanelCount();
        for (int i = 0; i < PanelCount; i++)
        {
            panelLockStatus.Add(i > 0);
            panelExecuteOrder.Add(i);
        }
    }

    public List<int> PanelExecutionOrder => panelExecuteOrder;

    /// <summary>Locked panels don't spin.</summary>
    public List<bool> PanelLockStatus => panelLockStatus;
    public int PanelCount { get; }

    /// <summary>Each panel stops its reels as if it were alone; else later panels stop after earlier ones.</summary>
    public bool panelSpinningByOneself { get; protected set; }

    /// <summary>A panel starts when the one before it has stopped.</summary>
    public bool PanelSpinProcessIsSerial { get; protected set; }

    public void ToggleLockStatus(int panelId, bool isLock) => panelLockStatus[panelId] = isLock;
}

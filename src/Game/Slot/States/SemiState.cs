namespace Hotfix.Slot;

/// <summary>One aspect of a running machine. It takes its part of what the server says, and answers questions about it.</summary>
public abstract class SemiState(MachineState inState)
{
    protected readonly MachineState machineState = inState;

    public MachineState GetMachineState() => machineState;

    public virtual void UpdateStateOnRoundStart()
    {
    }

    public virtual void UpdateStateOnSubRoundStart()
    {
    }

    public virtual void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
    }

    public virtual void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
    }

    public virtual void UpdateStateOnSubRoundEnd()
    {
    }

    public virtual void UpdateStateBeforeCallRoundEnd()
    {
    }

    public virtual void UpdateStateOnRoundEnd()
    {
    }
}

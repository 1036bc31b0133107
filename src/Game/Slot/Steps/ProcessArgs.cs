namespace Hotfix.Slot;

/// <summary>What a step is told when it is entered.</summary>
public interface IProcessArgs
{
    /// <summary>The player came back into the machine in the middle of a feature, straight into this step.</summary>
    bool IsEnterRoomJump();
}

public sealed class ProcessArgs(bool isEnterRoomJump) : IProcessArgs
{
    public bool IsEnterRoomJump() => isEnterRoomJump;
}

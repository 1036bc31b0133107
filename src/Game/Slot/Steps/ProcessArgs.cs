namespace Hotfix.Slot;

/// <summary>The arguments with which a step is entered.</summary>
public interface IProcessArgs
{
    /// <summary>The player came back into the machine in the middle of a feature, straight into this step.</summary>
    bool IsEnterRoomJump();
}

public sealed class ProcessArgs(bool isEnterRoomJump) : IProcessArgs
{
    public bool IsEnterRoomJump() => isEnterRoomJump;
}

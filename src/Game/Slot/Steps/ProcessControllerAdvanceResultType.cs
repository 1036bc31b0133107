namespace Hotfix.Slot;

public enum ProcessControllerAdvanceResultType
{
    /// <summary>The node goes on.</summary>
    TYPE_KEEP,

    /// <summary>The node is finished; its parent moves past it.</summary>
    TYPE_NEXT,

    /// <summary>A condition step asks its loop to stop.</summary>
    TYPE_BREAK,
}

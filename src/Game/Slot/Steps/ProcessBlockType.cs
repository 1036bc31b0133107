namespace Hotfix.Slot;

/// <summary>A running presentation that later steps may wait for.</summary>
public enum ProcessBlockType
{
    TYPE_NULL,
    TYPE_WIN_LINE_ANIMATION,
    TYPE_WIN_NUM_ANIMATION,
    TYPE_SPECIAL_GAME,
}

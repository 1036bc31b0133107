namespace Hotfix.Slot;

/// <summary>A step of a machine's spin flow.</summary>
public enum ProcessType
{
    TYPE_BASE,
    TYPE_ENTER_ROOM,
    TYPE_WAIT_FOR_SPIN,
    TYPE_FREE_SPIN_BEGIN,
    TYPE_ROUND_START,
    TYPE_SUB_ROUND_START,
    TYPE_SPIN,
    TYPE_SPECIAL_GAME,
    TYPE_SHOW_WIN_EFFECT,
    TYPE_WIN_LINK_BLINK,
    TYPE_PANEL_WIN_UPDATE,
    TYPE_BONUS_GAME,
    TYPE_SCATTER_GAME,
    TYPE_LINK_GAME,
    TYPE_SUB_ROUND_END,
    TYPE_FREE_SPIN_END,
    TYPE_ROUND_END,
    TYPE_CUSTOM_ONE,
    TYPE_CUSTOM_TWO,
}

/// <summary>A machine's logic handler: one for each step, and three that only other handlers call.</summary>
public enum LogicHandlerType
{
    TYPE_ENTER_ROOM,
    TYPE_WAIT_FOR_SPIN,
    TYPE_FREE_SPIN_BEGIN,
    TYPE_ROUND_START,
    TYPE_SUB_ROUND_START,
    TYPE_SPIN,
    TYPE_REEL_ANIMATION,
    TYPE_SPECIAL_GAME,
    TYPE_SHOW_WIN_EFFECT,
    TYPE_WIN_LINK_BLINK,
    TYPE_PANEL_WIN_UPDATE,
    TYPE_BONUS_GAME,
    TYPE_SCATTER_GAME,
    TYPE_LINK_GAME,
    TYPE_SUB_ROUND_END,
    TYPE_FREE_SPIN_END,
    TYPE_ROUND_END,
    TYPE_CUSTOM_ONE,
    TYPE_CUSTOM_TWO,
}

/// <summary>A running presentation that later steps may wait for.</summary>
public enum ProcessBlockType
{
    TYPE_NULL,
    TYPE_WIN_LINE_ANIMATION,
    TYPE_WIN_NUM_ANIMATION,
    TYPE_SPECIAL_GAME,
}

public enum ProcessControllerAdvanceResultType
{
    /// <summary>The node goes on.</summary>
    TYPE_KEEP,

    /// <summary>The node is finished; its parent moves past it.</summary>
    TYPE_NEXT,

    /// <summary>A condition step asks its loop to stop.</summary>
    TYPE_BREAK,
}

/// <summary>What happens in a machine, for the handler of the active step.</summary>
public enum SlotEventType
{
    TYPE_SPIN_UI_SPIN,
    TYPE_SPIN_UI_STOP,

    /// <summary>With the chosen number of spins.</summary>
    TYPE_SPIN_UI_AUTO_SPIN,
    TYPE_SPIN_UI_ADD_BET,
    TYPE_SPIN_UI_MINUS_BET,
    TYPE_SPIN_UI_MAX_BET,
    TYPE_SPIN_UI_AUTO_SPIN_STOP,
    TYPE_SPIN_RESULT_RECEIVED,
    TYPE_SLOT_BET_CHANGED,
}

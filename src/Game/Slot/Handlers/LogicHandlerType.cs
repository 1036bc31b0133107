namespace Hotfix.Slot;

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

/*
 * PopupLogic looks these names up as keys in the server's trigger map, so they must match exactly;
 * for an unmapped name only the end action is queued.
 */
namespace Hotfix;

/// <summary>Moments to which the server binds dialog pools.</summary>
public static class PopUpTriggerType
{
    public const string TRIGGER_ENTER_LOBBY = "EnterLobby";
    public const string TRIGGER_OUT_OF_CHIPS = "OutOfChips";
    public const string TRIGGER_DEAL_CLICK = "DealClick";
    public const string TRIGGER_CLOSE_MAIN_SHOP = "CloseMainShop";
    public const string TRIGGER_ENTRANCE_CLICK = "EntranceClick";
    public const string TRIGGER_TASK_FINISHED = "TaskFinished";
    public const string TRIGGER_TASK_CLAIMED = "TaskClaimed";
}

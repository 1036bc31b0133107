/*
 * Takes the player from the choice of a machine to the server's answer to the room entry.
 * PrepareEnterRoom either calls EnterRoom directly or first fetches the recommended bets and opens
 * the bet dialog. EnterRoom records the machine and the entry type and dispatches a scene switch.
 * OnBeforeEnterScene then sends these two values to the server and reports readiness once
 * roomEnterInfo is filled.
 */
using System.Text.Json.Nodes;

namespace Hotfix.Slot;

// Entering a machine.
public partial class FeatureSlot
{
    JsonObject? roomEnterInfo;
    List<RecommendBetInfos> recommendBetList = [];

    public FeatureSlotEnterType EnterType { get; private set; }

    /// <summary>
    /// A limit level of 0 turns the bet choice off for players of every level.
    /// </summary>
    public bool HaveSelectBetFeature => recommendBetLimitLevel != 0;

    public bool IsSelectBetUnLock => Client.Level.level >= recommendBetLimitLevel;

    public List<RecommendBetInfos> GetRecommendBetList() => recommendBetList;

    public JsonObject? GetRoomEnterInfo() => roomEnterInfo;

    /// <summary>Lets experienced players choose a bet first; all others go straight in.</summary>
    public void PrepareEnterRoom(int targetSubjectId, int targetEnterType)
    {
        if (!HaveSelectBetFeature || !IsSelectBetUnLock)
        {
            EnterRoom(targetSubjectId, targetEnterType, NoLevel);
            return;
        }
        MiscUtil.ShowLoadingView(false);
        RequestRecommendBetList(targetSubjectId, () =>
        {
            MiscUtil.HideLoadingView();
            DialogManager.ShowDialog<SelectBetDialog>("SelectBetDialog", new Dictionary<string, int>
            {
                ["subjectId"] = targetSubjectId,
                ["enterType"] = targetEnterType,
            });
        }, MiscUtil.HideLoadingView);
    }

    /// <summary>Enters a machine with the base bet that the player has chosen, or -1 for none.</summary>
    public void EnterRoom(int targetSubjectId, int targetEnterType, int seletBetLevel)
    {
        // Checked before anything is changed, so a refused entry leaves the current machine and
        // the stored bet as they were.
        if (GetAvailableBetList(targetSubjectId).Count == 0)
        {
            SlotMachines.ShowFailure(null);
            return;
        }
        // Both must be set before the dispatch, because OnBeforeEnterScene builds its request from
        // them.
        subjectId = targetSubjectId;
        EnterType = (FeatureSlotEnterType)targetEnterType;
        // It counts like a bet chosen in a machine: until the player chooses another one, wherever he plays next.
        if (seletBetLevel != NoLevel)
            Client.Storage.SetItem(RecommendBetKey, seletBetLevel);
        EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_SLOT));
    }

    public void RequestRecommendBetList(int subjectId, Action? callback, Action? errorCallBack)
    {
        UseFeature(FeatureActionType.SLOTS_RECOMMEND_BET, new JsonObject { ["subjectId"] = subjectId }, answer =>
        {
            if (answer.errorCode != ErrorCode.SUCCESS)
            {
                // Runs before the message, so that PrepareEnterRoom's loading view is hidden
                // first.
                errorCallBack?.Invoke();
                SlotMachines.ShowFailure(null);
                return;
            }
            // Replaced before the callback, so that the callback finds the new list. A failed
            // request keeps the earlier one.
            recommendBetList =
                JsonHelper.ResolveEntityList<RecommendBetInfos>("recommendBetInfos", answer.resolvedData?.actionResult) ?? [];
            callback?.Invoke();
        });
    }

    void OnBeforeEnterScene(EventBeforeEnterScene e)
    {
        if (e.sceneType != SceneType.TYPE_SLOT)
            return;
        // Read when the request goes out: a late answer then carries the id of its own switch, and
        // ReturnToLobby ignores an id that is no longer current.
        int switchActionId = SceneDirector.SwitchActionId;
        var data = new JsonObject { ["subjectId"] = subjectId, ["enterType"] = (int)EnterType };
        UseFeature(FeatureActionType.SLOTS_ENTER_ROOM, data, answer =>
        {
            if (answer.errorCode != ErrorCode.SUCCESS)
            {
                SlotMachines.ReturnToLobby(switchActionId);
                return;
            }
            roomEnterInfo = answer.resolvedData?.actionResult;
            EventBus.Dispatch(new EventSceneSwitchMask(SwitchMask.MASK_SERVER_READY, switchActionId));
        });
    }
}

/*
 * Holds the state of the quest as the server reports it and ties it to the lobby, the map and the
 * machine. Full syncs, updates and answers to requests are parsed into the same fields, which the
 * views read after an event or a callback. Opening the map or a machine first loads its asset
 * behind an overlay. Inside a machine, the spin events drive the widget, and the round-end chain
 * passes through OnSpinRoundEnd, which must see that it goes on.
 */
using System.Text.Json.Nodes;
using Hotfix.Slot;

namespace Hotfix;

/// <summary>
/// The numbers are exchanged with the server by casts, and GetModeRewardCoin counts on EASY being
/// 1, so the order must stay.
/// </summary>
public enum FeatureQuestModeType { UNSELECT, EASY, MEDIUM, HARD }

/// <summary>
/// Cast from the server's numbers, so the order is part of the protocol.
/// </summary>
public enum FeatureQuestStatusType { UNDEFINED, INITIALIZED, ACTIVE, FINISH, CLAIMED }

/// <summary>The quest: rounds of six nodes, each with a machine, tasks and a reward. It decides which of its views opens when.</summary>
public class FeatureQuest(Client client) : LevelLockedFeature(FeatureType.QUEST, client, defaultLevel: 32)
{
    public const int NodeCount = 6;

    const string Source = "Quest";

    /// <summary>
    /// One reward list for each mode without UNSELECT: EASY is at 0, HARD at 2.
    /// </summary>
    List<List<FeatureItemInfo>> modeRewardItemsMap = [];
    List<FeatureTaskNode> nodeList = [];
    List<int> subjectIdList = [];
    bool isInit;
    /// <summary>
    /// The last wish of EventToggleWidget, kept here so that a widget still loading can apply it
    /// when it is ready. It returns to true when the widget is destroyed.
    /// </summary>
    bool isWidgetActive = true;

    public int round { get; private set; }
    public FeatureQuestStatusType status { get; private set; }
    public FeatureQuestModeType Mode { get; private set; }
    public int NodeIndex { get; private set; }
    public bool IsSpinning { get; private set; }
    /// <summary>
    /// Set as soon as loading has started, so users that need its nodes check isLoaded as well.
    /// </summary>
    public QuestWidgetView? widgetView { get; private set; }

    /// <summary>None between two rounds.</summary>
    public FeatureTaskNode? CurrentNode => Mode == FeatureQuestModeType.UNSELECT ? null : GetTaskNode(NodeIndex);

    public bool IsNodeFinished => CurrentNode?.IsFinish() == true;

    /// <summary>
    /// Needs both a first full sync and the player's level; the map and the widget stay shut until
    /// then.
    /// </summary>
    bool IsOpen => isInit && !IsLock();

    public FeatureTaskNode? GetTaskNode(int index) => nodeList.ElementAtOrDefault(index);
    public FeatureTask? GetTask(int taskIndex) => CurrentNode?.GetTask(taskIndex);
    /// <summary>
    /// An index outside the list gives 0, not an exception.
    /// </summary>
    public int GetNodeSubjectId(int index) => subjectIdList.ElementAtOrDefault(index);
    public long GetNodeRewardCoin(int index) => GetTaskNode(index)?.RewardChips ?? 0;

    /// <summary>
    /// MEDIUM is 2 and reads list 1; UNSELECT gives -1, which no list has, and so 0. Only the first
    /// chips item of the list counts.
    /// </summary>
    public long GetModeRewardCoin(FeatureQuestModeType mode) =>
        modeRewardItemsMap.ElementAtOrDefault((int)mode - 1)?.OfType<FeatureItemChipsInfo>().FirstOrDefault()?.delta ?? 0;

    /// <summary>The machine being played was entered from the map.</summary>
    public bool IsSubjectValid() => Client.Slot.EnterType == FeatureSlotEnterType.QUEST && subjectIdList.Contains(Client.Slot.subjectId);

    /// <summary>The name of a machine's stop on the map.</summary>
    public static string GetSubjectName(int subjectId) => subjectId switch
    {
        111001 => "Sevens Aglow",
        111003 => "Pepper Noon",
        111004 => "Queen Nereb",
        112002 => "Pearldeep",
        112003 => "Jadelight",
        112004 => "Three Roofs",
        _ => $"{subjectId}",
    };

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        if (featureInfo == null)
            return;
        base.SyncRemoteFeatureInfo(featureInfo);
        ReadRound(featureInfo);
        ReadModeRewards(featureInfo["modeRewardItemsMap"]);
        // Set last, so that IsOpen cannot turn true before the round and the rewards have been
        // read.
        isInit = true;
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        switch (JsonHelper.Parse("type", 0, syncData))
        {
            // An update for a node that is not in the list falls through to the default and raises
            // no event.
            case FeatureResultType.QUEST_NODE_UPDATE when GetTaskNode(JsonHelper.Parse("nodeIndex", 0, syncData)) is { } node:
                node.UpdateTaskNode(syncData!);
                break;
            case FeatureResultType.QUEST_MODE_REWARDS:
                ReadModeRewards(syncData!["modeRewardItemsMap"]);
                break;
            default:
                return;
        }
        EventBus.Dispatch(new EventQuestUpdate());
    }

    public void SelectQuestLevel(FeatureQuestModeType selMode, Action callBack, Action errorCallBack) =>
        Ask(FeatureActionType.QUEST_SELECT_MODE, new JsonObject { ["mode"] = (int)selMode }, result =>
        {
            // The new round is read before the callback, because the map redraws itself from Mode
            // and the nodes in it.
            ReadRound(result);
            callBack();
            EventBus.Dispatch(new EventQuestSelectModeSuccess());
        }, errorCallBack);

    public void ClaimQuestReward(int index, int nodeId, Action callBack, Action errorCallBack) =>
        Ask(FeatureActionType.QUEST_CLAIM_TASK_REWARD, new JsonObject { ["nodeIndex"] = index, ["nodeId"] = nodeId }, result =>
        {
            // Applied before the callback, so the views already find NodeIndex moved on; they have
            // to keep the claimed index themselves.
            ApplyClaim(result);
            callBack();
            EventBus.Dispatch(new EventQuestClaimSuccess());
        }, errorCallBack);

    /// <summary>Opens the map, which is drawn for landscape only.</summary>
    public void PopupMainUIDialog(QuestMapTrigger triggerType)
    {
        if (!IsOpen)
            return;
        // The screen turns only when the map is loaded, and the overlay goes only after the map is
        // shown, so it covers the turn.
        LoadBehindOverlay(QuestMainUIDialog.Address, release => Client.ViewCtrl.UpdateViewToLandscape(() =>
        {
            QuestMainUIDialog.Popup(triggerType);
            release();
        }));
    }

    public void EnterNodeMachine()
    {
        int subjectId = GetNodeSubjectId(NodeIndex);
        LoadBehindOverlay($"MachineLoadingView_{subjectId}", release =>
        {
            release();
            Client.Slot.PrepareEnterRoom(subjectId, (int)FeatureSlotEnterType.QUEST);
        });
    }

    public void CreateWidgetView()
    {
        // Callable at any time: a second widget is never made while one exists, and a locked quest
        // gets none.
        if (widgetView != null || !IsOpen)
            return;
        var view = new QuestWidgetView();
        // With the widget gone, the flags return to their defaults, so the next machine starts
        // with a visible widget and no spin under way.
        view.SetOnDestroyCallback(() => (widgetView, isWidgetActive, IsSpinning) = (null, true, false));
        // When loading cannot start, the field stays null and a later call may try again.
        if (view.LoadIntoMachine(() => view.SetEnabled(isWidgetActive)))
            widgetView = view;
    }

    protected override void OnRefreshed() => EventBus.Dispatch(new EventQuestRefresh());

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        base.RegisterEvent(listeners);
        listeners.AddRange(
            EventBus.Subscribe<EventEnterSlotScene>(_ => CreateWidgetView()),
            EventBus.Subscribe<EventSpinRoundStart>(_ => IsSpinning = true),
            EventBus.Subscribe<EventSpinRoundEnd>(OnSpinRoundEnd, HandlerPriorityWhenSpinEnd.Quest),
            EventBus.Subscribe<EventToggleWidget>(OnHandlerToggleWidget));
    }

    /// <summary>The handler gets an action that gives the template back and takes the overlay away.</summary>
    static void LoadBehindOverlay(string address, Action<Action> loaded)
    {
        MiscUtil.ShowLoadingView();
        // Release also serves as the failure handler, so a failed load takes the overlay away too,
        // without calling the handler.
        Client.Assets.LoadAsset(address, task => loaded(() => Release(task)), Release);

        static void Release(AssetLoadingTask task)
        {
            task.Release();
            MiscUtil.HideLoadingView();
        }
    }

    void ReadRound(JsonObject json)
    {
        round = JsonHelper.Parse("round", 0, json);
        status = (FeatureQuestStatusType)JsonHelper.Parse("status", 0, json);
        Mode = (FeatureQuestModeType)JsonHelper.Parse("mode", 0, json);
        NodeIndex = JsonHelper.Parse("nodeIndex", 0, json);
        subjectIdList = JsonHelper.ParseList("subjectIdList", 0, json) ?? [];
        nodeList = [.. (json["nodeList"] as JsonArray ?? []).OfType<JsonObject>().Select(node => new FeatureTaskNode(node))];
    }

    /// <summary>
    /// The position in the map decides the mode, not the key: the first entry becomes EASY. An
    /// entry that yields no items still gets an empty list, so that those after it keep their
    /// places.
    /// </summary>
    void ReadModeRewards(JsonNode? map) => modeRewardItemsMap =
        [.. (map as JsonObject ?? []).Select(mode => FeatureItemFactory.InstantiateItemInfos(mode.Value as JsonArray, Source) ?? [])];

    void ApplyClaim(JsonObject result)
    {
        status = (FeatureQuestStatusType)JsonHelper.Parse("questStatus", 0, result);
        // The claimed node is found by the answer's own index, while NodeIndex is moved only
        // below.
        GetTaskNode(JsonHelper.Parse("nodeIndex", 0, result))?.UpdateStatus("nodeStatus", result);
        if (result["nextNode"] is JsonObject nextNode)
        {
            NodeIndex = JsonHelper.Parse("nextNodeIndex", 0, result);
            // The next node is replaced only where the list has that place, as writing past the
            // end would throw.
            if (GetTaskNode(NodeIndex) != null)
                nodeList[NodeIndex] = new FeatureTaskNode(nextNode);
        }
        Settle(result, Source);
        // Only an answer that has "nextMode" changes the round. If that mode is UNSELECT,
        // CurrentNode becomes null although the old nodes stay in the list.
        if (!result.ContainsKey("nextMode"))
            return;
        round = JsonHelper.Parse("nextRound", 0, result);
        Mode = (FeatureQuestModeType)JsonHelper.Parse("nextMode", 0, result);
        ReadModeRewards(result["nextModeRewardItemsMap"]);
    }

    void OnSpinRoundEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        // Exactly one branch below takes over next. A widget that is still loading cannot do so,
        // and the chain goes straight on.
        IsSpinning = false;
        if (widgetView is { isLoaded: true })
            widgetView.OnSpinRoundEnd(next);
        // The machine was entered while the quest was still locked.
        else if (IsOpen && widgetView == null && Client.ViewCtrl.InSlotSceneView())
            QuestUnlockDialog.Popup(next);
        else
            next();
    }

    void OnHandlerToggleWidget(EventToggleWidget e)
    {
        isWidgetActive = e.showWidget;
        if (widgetView is { isLoaded: true })
            widgetView.SetEnabled(e.showWidget);
    }
}

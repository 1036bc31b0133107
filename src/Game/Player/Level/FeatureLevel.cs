using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// The player's level. The server counts the experience; what a new level brings is the player's at once, and is shown
/// when the round is over.
/// </summary>
public class FeatureLevel(Client client) : FeatureBase(FeatureType.LEVEL, client)
{
    LevelUpData? levelUpData;

    public long level { get; private set; }
    public long exp { get; private set; }
    public long levelUpExp { get; private set; }

    /// <summary>What the next level will bring.</summary>
    public List<FeatureItemInfo>? levelUpItems { get; private set; }

    public bool lastSpinTriggeredLevelUp { get; private set; }

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) =>
        listeners.Add(EventBus.Subscribe<EventSpinRoundEnd>(OnSpinRoundEnd, HandlerPriorityWhenSpinEnd.LevelUp));

    /// <summary>A new level waits for the end of the round, with something to show.</summary>
    public bool HasBoardToShow() => levelUpData?.HasBoards == true;

    /// <summary>From 0 to 1.</summary>
    public float GetLevelUpProgress() => levelUpExp > 0 ? Math.Min(1, (float)exp / levelUpExp) : 0;

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        if (featureInfo == null)
            return;
        level = JsonHelper.Parse("level", 0L, featureInfo);
        exp = JsonHelper.Parse("exp", 0L, featureInfo);
        levelUpExp = JsonHelper.Parse("levelUpExp", 0L, featureInfo);
        ReadNextItems(featureInfo);
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        lastSpinTriggeredLevelUp = false;
        if (syncData == null)
            return;
        if (JsonHelper.Parse("type", -1, syncData) == FeatureResultType.LEVEL_EXP)
        {
            if (JsonHelper.Parse("isLevelUp", false, syncData))
                RiseTo(new LevelUpData(syncData));
            else
                Gain(JsonHelper.Parse("exp", exp, syncData));
        }
        ReadNextItems(syncData);
    }

    void RiseTo(LevelUpData data)
    {
        levelUpData = data;
        level = data.level;
        levelUpItems = data.levelUpItems;
        exp = data.exp;
        levelUpExp = data.levelUpExp;
        MiscUtil.SettleFeatureItems(data.settlements);
        EventBus.Dispatch(new EventUserExpUpdate(data));
        EventBus.Dispatch(new EventLevelAchieved(level));
    }

    // A new level that has not been shown yet stays: a round can bring several answers.
    void Gain(long newExp)
    {
        exp = newExp;
        EventBus.Dispatch(new EventUserExpUpdate(null));
    }

    void ReadNextItems(JsonObject json)
    {
        if (json.ContainsKey("levelUpItems"))
            levelUpItems = LevelUpData.ReadItems(json);
    }

    void OnSpinRoundEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        if (levelUpData is not { } data)
        {
            next();
            return;
        }
        lastSpinTriggeredLevelUp = true;
        if (data.HasBoards)
        {
            ShowBoards(data, next);
            return;
        }
        levelUpData = null;
        EventBus.Dispatch(new EventLevelUpTipsChecking(data));
        EventBus.Dispatch(new EventUserExpUpdate(null));
        next();
    }

    /// <summary>Queues the dialogs; the chain goes on when the last of them is closed.</summary>
    void ShowBoards(LevelUpData data, Action next)
    {
        foreach (var board in data.boards!.Values)
        {
            if (board.boardType == BoardType.TYPE_SPECIAL_LEVEL_UP)
                EventBus.Dispatch(new EventEnqueueDialog(new DialogArgs(DialogId.LEVEL_UP, data)));
            else if (board.boardType == BoardType.TYPE_NOTICE_COIN_ADDITION)
                EventBus.Dispatch(new EventEnqueueDialog(new DialogArgs(DialogId.NOTICE_COIN_ADDITION, board)));
        }
        EventBus.Dispatch(new EventEnqueueFenceDialog(() =>
        {
            if (data.HasNewMachineUnlock())
                EventBus.Dispatch(new EventLevelUpUnlockNewMachine(data));
            if (levelUpData == data)
                levelUpData = null;
            next();
        }));
    }
}

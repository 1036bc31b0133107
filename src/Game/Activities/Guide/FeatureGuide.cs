using System.Text.Json.Nodes;
using Hotfix.Slot;

namespace Hotfix;

/// <summary>
/// Leads a new player: the welcome gift, the way into the first machine, then the level dash. It also remembers for
/// other features which one-time hints he has seen.
/// </summary>
public class FeatureGuide(Client client) : TaskFeature(FeatureType.GUIDE, client)
{
    const int FirstMachine = 111001;
    const int LevelOfDash = 2;
    const int LevelOfFirstBetTip = 3;
    const int SpinOfSecondBetTip = 39;
    const int LevelOfGreatJobTip = 27;
    const string RaiseBetStep = "needShowRaiseBet2";

    JsonObject guideInfo = [];
    int unansweredSteps;
    LevelDashView? levelDashView;
    bool isLevelDashViewActive = true;

    public FeatureTask? currentTask { get; private set; }

    /// <summary>The guide gives tips or a reward beside the reels. A dialog may follow.</summary>
    public bool IsActing => levelDashView is { IsActing: true };

    bool NeedShowRaiseBet2 => GetGuideStepValue(RaiseBetStep, true);
    bool IsOnLevelPath => currentTask != null && Client.Level.level >= LevelOfDash;

    public bool CheckNeedShowTapSpin() => !guideInfo.ContainsKey("GuideTapToSpin");
    public bool NeedShowEnterRoomGuide() => !guideInfo.ContainsKey("GuideEnterRoom");
    public bool NeedShowStoreBonusGuide() => !guideInfo.ContainsKey("GuideStoreBonus");
    public bool NeedShowWelcomeBonus() => currentTask is AutoFinishTask;

    public T GetGuideStepValue<T>(string step, T defaultValue) => JsonHelper.Parse(step, defaultValue, guideInfo);

    public void UpdateGuideStepMap(string step, bool value, bool syncToServer)
    {
        guideInfo[step] = value;
        if (!syncToServer)
            return;
        unansweredSteps++;
        Ask(FeatureActionType.GUIDE_UPDATE_GUIDE_STEP, new JsonObject { ["guideInfo"] = guideInfo.DeepClone() }, result =>
        {
            // An earlier answer lacks the steps that were written since.
            if (--unansweredSteps == 0 && result["guideInfo"] is JsonObject kept)
                guideInfo = (JsonObject)kept.DeepClone();
        }, () => unansweredSteps--);
    }

    /// <summary>Claims the current task. When the callback gets the settled rewards, the next task is the current one.</summary>
    public void ClaimTaskReward(Action<List<FeatureItemSettlement>> callback, Action errorCallback)
    {
        if (currentTask?.IsFinish() != true)
        {
            errorCallback();
            return;
        }
        Ask(FeatureActionType.GUIDE_CLAIM_TASK_REWARD, new JsonObject { ["taskId"] = currentTask.taskId }, result =>
        {
            currentTask = FeatureTaskFactory.CreateTask(result["nextTask"] as JsonObject);
            callback(Settle(result, "guide_task"));
        }, errorCallback);
    }

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        if (featureInfo == null)
            return;
        guideInfo = featureInfo["guideInfo"]?.DeepClone() as JsonObject ?? [];
        currentTask = FeatureTaskFactory.CreateTask(featureInfo["currentTask"] as JsonObject);
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        if (JsonHelper.Parse("type", 0, syncData) != FeatureResultType.GUIDE_TASK_UPDATE
            || syncData!["taskUpdateInfoList"] is not JsonArray { Count: > 0 } updates)
            return;
        bool wasFinished = currentTask?.IsFinish() == true;
        if (currentTask != null && updates[0] is JsonObject update)
            FeatureTask.UpdateAll([currentTask], update);
        EventBus.Dispatch(new EventGuideTaskUpdate(!wasFinished && currentTask?.IsFinish() == true));
    }

    /// <summary>The first machine comes with the game.</summary>
    protected override void InitializeLogic() => FeatureSlot.SetDownloaded($"{FirstMachine}");

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) => listeners.AddRange(
        EventBus.Subscribe<EventEnterLobbyScene>(OnLobbyReady, HandlerPriorityWhenEnterLobby.Guide),
        EventBus.Subscribe<EventOnWelcomeBonusClosed>(_ => ShowEnterRoomGuide()),
        EventBus.Subscribe<EventSpinRoundEnd>(OnSpinRoundEnd, HandlerPriorityWhenSpinEnd.Guide),
        EventBus.Subscribe<EventUserIncreasedBet>(OnUserIncreaseBet),
        EventBus.Subscribe<EventEnterSlotScene>(_ => CreateLevelDashView(withStartTip: false)),
        EventBus.Subscribe<EventToggleWidget>(OnHandlerToggleWidget),
        EventBus.Subscribe<EventBeforeEnterScene>(_ => isLevelDashViewActive = true));

    /// <summary>While the guide has something to show, all other pop-ups wait for the next visit to the lobby.</summary>
    void OnLobbyReady(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler)
    {
        if (NeedShowWelcomeBonus())
            DialogManager.ShowDialog<WelcomeBonusDialog>("WelcomeBonusDialog");
        else if (!ShowEnterRoomGuide())
            next();
    }

    /// <summary>False when it isn't needed, or no tile has answered: the dialog would cover the lobby for ever.</summary>
    bool ShowEnterRoomGuide()
    {
        if (!NeedShowEnterRoomGuide())
            return false;
        EnterSlotGuideDialog.handPosition = null;
        EventBus.Dispatch(new EventMoveToSubjectId(FirstMachine));
        if (EnterSlotGuideDialog.handPosition == null)
            return false;
        DialogManager.ShowDialog<EnterSlotGuideDialog>("SlotEnterGuide");
        return true;
    }

    void OnSpinRoundEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        ShowTips(e.nextCost);
        CreateLevelDashView(withStartTip: true);
        // A widget that is still loading finds the task finished at the next round's end.
        if (currentTask?.IsFinish() == true && levelDashView is { isLoaded: true })
            levelDashView.OnSpinRoundEnd(next);
        else
            next();
    }

    void ShowTips(bool nextCost)
    {
        long newLevel = Client.Level.lastSpinTriggeredLevelUp ? Client.Level.level : 0;
        var machine = Client.ViewCtrl.GetSceneView<SlotSceneView>()?.GetSlotContext();
        // Nobody is told to raise a bet that can't be raised.
        var spinPanel = machine?.MachineState.Bet.IsMaxBet() == false ? machine.SpinUiView : null;
        if (newLevel == LevelOfFirstBetTip)
            spinPanel?.ShowIncreaseBetTip1();
        if (Client.Slot.UserSpinCount == SpinOfSecondBetTip && NeedShowRaiseBet2 && nextCost)
            spinPanel?.ShowIncreaseBetTip2();
        if (newLevel == LevelOfGreatJobTip && levelDashView is { isLoaded: true })
            levelDashView.ShowGreatJobTip();
    }

    void OnUserIncreaseBet(EventUserIncreasedBet e)
    {
        if (e.isAddBet && NeedShowRaiseBet2)
            UpdateGuideStepMap(RaiseBetStep, false, syncToServer: true);
    }

    void OnHandlerToggleWidget(EventToggleWidget e)
    {
        isLevelDashViewActive = e.showWidget;
        if (levelDashView is { isLoaded: true })
            levelDashView.SetEnabled(e.showWidget);
    }

    void CreateLevelDashView(bool withStartTip)
    {
        if (levelDashView != null || !IsOnLevelPath)
            return;
        var view = new LevelDashView(this);
        view.SetOnDestroyCallback(() => levelDashView = null);
        if (view.LoadIntoMachine(Loaded))
            levelDashView = view;

        void Loaded()
        {
            view.SetEnabled(isLevelDashViewActive);
            if (withStartTip)
                view.ShowStartTip();
        }
    }
}

using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The quest's widget in a machine, with the current node's progress. In a machine that was entered from the map it
/// unfolds the node's tasks; in any other it leads to the map.
/// </summary>
public sealed class QuestWidgetView() : EdgeWidget("dovid_quest_widget")
{
    public const float FillTime = .5f;

    const float FoldUpDelay = 5;

    QuestWidgetTaskPanelView taskPanel = null!;
    QuestTipsPanelView leftSpinningTip = null!;
    QuestTipsPanelView rightSpinningTip = null!;
    Picture progressBar = null!;
    Routine? showTimer;
    float lastProgress;
    bool owesFinishDialog;

    protected override Node Extent => Get(taskPanel.isShown ? "_maskShow" : "_maskHide");
    protected override float PortraitStartY => ViewController.ScreenWidth * .2f;

    static FeatureQuest Quest => Client.Quest;

    public override void BindingViewVariable()
    {
        taskPanel = AddChildView(new QuestWidgetTaskPanelView(Get("_nodeAll/_node_task_panel")));
        leftSpinningTip = AddChildView(new QuestTipsPanelView(Get("_nodeAll/_node_spinning/left")));
        rightSpinningTip = AddChildView(new QuestTipsPanelView(Get("_nodeAll/_node_spinning/right")));
        progressBar = Get<Picture>("_nodeAll/progressBar/ProgressBar");
        BindClick("_nodeAll/clicked", OnConfirmClicked);
    }

    public override void OnViewReady()
    {
        // It finds its place while it is folded, as it will be for most of the time.
        base.OnViewReady();
        if (Quest.IsSubjectValid())
        {
            taskPanel.Unfold();
            taskPanel.ToggleProgresses();
            Snap();
            QuestMissionDetailDialog.Popup();
        }
        SubscribeEvent<EventQuestSelectModeSuccess>(_ => UpdateContent(animated: false));
        SubscribeEvent<EventQuestClaimSuccess>(_ => UpdateContent(animated: false));
        // A prompt lets the chain go on only after it has closed.
        SubscribeEvent<EventLastDialogClose>(_ => DelayCall(0, ShowFinishDialog));
    }

    public override void SetEnabled(bool enabled)
    {
        base.SetEnabled(enabled);
        if (Get("_nodeAll").Active == enabled)
            return;
        Get("_nodeAll").Active = enabled;
        // Hidden animators have lost their states.
        taskPanel.Restore();
        UpdateContent(animated: false);
    }

    public void ScheduleShowTimer()
    {
        if (taskPanel.isShown)
            showTimer = DelayCall(FoldUpDelay, taskPanel.Fold);
    }

    public void OnSpinRoundEnd(Action next)
    {
        bool finished = Quest.IsNodeFinished;
        UpdateContent(animated: !finished);
        next();
        owesFinishDialog = finished;
        ShowFinishDialog();
        leftSpinningTip.Close();
        rightSpinningTip.Close();
    }

    /// <summary>It leads out of the machine, so it waits for all other dialogs of the round's end.</summary>
    void ShowFinishDialog()
    {
        if (!owesFinishDialog || DialogManager.IsBusy)
            return;
        owesFinishDialog = false;
        QuestTaskFinishDialog.Popup();
    }

    protected override void OnSnapped() => UpdateContent(animated: false);

    void UpdateContent(bool animated)
    {
        UpdateProgress(animated);
        taskPanel.UpdateContent(animated, AtLeftEdge);
    }

    void UpdateProgress(bool animated)
    {
        float progress = Quest.CurrentNode?.GetProgress() ?? 0;
        if (animated && progress <= lastProgress)
            return;
        lastProgress = progress;
        Get<Label>("_nodeAll/_lbProgress").Text = FeatureTask.Percent(progress);
        Launch.Stage.Tweens.Stop(progressBar);
        var filling = progressBar.TweenFill(progress, FillTime).OnStep(_ => MoveGlow());
        if (!animated)
            filling.Complete();
    }

    void MoveGlow()
    {
        var glow = Get("_nodeAll/progressBar/ProgressFx");
        glow.Position = glow.Position with { X = progressBar.Node.Layout!.Width * (progressBar.Fill - .5f) };
    }

    void OnConfirmClicked()
    {
        SoundManager.PlaySlotClickSound();
        if (Quest.IsSubjectValid())
        {
            CancelDelayCall(showTimer);
            taskPanel.Toggle();
            Snap();
        }
        else if (Quest.IsSpinning)
        {
            (AtLeftEdge ? rightSpinningTip : leftSpinningTip).Toggle();
        }
        else
        {
            Quest.PopupMainUIDialog(QuestMapTrigger.EntranceClick);
        }
    }
}

using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What folds out below the quest's widget: a gauge for each task. A tap on one shows or hides all descriptions.</summary>
public sealed class QuestWidgetTaskPanelView(Node node) : UIView(node)
{
    public const int TaskCount = 3;

    readonly List<QuestWidgetProgressView> progressList = [];
    bool showsDescriptions;

    public bool isShown { get; private set; }

    Animator Animator => transform.Get<Animator>()!;

    public override void BindingViewVariable()
    {
        BindClick("_nodeChallenge/_btnUp", Fold);
        for (int i = 0; i < TaskCount; i++)
        {
            progressList.Add(AddChildView(new QuestWidgetProgressView(Get($"_nodeChallenge/CCNode_{i + 1}"), i)));
            BindClick($"_nodeChallenge/CCNode_{i + 1}/_ccbProgress", () =>
            {
                ToggleProgresses();
                SoundManager.PlaySlotClickSound();
            });
        }
    }

    public void UpdateContent(bool animated, bool opensToRight) => progressList.ForEach(view => view.UpdateContent(animated, opensToRight));

    public void Unfold()
    {
        isShown = true;
        Animator.Play("appear");
    }

    public void Fold()
    {
        if (!isShown)
            return;
        isShown = false;
        if (showsDescriptions)
            ToggleProgresses();
        Animator.Play("disappear");
    }

    public void Toggle()
    {
        if (isShown)
            Fold();
        else
            Unfold();
    }

    public void ToggleProgresses()
    {
        showsDescriptions = !showsDescriptions;
        progressList.ForEach(view => view.ShowDescription(showsDescriptions));
    }

    /// <summary>Folded or unfolded as before, without descriptions and without a movement.</summary>
    public void Restore()
    {
        showsDescriptions = false;
        Animator.Play(isShown ? "normal" : "hide");
    }
}

/// <summary>One task of the current node: a gauge that fills from below, and its description beside it.</summary>
public sealed class QuestWidgetProgressView(Node node, int index) : UIView(node)
{
    const string ClipLayer = "_ccbProgress/clipLayer";

    QuestWidgetTaskDescView description = null!;

    public override void BindingViewVariable() => description = AddChildView(new QuestWidgetTaskDescView(Get("Desc")));

    public void ShowDescription(bool shown) => transform.Get<Animator>()!.Play(shown ? "desc_appear" : "desc_disappear");

    public void UpdateContent(bool animated, bool opensToRight)
    {
        var task = Client.Quest.GetTask(index);
        Get("_ccbProgress").Active = task != null;
        description.UpdateContent(task, opensToRight);
        if (task == null)
            return;
        Get<Label>("_ccbProgress/_lbProgress").Text = FeatureTask.Percent(task.GetProgress());

        var bar = Get($"{ClipLayer}/_progressBar");
        Launch.Stage.Tweens.Stop(bar);
        var rising = bar.TweenY(Get(ClipLayer).Layout!.Height * CrampProgress(task.GetProgress()), QuestWidgetView.FillTime)
            .OnEnd(() => UpdateState(task.IsReached(), animated));
        if (!animated)
            rising.Complete();
    }

    /// <summary>A task that is begun never looks empty, and one that is nearly done never full.</summary>
    static float CrampProgress(float progress) => progress is <= 0 or >= 1 ? progress : .1f + .8f * progress;

    void UpdateState(bool done, bool animated)
    {
        var gauge = Get<Animator>("_ccbProgress");
        gauge.Play(!done ? "normal" : animated && gauge.State == "normal" ? "normal_finish" : "finish");
    }
}

/// <summary>A task's description, on the side of its gauge that has room for it.</summary>
public sealed class QuestWidgetTaskDescView(Node node) : UIView(node)
{
    public void UpdateContent(FeatureTask? task, bool opensToRight)
    {
        Get("left").Active = task != null && !opensToRight;
        Get("right").Active = task != null && opensToRight;
        Get<Label>("left/Text").Text = Get<Label>("right/Text").Text = task?.GetDescLine() ?? "";
    }
}

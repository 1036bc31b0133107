/*
 * Unfolds a panel with the experience still missing and the coins of the next level, then folds it
 * again. Folding starts when the stay is over or the panel loses the selection. isHide turns true
 * as soon as folding starts, while the node stays active until the tween ends.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Tells what the next level takes and brings. It goes by itself, or when the player presses elsewhere.</summary>
public sealed class NextLevelInfoView : UIView
{
    const float UnfoldTime = .3f;
    const float StayTime = 3;

    bool isHide = true;
    Routine? goingAway;

    public NextLevelInfoView(Node node) : base(node) => transform.Active = false;

    public bool IsViewVisible() => isVisible;

    public override void BindingViewVariable()
    {
        // Works together with the Select in ShowNextLevelView: only a selected panel can lose the
        // selection.
        transform.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(HideNextLevelView);
        if (transform.Get<Canvas>() is { } canvas)
            canvas.Layer = Layers.SystemDialog;
    }

    public void ShowNextLevelView()
    {
        UpdateContent();
        transform.Active = true;
        isHide = false;
        var content = Unfolding();
        // Starts flat each time, even when the panel was caught halfway through folding.
        content.Scale = new Vector3(1, 0, 1);
        // The stay is counted from the end of the unfolding, so folding starts about 3.3 seconds
        // after the call.
        content.TweenScaleY(1, UnfoldTime).Along(Curves.OutBack).OnEnd(() => goingAway = DelayCall(StayTime, HideNextLevelView));
        Launch.Stage.Pointer.Select(transform);
    }

    public void HideNextLevelView()
    {
        // The timer and the deselection both lead here; the later one must not start the folding
        // again.
        if (isHide)
            return;
        isHide = true;
        // Keeps the timer of this showing from cutting the next one short. It is null if the panel
        // has never finished unfolding.
        goingAway?.Stop();
        Unfolding().TweenScaleY(0, UnfoldTime).Along(Curves.InBack).OnEnd(() => transform.Active = false);
    }

    void UpdateContent()
    {
        var level = Client.Level;
        var coins = MiscUtil.GetFeatureItem<FeatureItemChipsInfo, FeatureItemInfo>(level.levelUpItems);
        // Experience past the limit, such as 1200 of 1000, shows 0 instead of -200.
        Get<Label>("Content/ExpNum").Text = Math.Max(0, level.levelUpExp - level.exp).GetCommaFormat();
        Get<Label>("Content/NextLevelRewardNum").Text = coins == null ? "" : $"{coins.GetDescText()} COINS";
    }

    Node Unfolding()
    {
        var content = Get("Content");
        // Folding and unfolding move the same scale, so the running tween has to stop before the
        // other begins.
        Launch.Stage.Tweens.Stop(content);
        return content;
    }
}

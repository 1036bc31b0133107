using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The hand that shows a new player where to spin for the first time.</summary>
/// <param name="canvas">The canvas of the spin button.</param>
public class TapToSpinGuide(Node canvas)
{
    UIView? guideTapSpin;

    public void CheckAndInitializeTapToSpinGuide(Node spinButton)
    {
        if (Client.Get<FeatureGuide>()?.CheckNeedShowTapSpin() != true)
            return;
        var guide = guideTapSpin = new UIView("TapSpinTip");
        guide.Load(canvas, spinButton.Position, callback: () =>
        {
            guide.transform.Index = 0;
            guide.DelayCall(0, () => Lift(true));
            Log.LogStateEvent("ShowGuideTapToSpin", stepId: StepId.ID_SHOW_GUIDE_TAP_TO_SPIN);
        });
    }

    public bool IsShown => guideTapSpin != null;

    /// <summary>After the first spin the hand is never shown again.</summary>
    public void CheckAndCleanTapToSpinGuide()
    {
        if (!IsShown)
            return;
        Lift(false);
        if (Client.Get<FeatureGuide>() is { } steps)
        {
            steps.UpdateGuideStepMap("GuideEnterRoom", true, syncToServer: false);
            steps.UpdateGuideStepMap("GuideTapToSpin", true, syncToServer: true);
        }
        Destroy();
        Log.LogUiClickEvent("GuideSpinClicked", stepId: StepId.ID_GUIDE_SPIN_CLICK);
    }

    public void Destroy()
    {
        guideTapSpin?.Destroy();
        guideTapSpin = null;
    }

    /// <summary>The hand must lie above the reels' frame, the button above the hand.</summary>
    void Lift(bool lifted)
    {
        if (canvas.Get<Canvas>() is not { } sorting)
            return;
        sorting.SortsItself = lifted;
        sorting.Layer = Layers.UI;
        sorting.Order = 10;
    }
}

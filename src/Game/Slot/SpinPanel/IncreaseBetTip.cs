/*
 * Keeps at most one current bubble in shown: Show destroys the previous one before loading the
 * next, and Hide shrinks a loaded one before destroying it.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>A bubble that asks a new player for a higher bet. It closes after a while, or when the bet is raised.</summary>
public class IncreaseBetTip(Node place)
{
    const float ScaleTime = .25f;
    const float ShowTime = 3;

    static readonly Vector2 portraitButtonPlace = new(0, -30);

    UIView? shown;

    public void Show(string address, string record, StepId step)
    {
        Destroy();
        // The callback works on this local, as shown may hold another bubble or null by then.
        var tip = shown = new UIView(address);
        tip.Load(place, callback: () =>
        {
            tip.transform.Scale = Vector3.Zero;
            tip.transform.TweenScale(1, ScaleTime);
            tip.DelayCall(ShowTime, Hide);
            if (Client.ViewCtrl.IsPortrait && tip.transform.Find("AddButton_fx")?.Layout is { } effect)
                effect.Anchored = portraitButtonPlace;
            Log.LogStateEvent(record, stepId: step);
        });
    }

    public void Hide()
    {
        // A bubble still loading has nothing to shrink, so it is destroyed at once.
        if (shown is not { isLoaded: true } tip)
        {
            Destroy();
            return;
        }
        // Cleared first, so a new Show leaves the shrinking bubble to finish and destroy itself.
        shown = null;
        tip.transform.Need("Tip").TweenScale(0, ScaleTime).OnEnd(tip.Destroy);
    }

    public void Destroy()
    {
        shown?.Destroy();
        shown = null;
    }
}

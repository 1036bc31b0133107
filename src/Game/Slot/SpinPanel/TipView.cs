/*
 * Shows and hides a node, through animation where there is an animator. Without one, HideTip
 * switches the node off directly; with one it only plays the closing clip, and the clip's end
 * event does the switching off. ShowTip selects the node with the pointer so that losing the
 * selection calls HideTip.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>A bubble that goes away when the player presses anywhere else.</summary>
public class TipView
{
    protected readonly Node transform;
    readonly Animator? animator;

    public TipView(Node node)
    {
        transform = node;
        animator = node.GetBelow<Animator>(hidden: true);
        animator?.KeepsState = true;
        if (animator != null)
            AnimatorEventBridge.Listen(animator.Node, OnAnimationEnd);
        node.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(HideTip);
    }

    public void ShowTip()
    {
        transform.Active = true;
        Launch.Stage.Pointer.Select(transform);
        animator?.Play("Appear");
    }

    public void HideTip()
    {
        if (animator == null)
            transform.Active = false;
        else if (transform.Active && animator.State != "Disappear")
            animator.Play("Disappear");
    }

    void OnAnimationEnd(string clipName)
    {
        // Other clips may report their end here too, and only the closing one may hide the node.
        if (clipName.Contains("Disappear"))
            transform.Active = false;
    }
}

/// <summary>The bubble that names the highest bet.</summary>
public class MaxBetTipView(Node node) : TipView(node)
{
    readonly Label? betText = node.Find<Label>("LevelUpImage/BetText");

    public void ShowTip(long betNum)
    {
        if (betText != null)
            betText.Text = betNum.GetCommaFormat();
        ShowTip();
    }
}

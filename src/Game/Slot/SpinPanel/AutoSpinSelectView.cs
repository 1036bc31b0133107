/*
 * Opens and closes a panel of spin counts by playing animator states. Each count in Counts is
 * bound to a button that hands the number to the callback. Opening also selects the panel's node
 * with the pointer, so that losing the selection closes it again.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>Offers numbers of automatic spins while the spin button is held.</summary>
public class AutoSpinSelectView : SlotView
{
    static readonly int[] Counts = [20, 50, 100, 200, 500];

    readonly Animator? animator;
    readonly Action<int> autoSpinClickAction;

    public AutoSpinSelectView(Node node, Action<int> autoSpinClickAction) : base(node)
    {
        this.autoSpinClickAction = autoSpinClickAction;
        animator = node.Get<Animator>();
        animator?.KeepsState = true;
        foreach (int count in Counts)
        {
            // A panel may lack some of these buttons; the missing ones are skipped.
            if (node.Find<Button>($"Image/Auto{count}Button") is { } button)
                button.Clicked = () => autoSpinClickAction(count);
        }
        node.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(CheckAndHideSelectView);
        node.Active = false;
    }

    /// <summary>
    /// Closing leaves the node active and only plays the animation, so the state name tells a
    /// closed panel from an open one.
    /// </summary>
    bool Shown => transform.Active && animator?.State != "Disappear";

    // For a panel that offers endless spins; the usual one doesn't.
    public void OnAutoInfiniteButtonClick() => autoSpinClickAction(AutoSpinState.Endless);

    public void OnAutoFastInfiniteButtonClicked() => autoSpinClickAction(AutoSpinState.EndlessFast);

    /// <summary>False when it was open already.</summary>
    public bool CheckAndShowSelectView()
    {
        if (Shown)
            return false;
        transform.Active = true;
        animator?.Play("Appear");
        Launch.Stage.Pointer.Select(transform);
        return true;
    }

    public void CheckAndHideSelectView()
    {
        if (Shown)
            animator?.Play("Disappear");
    }
}

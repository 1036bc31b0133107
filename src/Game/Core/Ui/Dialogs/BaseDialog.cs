using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>
/// A dialog on the dialog stack. The dim layer below it, the close button, the click sound and the way out are taken
/// care of; a new dialog finds its labels and buttons in <see cref="UIView.BindingViewVariable"/> and fills them in
/// <see cref="UIView.OnViewReady"/>. Delayed calls begin in <see cref="UIView.Show"/>: before it, the dialog is hidden once
/// more, which ends them.
/// </summary>
public class BaseDialog(string address) : UIView(address)
{
    const float NarrowestWidth = 1220;
    const float NarrowScale = .8f;

    Action? inspectAction;
    float portraitScale = 1;

    public Button? closeBtn { get; private set; }

    /// <summary>Stays open when the player leaves the scene: a message or a gift reaches him wherever he is.</summary>
    public virtual bool OutlivesScene => false;

    /// <summary>Without a call of <see cref="SetPortraitScale"/> the template keeps its own size in portrait.</summary>
    public bool havePortraitScale { get; private set; }

    /// <summary>What the dialog was opened with, whether directly or out of the queue.</summary>
    protected T? GetArgument<T>() where T : class => data as T ?? (data as DialogArgs)?.extraArgs as T;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        closeBtn = transform.Find<Button>("closeBtn") ?? transform.Find<Button>("CloseBtn");
        if (closeBtn != null)
            closeBtn.Clicked = OnCloseClicked;
    }

    public virtual void OnCloseClicked()
    {
        DialogManager.CloseDialog(this);
        SoundManager.PlaySlotClickSound();
    }

    /// <summary>
    /// Another dialog has opened above this one, or the last such has closed: for what this one has lifted above all dialogs.
    /// </summary>
    public virtual void OnCovered(bool covered) { }

    public void OnCloseClickedNoSound() => DialogManager.CloseDialog(this);

    public float GetPortraitScale() => portraitScale;

    public void SetPortraitScale(float scale)
    {
        portraitScale = scale;
        havePortraitScale = true;
    }

    /// <summary>For a wide dialog in landscape.</summary>
    protected void ShrinkOnNarrowScreen()
    {
        if (!Client.ViewCtrl.IsPortrait && ViewController.ScreenWidth < NarrowestWidth)
            transform.Scale = new Vector3(NarrowScale);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        inspectAction?.Invoke();
    }

    /// <summary>Closed for the game at once, an open dialog still plays its way out for the player.</summary>
    protected override void Vanish(Node node, Action vanished)
    {
        if (!node.ActiveInTree || node.Get<Animator>() is not { } animator || animator.Find("Close") == null)
        {
            base.Vanish(node, vanished);
            return;
        }
        node.Retire();
        animator.Play("Close", () => base.Vanish(node, vanished));
    }

    /// <summary>What runs once the dialog is gone, however it went.</summary>
    public void SetDialogExecutorInspectDestroyEventAction(Action action) => inspectAction = action;
}

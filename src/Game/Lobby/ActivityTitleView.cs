/*
 * Adapts the common title bar to a dialog that covers the screen. While it exists it is registered
 * as the covering bar, which keeps other title bars from lifting their coins and piggy bank.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>The title bar of a dialog that fills the screen: its way back is the dialog's own.</summary>
public sealed class ActivityTitleView(Node node) : CommonTitleView(node)
{
    public Action? backCallback { get; set; }

    protected override int RestingLayer => Layers.SystemDialog;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        Client.ViewCtrl.CoveringTitleView = this;
        // Comes after the base binding, which finds the button and hides it in the lobby.
        if (backBtn != null)
            backBtn.Node.Active = true;
        foreach (string social in (string[])["FbBtn", "FBHeadFrame", "FBHead"])
            SetActive(social, false);
        if (settingTitleView?.transform.Get<Canvas>() is { } canvas)
            (canvas.Layer, canvas.SortsItself) = (RestingLayer, false);
    }

    public override void OnDestroy()
    {
        // A newer dialog's bar may have registered since, and its entry must stay.
        if (Client.ViewCtrl.CoveringTitleView == this)
            Client.ViewCtrl.CoveringTitleView = null;
        base.OnDestroy();
    }

    public void SetEnabled(bool enabled)
    {
        if (backBtn != null)
            backBtn.Interactable = enabled;
    }

    /// <summary>
    /// Left empty because the base version would show the social nodes that the binding has hidden.
    /// </summary>
    protected override void OnBindStatusChanged() { }

    protected override void OnBackClick()
    {
        backCallback?.Invoke();
        SoundManager.PlaySlotClickSound();
    }
}

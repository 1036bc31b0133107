using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The stack of open dialogs, with the dim layer right below the top one.</summary>
public static class DialogManager
{
    const float DimAlpha = .8f;
    const float DimTime = .4f;

    static readonly List<BaseDialog> openDialog = [];
    static Node containerTransform = null!;
    static Picture alphaLayer = null!;

    // What the player still sees of the layer where it was before.
    static Picture? shade;

    // Only the latest one: an earlier dialog that is still loading is not waited for.
    static BaseDialog? dialogInLoading;

    /// <summary>Whether queued dialogs run their close action.</summary>
    public static bool CanSpreadDialogCloseEvent { get; set; } = true;

    /// <summary>A dialog is open, or on its way.</summary>
    public static bool IsBusy => openDialog.Count > 0 || dialogInLoading != null;

    public static void Initialize()
    {
        BindingContainer();
        UpdateReferenceResolution(ViewController.deviceReferenceResolution);
    }

    static void BindingContainer()
    {
        containerTransform = Launch.Stage.Root.Need("Global/DialogCanvas");
        alphaLayer = containerTransform.Need<Picture>("AlphaBlack");
    }

    public static void UpdateReferenceResolution(Vector2 referenceResolution) =>
        containerTransform.Get<Canvas>()!.Resolution = referenceResolution;

    /// <summary>Opens a dialog once its template is loaded; <paramref name="argument"/> becomes its data.</summary>
    public static T ShowDialog<T>(string address, object? argument = null, bool isFullScreenDialog = false)
        where T : BaseDialog =>
        (T)ShowDialog(typeof(T), address, argument, null, isFullScreenDialog)!;

    /// <summary>The same for a type known only at run time; null when it is no dialog.</summary>
    public static BaseDialog? ShowDialog(Type type, string address, object? argument = null,
        Action<BaseDialog>? onLoadedCallback = null, bool isFullScreenDialog = false)
    {
        if (!type.IsAssignableTo(typeof(BaseDialog)))
            return null;
        var dialog = dialogInLoading = (BaseDialog)Activator.CreateInstance(type, address)!;
        if (openDialog.Count == 0)
            Undim();
        // What is still dark after the dialog before stays so until this one is there.
        FadeShade(DimTime);
        dialog.Load(containerTransform, data: argument,
            callback: () => Open(dialog, onLoadedCallback, isFullScreenDialog),
            failed: () => GiveUp(dialog));
        return dialog;
    }

    static void Open(BaseDialog dialog, Action<BaseDialog>? onLoadedCallback, bool isFullScreenDialog)
    {
        dialog.Hide();
        DimBelow(dialog, DimTime);
        if (Client.ViewCtrl.IsPortrait && dialog.havePortraitScale)
            dialog.transform.Scale = new Vector3(new Vector2(dialog.GetPortraitScale()), 1);
        if (openDialog.Count == 0)
            EventBus.Dispatch(new EventFirstDialogShow());
        GetTopDialog()?.OnCovered(true);
        // Menus and bubbles go away, as when the player presses elsewhere.
        Launch.Stage.Pointer.Select(null);
        onLoadedCallback?.Invoke(dialog);
        dialog.Show();
        if (dialog.isDestroyed)
            return;
        if (!isFullScreenDialog)
            SoundManager.Instance?.PlaySfx("Slot_Pop");
        openDialog.Add(dialog);
        if (dialogInLoading == dialog)
            dialogInLoading = null;
    }

    /// <summary>A dialog without a template counts as closed, so that whoever waits for its end goes on.</summary>
    static void GiveUp(BaseDialog dialog)
    {
        if (dialogInLoading == dialog)
            dialogInLoading = null;
        if (openDialog.Count == 0)
            Undim();
        AnnounceLastClose();
    }

    /// <summary>Closes a dialog, open or still on its way; one that is gone already is ignored.</summary>
    public static void CloseDialog(BaseDialog dialog)
    {
        if (dialog.isDestroyed)
            return;
        openDialog.Remove(dialog);
        if (dialogInLoading == dialog)
            dialogInLoading = null;
        // Before the dialog's end, which may ask for the next one.
        if (openDialog.Count == 0)
            Undim();
        else if (dialog.gameObject?.Index > openDialog[^1].transform.Index)
            DimBelow(openDialog[^1], DimLayer.FadeTime);
        dialog.Destroy();
        OnDialogGone();
    }

    static void OnDialogGone()
    {
        GetTopDialog()?.OnCovered(false);
        AnnounceLastClose();
        EventBus.Dispatch(new EventDialogClose());
    }

    public static void CloseDialog<T>() where T : BaseDialog
    {
        if (GetDialog(typeof(T)) is { } dialog)
            CloseDialog(dialog);
    }

    /// <summary>Drops all dialogs. Their close actions run.</summary>
    /// <param name="announce">The game goes on, so the queue and a paused machine must hear of it.</param>
    public static void CloseAllDialog(bool announce = false)
    {
        dialogInLoading?.Destroy();
        dialogInLoading = null;
        var dialogs = openDialog.ToArray();
        openDialog.Clear();
        Undim();
        foreach (var dialog in dialogs)
            dialog.Destroy();
        if (announce)
            OnDialogGone();
    }

    /// <summary>Closes what belongs to a scene that is being left.</summary>
    public static void CloseSceneDialogs()
    {
        foreach (var dialog in openDialog.Append(dialogInLoading).ToArray())
        {
            if (dialog is { OutlivesScene: false })
                CloseDialog(dialog);
        }
    }

    static void AnnounceLastClose()
    {
        if (!IsBusy)
            EventBus.Dispatch(new EventLastDialogClose());
    }

    public static bool HasDialog(Type type) => GetDialog(type) != null;

    public static bool HasDialog(Type type, string address) =>
        openDialog.Exists(dialog => dialog.GetType() == type && dialog.address == address);

    /// <summary>The lowest open dialog of exactly this type.</summary>
    public static BaseDialog? GetDialog(Type type) => openDialog.Find(dialog => dialog.GetType() == type);

    public static BaseDialog? GetTopDialog() => openDialog.Count > 0 ? openDialog[^1] : null;

    public static int GetDialogCount() => openDialog.Count;

    /// <summary>Puts the layer right below a dialog. What it has darkened before gets bright again.</summary>
    static void DimBelow(BaseDialog dialog, float time)
    {
        Undim();
        FadeShade(time);
        alphaLayer.Node.SetAsLastSibling();
        alphaLayer.Node.Index = dialog.transform.Index;
        alphaLayer.Node.Active = true;
        DimLayer.Fade(alphaLayer, DimAlpha, time);
    }

    static void FadeShade(float time)
    {
        if (shade is not { Gone: false })
            return;
        Launch.Stage.Tweens.Stop(shade);
        DimLayer.Fade(shade, 0, time).OnEnd(shade.Node.Destroy);
    }

    /// <summary>
    /// Without an open dialog the layer can't be seen, but covers the scene while one is on its way: the second press of a
    /// double click must not ask for it again.
    /// </summary>
    static void Undim()
    {
        shade = DimLayer.LeaveShade(alphaLayer) ?? shade;
        Launch.Stage.Tweens.Stop(alphaLayer);
        alphaLayer.Alpha = 0;
        alphaLayer.Node.Active = dialogInLoading != null;
    }
}

using Parlune.Engine;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>The open dialogs of the machine: a gray mask lies under the topmost one.</summary>
public class SlotDialogUtil
{
    static SlotDialogUtil? _instance;

    readonly List<Node> dialogStack = [];
    ISlotResourceProvider? resourceProvider;
    Node? container;
    Node? grayMask;

    public static SlotDialogUtil Instance => _instance ??= new SlotDialogUtil();

    public void BindingContext(ISlotLogicContext context)
    {
        resourceProvider = context.ResourceProvider;
        container = context.DialogCanvas;
        grayMask = container?.Find("GrayMask");
        dialogStack.Clear();
    }

    /// <summary>Opens the dialog at an address; null when the machine has no such template.</summary>
    public T? ShowDialog<T>(string address) where T : SlotDialog
    {
        if (GetDialog(address) is not { } node)
            return null;
        var dialog = (T)Activator.CreateInstance(typeof(T), node)!;
        ShowDialog(node);
        return dialog;
    }

    public void ShowDialog(Node dialog)
    {
        if (container == null)
            return;
        dialog.SetParent(container, keepWorld: false);
        dialog.Position = default;
        dialogStack.Add(dialog);
        LiftTop();
    }

    /// <summary>A fresh copy that is not shown yet.</summary>
    public Node? GetDialog(string address) => resourceProvider?.GetSlotPrefab(address);

    public void CloseDialog(Node dialog)
    {
        if (!dialogStack.Remove(dialog))
            return;
        dialog.Destroy();
        LiftTop();
    }

    public void CloseAllDialog()
    {
        for (int i = dialogStack.Count - 1; i >= 0; i--)
            dialogStack[i].Destroy();
        dialogStack.Clear();
        LiftTop();
    }

    public void SetGrayMaskState(bool isActive, int grayValue)
    {
        if (grayMask == null)
            return;
        grayMask.Active = isActive;
        if (grayMask.Get<Picture>() is { } image)
            image.Color = new SKColorF(0, 0, 0, grayValue / 255f);
    }

    public void OnDestroy()
    {
        CloseAllDialog();
        resourceProvider = null;
        container = grayMask = null;
    }

    void LiftTop()
    {
        if (grayMask != null)
        {
            grayMask.Active = dialogStack.Count > 0;
            grayMask.Index = int.MaxValue;
        }
        if (dialogStack.Count > 0)
            dialogStack[^1].Index = int.MaxValue;
    }
}

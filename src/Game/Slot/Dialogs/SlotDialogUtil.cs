/*
 * Keeps the open dialogs in dialogStack, the newest last, as children of one container.
 * BindingContext must come first: before it GetDialog returns null and ShowDialog shows nothing.
 * Each opening or closing runs LiftTop, which moves the mask and then the newest dialog to the end
 * of the container's children. OnDestroy closes everything and drops the context.
 */
using Parlune.Engine;
using Parlune.Shell;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>The open dialogs of the machine: a gray mask lies under the topmost one.</summary>
public class SlotDialogUtil
{
    static SlotDialogUtil? _instance;

    readonly List<Node> dialogStack = [];
    ISlotLogicContext? boundContext;
    ISlotResourceProvider? resourceProvider;
    Node? container;
    Picture? grayMask;
    float grayAlpha;

    public static SlotDialogUtil Instance => _instance ??= new SlotDialogUtil();

    /// <summary>What a dialog measures its prize by.</summary>
    public long TotalBet => boundContext?.MachineState.Bet.TotalBet ?? 0;

    public void BindingContext(ISlotLogicContext context)
    {
        boundContext = context;
        resourceProvider = context.ResourceProvider;
        container = context.DialogCanvas;
        grayMask = container?.Find<Picture>("GrayMask");
        // Read before any fade, because DimBelow sets the mask's alpha to 0 and needs this value
        // to fade back to.
        grayAlpha = grayMask?.Alpha ?? 0;
        dialogStack.Clear();
    }

    /// <summary>Opens the dialog at an address; null when the machine has no such template.</summary>
    public T? ShowDialog<T>(string address) where T : SlotDialog
    {
        if (GetDialog(address) is not { } node)
            return null;
        // T needs a public constructor that takes just a Node; it is looked up at run time, so the
        // compiler doesn't notice when it is missing.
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
        // A second call for the same dialog finds nothing to remove and ends here.
        if (!dialogStack.Remove(dialog))
            return;
        LiftTop();
        // LiftTop has just put the mask and the next dialog last; the closed one goes above them
        // again so that it fades away in front.
        dialog.SetAsLastSibling();
        dialog.FadeAway();
    }

    public void CloseAllDialog()
    {
        for (int i = dialogStack.Count - 1; i >= 0; i--)
            dialogStack[i].Destroy();
        dialogStack.Clear();
        if (grayMask != null)
            grayMask.Node.Active = false;
    }

    public void SetGrayMaskState(bool isActive, int grayValue)
    {
        if (grayMask == null)
            return;
        // A fade still running would overwrite the alpha set below. The value is kept in
        // grayAlpha, so later fades end there too: 128 gives 128 / 255, about 0.5.
        Launch.Stage.Tweens.Stop(grayMask);
        grayMask.Node.Active = isActive;
        grayAlpha = grayValue / 255f;
        grayMask.Color = new SKColorF(0, 0, 0, grayAlpha);
    }

    public void OnDestroy()
    {
        CloseAllDialog();
        boundContext = null;
        resourceProvider = null;
        container = null;
        grayMask = null;
    }

    void LiftTop()
    {
        var top = dialogStack.LastOrDefault();
        // The mask has to move to the end before the dialog does, or it would cover it.
        if (grayMask != null)
            DimBelow(top, grayMask);
        top?.SetAsLastSibling();
    }

    void DimBelow(Node? dialog, Picture mask)
    {
        // With the mask at index 3 and the top dialog at 4 the shade stays as it is. A newly
        // opened dialog arrives at 5, behind the former top one, so the mask starts again from 0.
        bool isThere = mask.Node.Active && dialog?.Index == mask.Node.Index + 1;
        if (!isThere)
        {
            DimLayer.LeaveShade(mask);
            Launch.Stage.Tweens.Stop(mask);
            mask.Alpha = 0;
            DimLayer.Fade(mask, grayAlpha, DimLayer.FadeTime);
        }
        mask.Node.Active = dialog != null;
        mask.Node.SetAsLastSibling();
    }
}

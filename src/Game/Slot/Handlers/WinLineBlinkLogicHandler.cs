namespace Hotfix.Slot;

/// <summary>Lets all win lines blink while the flow goes on; later steps may wait for the blocker.</summary>
public class WinLineBlinkLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override bool HasLogicToHandle(ProcessType processType) =>
        context.ActivePanelView.PanelState.HasWinLine();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        bool blocks = BlinkBlocks;
        if (blocks)
            context.AddBlocker(ProcessBlockType.TYPE_WIN_LINE_ANIMATION);
        context.ActivePanelView.AnimationPlayController.PlayAllWinLineAnimation(() =>
        {
            if (blocks)
                context.RemoveBlocker(ProcessBlockType.TYPE_WIN_LINE_ANIMATION);
        });
        continuation(null);
    }

    /// <summary>Later steps may wait until the lines have blinked.</summary>
    protected virtual bool BlinkBlocks => true;
}

namespace Hotfix.Slot;

/// <summary>Holds the flow while the show of a big win plays.</summary>
public class ShowWinEffectLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const int FirstBigWinLevel = 5;
    const float DelayBeforeEffect = .5f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (GetWinInfo() is not { winLevel: >= FirstBigWinLevel } winInfo)
            continuation(null);
        else
            context.DelayCall(DelayBeforeEffect, () => ShowWinEffect(winInfo, () => continuation(null), isAfterNeedQuiet: false));
    }

    protected WinInfo? GetWinInfo() => MachineState.WinChips.TotalWinInfo;
}

/// <summary>Lets all win lines blink while the flow goes on; later steps may wait for the blocker.</summary>
public class WinLineBlinkLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override bool HasLogicToHandle(ProcessType processType) =>
        context.ActivePanelView?.PanelState.HasWinLine() ?? false;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (context.ActivePanelView?.AnimationPlayController is { } player && HasLogicToHandle(processType))
        {
            bool blocks = BlinkBlocks;
            if (blocks)
                context.AddBlocker(ProcessBlockType.TYPE_WIN_LINE_ANIMATION);
            player.PlayAllWinLineAnimation(() =>
            {
                if (blocks)
                    context.RemoveBlocker(ProcessBlockType.TYPE_WIN_LINE_ANIMATION);
            });
        }
        continuation(null);
    }

    /// <summary>Later steps may wait until the lines have blinked.</summary>
    protected virtual bool BlinkBlocks => true;
}

/// <summary>Counts the win label up while the flow goes on.</summary>
public class PanelWinLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override bool HasLogicToHandle(ProcessType processType) => MachineState.WinChips.PanelWinChips > 0;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        AddWinChipsToSpinUiView(MachineState.WinChips.PanelWinChips, withAudio: true, withAutoAni: true);
        context.DelayCall(
            context.SpinUiView!.GetNumAnimationEndTime(),
            () => context.RemoveBlocker(ProcessBlockType.TYPE_WIN_NUM_ANIMATION));
        continuation(null);
    }
}

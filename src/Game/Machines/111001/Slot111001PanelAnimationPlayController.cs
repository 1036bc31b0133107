using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Three and more rapid hits blink too, in front of the lines.</summary>
public class Slot111001PanelAnimationPlayController(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    Routine? delayCall;

    List<Coordinate>? RapidHits =>
        ((Slot111001SpecialGameState)context.MachineState.SpecialGame).jackpotPositions is { Count: > 2 } cells ? cells : null;

    public override void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        base.PlayAllWinLineAnimation(onPlayEnd);
        if (RapidHits is { } cells)
            BlinkRapidHits(cells, null);
    }

    public override void PlayWinLineOneByOne()
    {
        if (RapidHits is not { } cells)
        {
            panelView.PlayWheelEffects("Normal");
            base.PlayWinLineOneByOne();
            return;
        }
        BlinkRapidHits(cells, () =>
        {
            repeatActionStopped = false;
            if (panelView.PanelState.GetWinLineCount() > 0)
                BlinkWinLineByIndex(0, OnBlinkOneLineEnd);
            else
                PlayWinLineOneByOne();
        });
    }

    protected override void OnBlinkOneLineEnd(int lineIndex)
    {
        if (repeatActionStopped)
            return;
        if (lineIndex + 1 >= panelView.PanelState.GetWinLineCount())
            PlayWinLineOneByOne();
        else
            BlinkWinLineByIndex(lineIndex + 1, OnBlinkOneLineEnd);
    }

    void BlinkRapidHits(List<Coordinate> cells, Action? onEnd)
    {
        foreach (var cell in cells)
            PlayBlinkSymbolAnimation(cell.col, cell.row);
        panelView.Dim(true);
        panelView.PlayWheelEffects("Win");
        panelView.ResetSymbolContainerDoneActionTag();
        delayCall = context.DelayCall(panelView.PanelState.GetWinLineBlinkDuration(), () =>
        {
            delayCall = null;
            foreach (var cell in cells)
                StopBlinkSymbolAnimation(cell.col, cell.row);
            panelView.ResetSymbolContainerDoneActionTag();
            onEnd?.Invoke();
        });
    }

    public override void PlayScatterAnimation(Action? onPlayEnd)
    {
        base.PlayScatterAnimation(onPlayEnd);
        panelView.PlayWheelEffects("Win");
    }

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        context.CancelDelayCall(delayCall);
        delayCall = null;
    }
}

/*
 * Lets the flow pass at once unless the total win is big enough; then it waits half a second and
 * continues when ShowWinEffect calls back.
 */
namespace Hotfix.Slot;

/// <summary>Holds the flow during the big-win celebration.</summary>
public class ShowWinEffectLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const int FirstBigWinLevel = 5;
    const float DelayBeforeEffect = .5f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // A missing win info fails this pattern too. Level 4 passes straight through, level 5
        // celebrates.
        if (GetWinInfo() is not { winLevel: >= FirstBigWinLevel } winInfo)
            continuation(null);
        else
            context.DelayCall(DelayBeforeEffect, () => ShowWinEffect(winInfo, () => continuation(null), isAfterNeedQuiet: false));
    }

    protected WinInfo? GetWinInfo() => MachineState.WinChips.TotalWinInfo;
}

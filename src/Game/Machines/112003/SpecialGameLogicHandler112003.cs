/*
 * Handles what the stopped reels have won besides their lines: wilds for the pot and, in free
 * spins, link symbols. The pot's rise is only scheduled, so it can overlap with the link symbols,
 * which are paid strictly one by one; the continuation runs after the last of them. The timing
 * rests on calFuTime, which ReelAnimationLogicHandler112003 sets as the last reel with a wild
 * stops.
 */
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>Raises the pot when the charms have arrived, and pays the link symbols of a free spin one after the other.</summary>
public class SpecialGameLogicHandler112003(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const float CountTime = .5f;

    SpecialGameState112003 Special => MachineState.Special();

    public override bool HasLogicToHandle(ProcessType processType) => Special.HasSpecialGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (Special.NeedCollectWild())
            CollectWild();

        // False sorts before true, so the GRAND symbols come first, and the rest keep their order
        // because OrderBy is stable. Without a list the queue is empty and the continuation runs
        // at once.
        var links = new Queue<LinkItemInfo>(Special.newLinkInfos?.OrderBy(item => item.symbolId != HighSymbolType.GRAND).ToList() ?? []);
        if (links.Any(item => item.symbolId == HighSymbolType.GRAND))
            MachineState.Jackpot.LockJackpot(true);
        PlayCollectLinkAnimation(links, () => continuation(null));
    }

    /// <summary>The flow goes on meanwhile; picks and the choice wait for the blocker.</summary>
    void CollectWild()
    {
        float flown = (float)(Launch.Stage.Clock.Time - Special.calFuTime);
        // Waits only for the rest of the flight: of 1 second with .4 gone, .6 remain. If the time
        // is already over, the wait is 0 and not negative.
        context.DelayCall(Math.Max(0, MachineState.Seconds("wildFlyTime") - flown), UpdateTitle);
    }

    void UpdateTitle()
    {
        // Both levels are read before the shown one is overwritten below; the animation and the
        // log need the old value.
        var (shown, level) = (Special.restoreCollectLevel, Special.collectLevel);
        if (!Special.isOpening)
        {
            // Levels count from 0 and the animation names from 1, so a rise from 0 to 2 plays
            // Status1_3. A fall plays NormalWin1, and an unchanged level plays nothing.
            if (shown != level)
                context.Title().PlayPot(shown < level ? $"Status{shown + 1}_{level + 1}" : "NormalWin1");
            Log.LogSlotEvent("penCoinsChange", new() { ["restoreCollectLevel"] = shown, ["collectLevel"] = level });
        }
        // Also done while the pot is opening, so that the next spin compares with the right level.
        Special.restoreCollectLevel = level;
        context.RemoveBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);
    }

    void PlayCollectLinkAnimation(Queue<LinkItemInfo> links, Action end)
    {
        if (!links.TryDequeue(out var item))
        {
            end();
            return;
        }
        PlaySound("base_collect_star");
        context.ActivePanelView.GetSymbolContainerView(item.col, item.row).PlayAnimation("Appear", visibleOutside: true);
        context.Fly(ValueFlight, item, context.Title().FreeSpinWin, MachineState.Seconds("freeLinkFlyTime"),
            () => Pay(item, () => PlayCollectLinkAnimation(links, end)));
    }

    void Pay(LinkItemInfo item, Action next)
    {
        bool isGrand = item.symbolId == HighSymbolType.GRAND;
        var jackpot = item.jackpotWinInfo ?? Special.jackpotWinInfo;
        // A GRAND pays its jackpot, the symbol's own before the spin's, or 0 if neither is there;
        // other symbols pay their value at the total bet.
        long chips = isGrand ? jackpot?.winChips ?? 0 : item.Chips(MachineState.Bet.TotalBet);
        context.Title().UpdateFortuneBonusWin(chips, playAnimation: true);
        CollectPrize(chips, CountTime, large: isGrand);
        if (isGrand)
            EndDialog112003.ShowBonusEnd(context, jackpot, next);
        else
            context.DelayCall(MachineState.Seconds("lightningLinkWin"), next);
    }
}

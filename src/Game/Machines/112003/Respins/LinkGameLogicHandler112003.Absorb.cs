/*
 * Gives each newly landed respin symbol its turn, strictly one after the other: every step is
 * handed the next one as a callback, and an empty queue leads to CheckRespinAwardOrFinish. A
 * symbol that brings a respin first sends it to the counter, and then absorbs unless it is an
 * ADD_RESPIN. A symbol joins link.Processed only after its own absorbing, so it cannot take its
 * own value, but a later symbol can.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.HighSymbolType;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

// After a respin each new symbol has its turn: it adds its respin, and absorbs the values of the others.
public partial class LinkGameLogicHandler112003
{
    const float AddSpinTime = 1.4f;
    const float AbsorbLead = .1f;
    const float PauseAfterAbsorbing = 1;

    /// <summary>The next respin takes one off the count again.</summary>
    const float PauseAfterCounting = .6f;

    void ProcessLinkSymbol(Queue<LinkItemInfo> landed)
    {
        if (landed.TryDequeue(out var item))
            CheckAddReSpin(item, () => ProcessLinkSymbol(landed));
        else
            CheckRespinAwardOrFinish();
    }

    void CheckAddReSpin(LinkItemInfo item, Action next)
    {
        // An ADD_RESPIN flies to the counter whatever its addTimes says; other symbols need at
        // least 1.
        if (item.addTimes < 1 && item.symbolId != ADD_RESPIN)
        {
            PlayAbsorbChipsAnimation(item, next);
            return;
        }
        locked[item.col, item.row].PlayAnimation("AddSpin", visibleOutside: true);
        context.DelayCall(AddSpinTime, () =>
        {
            PlaySound("base_collect_star");
            locked[item.col, item.row].Transform.Find("CCNode/Slot_112003_FSaddspin1")?.Active = false;
            context.Fly(StarFlight, item, title.Spins, MachineState.Seconds("addRespinFlyTime"), () => OnRespinAdded(item, next));
        });
    }

    void OnRespinAdded(LinkItemInfo item, Action next)
    {
        title.AddRespin();
        PlaySound("bonus_respinChange");
        if (item.symbolId != ADD_RESPIN)
        {
            PlayAbsorbChipsAnimation(item, next);
            return;
        }
        // The cell becomes free again, and the symbol is not put into link.Processed here, so it
        // does not count towards a full board.
        locked.Unlock(item.col, item.row);
        context.DelayCall(PauseAfterCounting, next);
    }

    void PlayAbsorbChipsAnimation(LinkItemInfo taker, Action next)
    {
        float flyTime = MachineState.Seconds("absorbChipsFlyTime");
        var absorbed = link.AbsorbedBy(taker);
        long absorbWinChips = 0;
        foreach (var (index, item) in absorbed.Index())
        {
            // Each pass has its own sum, which the delayed flight keeps: values of 100, 200 and 50
            // make the taker show 100, 300 and 350. Reading absorbWinChips in the callback would
            // give 350 each time.
            long sum = absorbWinChips += item.Chips(TotalBet);
            // Each flight ends .1 seconds before the next begins.
            context.DelayCall(flyTime * index, () => PlayAbsorbChipsFlyAnimation(item, taker, sum, flyTime - AbsorbLead));
        }
        // A symbol that absorbs nothing, such as a bronze, still waits the one second.
        context.DelayCall(PauseAfterAbsorbing + flyTime * absorbed.Count, () =>
        {
            // Must come before UpdateJadeWin, whose figure is the sum over Processed.
            link.Processed.Add(taker);
            title.UpdateJadeWin();
            next();
        });
    }

    void PlayAbsorbChipsFlyAnimation(LinkItemInfo item, LinkItemInfo taker, long sum, float time)
    {
        var symbol = locked[taker.col, taker.row];
        PlaySound("star_top_up");
        locked[item.col, item.row].PlayAnimation("Give", visibleOutside: true);
        context.Fly(ValueFlight, item, symbol.Transform, time, () =>
        {
            symbol.UpdateSymbolExtraData(new SymbolExtraInfo112003(MachineState, sum));
            symbol.PlayAnimation("AbsorbChips", visibleOutside: true);
        });
    }
}

/*
 * Pays the held symbols after the last respin and brings the base game back.
 * PlayCollectChipAnimation walks through link.Processed, then come the jackpot, if there is one,
 * the end dialog, a request to the server and the gate, during which OnCheckRewardEnd clears the
 * board. Each step starts the next from a delay or callback, so a step that fails to do so stops
 * the round. All of them share curWinChips, the running total that the dialog shows.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

// After the last respin: the symbols are collected one by one, and the machine goes back to its reels.
public partial class LinkGameLogicHandler112003
{
    const float DialogCountTime = .5f;

    // The waits of the way back, one after the other.
    const float UntilBaseGame = 2;
    const float UntilWinEffect = 2.3f;

    long curWinChips;

    float CountTime => MachineState.Seconds("lightningLinkWin");

    void PlayLinkTogetherWinAnimation()
    {
        curWinChips = 0;
        // Sorts the list itself, since the collection goes through it by index; it must not change
        // until the last symbol is paid.
        link.Processed.Sort(LinkItemInfo.ByCell);
        foreach (var symbol in locked.All)
            symbol.View.PlayAnimation("CheckAllWin", visibleOutside: true);
        title.ShowCollectUI();
        context.DelayCall(MachineState.Seconds("starAllWinTime"), () => PlayCollectChipAnimation(0));
    }

    void PlayCollectChipAnimation(int index)
    {
        // Past the end this is null, which ends the chain; an empty list goes straight to the
        // jackpot.
        if (link.Processed.ElementAtOrDefault(index) is not { } item)
        {
            CollectJackpot();
            return;
        }
        locked[item.col, item.row].PlayAnimation("WinCollect", visibleOutside: true);
        PlaySound("collect_link_star");
        context.Fly(ValueFlight, item, title.Collected, MachineState.Seconds("starCollectFlyTime"), () =>
        {
            UpdateWinChips(item.Chips(TotalBet));
            title.PlayLinkWinAnimation(curWinChips);
            // The next flight waits as long as CollectPrize was given for counting up.
            context.DelayCall(CountTime, () => PlayCollectChipAnimation(index + 1));
        });
    }

    void CollectJackpot()
    {
        if (MachineState.Special().jackpotWinInfo is not { } jackpot)
        {
            CollectChipsEnd();
            return;
        }
        EndDialog112003.ShowBonusEnd(context, jackpot, () =>
        {
            UpdateWinChips(jackpot.winChips);
            // Shows the jackpot alone, while the dialog gets the total: after 300 from the
            // symbols, a jackpot of 5000 shows as 5000 here and as 5300 there.
            title.PlayLinkWinAnimation(jackpot.winChips);
            CollectChipsEnd();
        });
    }

    void UpdateWinChips(long chips)
    {
        curWinChips += chips;
        CollectPrize(chips, CountTime);
    }

    void CollectChipsEnd() => context.DelayCall(MachineState.Seconds("linkEndInterval"), () =>
    {
        FadeOutMusic();
        SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112003>("Slot_112003_LinkEnd")!
            .InitializeWith(curWinChips, freeCount: 0, DialogCountTime, () => context.GetSpinFromServer(BackToGame));
    });

    void BackToGame()
    {
        context.DelayCall(UntilBaseGame, OnCheckRewardEnd);
        // The callback is empty because the delay above, not the end of the gate, drives the next
        // step.
        context.Gate().Play(() => { });
    }

    void OnCheckRewardEnd()
    {
        locked.Clear();
        // Cleared together with the locked views: PrepareRespin adds symbols only for cells
        // without a lock, and entries left here would count in the next respins.
        link.Processed.Clear();
        ShowLinkLayer(false);
        RestoreTriggerGrid(panel);

        MachineState.Jackpot.LockJackpot(false);
        context.BackgroundView!.PlayBackgroundAnimation("LinkNormal");
        title.SetActive(false);
        context.Title().ShowBaseGame();
        context.DelayCall(UntilWinEffect, () => ShowBonusWinEffect(OnLinkHandleEnd, isAfterNeedQuiet: true));
    }
}

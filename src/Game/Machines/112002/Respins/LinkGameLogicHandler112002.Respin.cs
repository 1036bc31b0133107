/*
 * Takes a respin from its stopping reels to the next step. OnReelStop locks what has landed on one
 * reel; CheckRewardOrNext then looks at the whole result and goes on to the collection or, after a
 * pause, to the next respin. The link state already knows the full result, while pearls holds only
 * what has been shown, and the difference is what is new.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Pearldeep;

// One respin: new pearls lock as their reels stop; then come the counter and the jackpots.
public partial class LinkGameLogicHandler112002
{
    const int FullCount = 3;
    const float PauseAfterRespin = 1;
    const float JackpotCountTime = .7f;

    public void OnReelStop(int reelIndex)
    {
        // The list is made before locking, as LockPearl changes what pearls.Has answers. A lazy
        // query would find nothing new when it is counted below.
        var landed = linkGameState.Held.Where(pearl => pearl.Col == reelIndex && !pearls.Has(pearl.Col, pearl.Row)).ToList();
        foreach (var view in landed.Select(LockPearl))
            view.PlayAnimation("Appear", visibleOutside: true, () => view.PlayAnimation("Idle", visibleOutside: true));
        if (landed.Count > 0)
        {
            linkUiView.UpdateReSpinCount(linkGameState.LeftCount);
            PlaySound("LinkBonusScatterAppear");
        }
        // Reel 0 has no jackpot and ends here.
        if (Array.Find(jackpotReels, reel => reel.Index == reelIndex) is not { } jackpotReel)
            return;
        // Comes after the locking, because the frame goes round the first cell that is still
        // empty.
        jackpotReel.CheckAndShowDrumMode(pearls);
        if (jackpotReel.ShowJackpot())
            PlaySound("Jackpotact");
    }

    void CheckRewardOrNext()
    {
        pearls.LockFullReels();
        // A player who comes back with a count of 3 hasn't just refreshed it, so there is no
        // effect.
        if (!handleRestoreStateLogic && linkGameState.LeftCount == FullCount)
        {
            PlaySound("LinkBonusSpinRefresh");
            glow.Replay("Appear");
        }
        linkUiView.UpdateReSpinCount(linkGameState.LeftCount);
        if (linkGameState.IsLinkFinish)
            CheckJackpotWin(popupIndex: 0, ShowCheckReward);
        else
            context.DelayCall(PauseAfterRespin, CheckReSpinAwardOrFinish);
    }

    void CheckReSpinAwardOrFinish()
    {
        foreach (var pearl in pearls.All)
            pearl.View.PlayAnimation("Idle", visibleOutside: true);
        glow.Active = false;
        // Counts the coming respin as used: 3 left shows 2.
        linkUiView.UpdateReSpinCount(linkGameState.LeftCount - 1);
        CheckJackpotWin(popupIndex: 0, linkGameState.IsLinkAward ? ShowCheckReward : PlayNextRespin);
    }

    void PlayNextRespin()
    {
        OnLinkHandleEnd();
        PlaySound("LinkBonusSpinRemind");
    }

    /// <summary>Shows the jackpots of the last respin one after the other, from this one on.</summary>
    void CheckJackpotWin(int popupIndex, Action next)
    {
        // With two wins, indexes 0 and 1 open dialogs and index 2 calls next; a null list calls it
        // at once.
        if (linkGameState.jackpotWinInfos?.ElementAtOrDefault(popupIndex) is not { } won)
        {
            next();
            return;
        }
        var title = context.GetView<TitleJackpotView112002>()!;
        PlaySound("Jackpotend");
        title.PlayJackpotWin(won.jackpotLevel);
        var dialog = SlotDialogUtil.Instance.ShowDialog<BonusJackpotDialog112002>("Slot_112002_BonusJackpot")!;
        dialog.Initialize(won.jackpotLevel, won.winChips, () =>
        {
            title.PlayNormalAnim();
            AddWin(won.winChips, JackpotCountTime);
            CheckJackpotWin(popupIndex + 1, next);
        });
    }

    void AddWin(long chips, float countTime)
    {
        totalWinChips += chips;
        CollectPrize(chips, countTime);
    }
}

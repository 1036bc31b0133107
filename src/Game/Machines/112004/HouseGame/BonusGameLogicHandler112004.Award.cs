/*
 * Plays the end of the house game: AwardHandLogic pairs the locked houses with their rewards, has
 * them raised and hands them, grouped by type, to StartAward. That method reaches the next group
 * through the callback of LinkCollectTitleShow, and after the last one pays the total and opens
 * the end dialog. The answer to the dialog leads to a new spin from the server, the return to the
 * base game and at last the continuation in BonusHandCallBack. Much of the order rests on delays
 * alone, so the constants depend on one another.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

// The award: the frames become houses, the wolf blows them away type by type, and the player collects what they hid.
public partial class BonusGameLogicHandler112004
{
    // Seconds from the start of the award.
    const float RaiseDelay = .5f;
    const float RaiseGap = .3f;
    /// <summary>
    /// Leaves time to raise the frames one by one: a fifteenth would start at .5 + .3 * 15 = 5 s,
    /// just as the first group does.
    /// </summary>
    const float FirstGroupAt = 5;

    // Seconds from the start of a group of houses.
    const float BlowAt = 1.3f;
    const float WindAt = 2;
    /// <summary>
    /// Counted from the group's start like its neighbours, but used inside BlowAway, which runs at
    /// WindAt; hence the wait of 3 - 2 = 1 s there.
    /// </summary>
    const float JackpotAt = 3;
    const float CollectAt = 3.5f;

    const float JackpotPause = 1;
    const float SumCountTime = 2;
    const float CoinFlightTime = .6f;
    const float CoinGap = .08f;
    const float GroupGap = .3f;
    const float EndDialogDelay = 1;
    const float WolfRestDelay = 5;
    const float WinEffectDelay = 5;

    /// <summary>What the houses have paid so far.</summary>
    long cumGoldNum;

    sealed record Prize(HouseCell House, LinkRewardInfos112004 Reward);

    void AwardHandLogic()
    {
        context.Houses().Dark = true;
        context.SpinUiView.ShowSpinButton(false);
        PlayMusic(MusicType.Link);
        cumGoldNum = 0;
        // The join drops a house without a reward and a reward without a house. GroupBy keeps the
        // order of this sort, so the lowest type is blown away first.
        var prizes = context.Houses().Cells
            .Join(Bonus.linkArawInfos ?? [], house => (house.Col, house.Row), reward => (reward.col, reward.row),
                (house, reward) => new Prize(house, reward))
            .OrderBy(prize => (prize.House.Type, prize.House.Col, -prize.House.Row))
            .ToList();
        IconChangeHouse(prizes);
        // With no prizes StartAward runs without the wait, finds no group and goes straight to the
        // end dialog.
        context.DelayCall(prizes.Count > 0 ? FirstGroupAt : 0, () =>
        {
            context.Signs().ShowSum();
            StartAward([.. prizes.GroupBy(prize => prize.House.Type)], 0);
        });
    }

    void IconChangeHouse(List<Prize> prizes)
    {
        foreach (var (index, prize) in prizes.Index())
            context.DelayCall(RaiseDelay + RaiseGap * (index + 1), () => context.Houses().Raise(prize.House));
    }

    void StartAward(List<IGrouping<int, Prize>> groups, int id)
    {
        if (id == groups.Count)
        {
            // The houses' whole sum is paid here in one go; until now it was only counted up on
            // the sign.
            AddWin(cumGoldNum);
            context.DelayCall(EndDialogDelay, FreeSpinEndDialogShow);
            return;
        }
        var group = groups[id];
        bool jackpot = group.Any(prize => prize.Reward is { jackpotWinInfo: not null, winChips: not 0 });
        context.DelayCall(BlowAt, context.Wolf().Blow);
        context.DelayCall(WindAt, () =>
        {
            PlaySound($"respin_house{group.Key}");
            foreach (var prize in group)
                BlowAway(prize);
        });
        context.DelayCall(CollectAt, () =>
        {
            if (jackpot)
                PlaySound("respin_coin");
            // The next group waits until this one is counted: 3.5 + 2 + .3 = 5.8 s after its
            // start, or 6.8 s with a jackpot.
            context.DelayCall(jackpot ? JackpotPause : 0, () => LinkCollectTitleShow(group, () => StartAward(groups, id + 1)));
        });
    }

    void BlowAway(Prize prize)
    {
        var house = prize.House.Node;
        AnimationUtil.PlayAnimation(house, "Wind");
        if (prize.Reward.jackpotWinInfo is not { } jackpot)
        {
            house.Need<Label>("House/WinNumTxt").Text = HousesView.Amount(prize.Reward.winChips);
            return;
        }
        context.DelayCall(JackpotAt - WindAt, () =>
        {
            house.Need<Picture>("House/Slot_112004_jinbi_grand").Sprite = context.ResourceProvider.GetSpriteFromAtlas(
                "SlotFeatureAtlas_112004", $"Slot_112004_jinbi_{JackpotView112004.Names[jackpot.jackpotLevel]}");
            HousesView.BringToFront(prize.House);
            AnimationUtil.PlayAnimation(house, "Jackpot");
            context.Jackpots().ShowWon(jackpot.jackpotLevel);
        });
    }

    /// <summary>The group's prizes fly to the sign, which counts them up.</summary>
    void LinkCollectTitleShow(IEnumerable<Prize> group, Action callback)
    {
        PlaySound("scatter_win");
        var signs = context.Signs();
        // The loop raises the total at once while the coins leave later, so the old value is kept
        // for the count. With 500 before and prizes of 200 and 300, the sign runs from 500 to 1000
        // and the second coin leaves after .08 s.
        long before = cumGoldNum;
        foreach (var (index, prize) in group.Index())
        {
            cumGoldNum += prize.Reward.winChips;
            context.DelayCall(index * CoinGap, () =>
                Flight.Play(context, "Slot_112004_FlyingCoin", prize.House.Node.WorldPosition, signs.SumPlace, CoinFlightTime));
        }
        signs.CountSum(before, cumGoldNum, SumCountTime, () => context.DelayCall(GroupGap, callback));
    }

    void FreeSpinEndDialogShow()
    {
        context.DelayCall(WolfRestDelay, context.Wolf().TitleLangAnimPlay);
        context.ShowDialog<FreeSpinEndDialog112004>(FreeSpinEndDialog112004.Address)
            .FreeSpinEndInitializeWith(cumGoldNum + MachineState.StepSpin.TotalWinChips, ShowFreeSpinEnd);
    }

    void ShowFreeSpinEnd()
    {
        ShowClosingButton();
        PlaySound("free_housewind");
        // The houses stay on the reels until the answer is here, because ReturnToBaseGame needs
        // the new result.
        context.GetSpinFromServer(() =>
        {
            ReturnToBaseGame();
            // The pigs dance through the wait.
            CutScene.Play(context, "Slot_112004_Dance", () => { });
            context.DelayCall(WinEffectDelay, () => ShowBonusWinEffect(EndHouseGame));
        });
    }

    void ReturnToBaseGame()
    {
        var panel = context.ActivePanelView;
        panel.PanelState.SetReelSymbolSeqConfig(PanelState.NormalStrips);
        MachineState.Jackpot.LockJackpot(false);
        // Takes the first trigger panel; with a null or empty list the symbols on the reels are
        // left as they are.
        if (MachineState.StepSpin.stepSpinInfo?.triggerSymbolPanels is [var trigger, ..])
        {
            panel.UpdateSymbolSequence(trigger.Panel);
            panel.AnimationPlayController.StopAllBlinkAnimation();
        }
        context.Houses().Dark = false;
        // The list of cells outlives the game: houses left in it would be joined with the rewards
        // of the next one.
        context.Houses().Clear();
        context.Jackpots().ClearWon();
        context.Signs().ShowLogo();
        context.ShowLook(houseGame: false);
    }

    void EndHouseGame()
    {
        FadeOutMusic();
        // The continuation has been held since the last HandleLogic, so the bonus step ends only
        // here.
        BonusHandCallBack!(null);
    }
}

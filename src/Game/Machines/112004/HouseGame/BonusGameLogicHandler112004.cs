/*
 * Takes the houses that a spin brought through LockAllScatterPosToHouse and FiltrateHouseType to
 * UpdateBonusinfoTime, which either calls the stored continuation or starts the award. A returning
 * player enters by HandleRestoreStateLogic, and BackLineLogicHandler sends the saved houses down
 * the same path. The number on the sign is shared state too: compared with LeftCount, it tells
 * whether spins were added.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>After each spin of the house game: builds its houses, pays its coins and counts it off.</summary>
public partial class BonusGameLogicHandler112004(ISlotLogicContext context) : BonusGameLogicHandler(context)
{
    const float PassGap = 1;
    const float ExtraSpinsDelay = 2.5f;
    /// <summary>
    /// Counted from the same moment as ExtraSpinsDelay, so the raised counter has 4 - 2.5 = 1.5 s
    /// to play before it is put to rest.
    /// </summary>
    const float PassesAfterExtraSpins = 4;
    const float HandOverDelay = .5f;
    const float RebuildDelay = .5f;
    const float WinCountTime = 1;

    Action<IProcessArgs?>? BonusHandCallBack;

    BonusGameState112004 Bonus => MachineState.Bonus();

    /// <summary>
    /// Stays true until the saved houses stand. Meanwhile AddLockLinkSymbol accepts a better house
    /// on a cell where no lesser one is found.
    /// </summary>
    bool IsRebuilding => Bonus.currentLockHouseInfo != null;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        BonusHandCallBack = continuation;
        // The rebuild goes on to UpdateBonusinfoTime by itself and needs only the continuation
        // from here; going further would count the spin off twice.
        if (IsRebuilding)
            return;
        if (Bonus.changeHousesInfos is { } houses)
            LockAllScatterPosToHouse(houses, UpdateBonusinfoTime);
        else
            UpdateBonusinfoTime();
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        MachineState.Jackpot.LockJackpot(true);
        context.ShowLook(houseGame: true);
        context.SpinUiView.ShowSpinButton(false);
        context.Wolf().isBonus = true;
        // With no spin played yet the opening dialog comes again, and the rebuild waits for its
        // answer. EnterRoomLogicHandler112004 resumes only with linkBonusInfo set, so it is not
        // null here.
        if (Bonus.LeftCount == Bonus.linkBonusInfo!.totalCount)
        {
            context.Wolf().SpringUp();
            context.ShowDialog<FreeGameBeginDialog112004>(FreeGameBeginDialog112004.Address)
                .FreeGameInitializeWith(Bonus.LeftCount, BackLineLogicHandler);
        }
        else
        {
            context.Wolf().Watch();
            BackLineLogicHandler();
        }
    }

    /// <summary>Rebuilds the houses of a player who has come back.</summary>
    void BackLineLogicHandler()
    {
        PlayMusic(MusicType.Free);
        var signs = context.Signs();
        // Set to LeftCount before the building starts, so that the spins still left are not taken
        // for extra ones.
        signs.Spins = Bonus.LeftCount;
        if (Bonus.LeftCount > 0)
            signs.ShowCounter();
        else
            signs.ShowSum();
        context.DelayCall(RebuildDelay, () => LockAllScatterPosToHouse(Bonus.currentLockHouseInfo!, () =>
        {
            // Has to be cleared before the next HandleLogic, which would otherwise return early
            // and never continue the game.
            Bonus.currentLockHouseInfo = null;
            UpdateBonusinfoTime();
        }));
    }

    /// <summary>Builds in passes, one for each type of house, after any extra spins have been shown.</summary>
    void LockAllScatterPosToHouse(List<ChangeHouses112004> houseInfo, Action callBack)
    {
        // Types rise from pass to pass because a house grows from the one of type - 1 on its cell,
        // which must stand first. Types outside 1 to 4 are dropped.
        var passes = houseInfo
            .Where(house => house.type is >= ChangeHouses112004.Straw and <= ChangeHouses112004.Coins)
            .GroupBy(house => house.type)
            .OrderBy(pass => pass.Key)
            .ToList();
        // The sign was counted down before the spin, so a higher LeftCount means added spins: with
        // 4 on the sign and 7 left, RaiseSpins shows +3.
        bool extraSpins = context.Signs().Spins < Bonus.LeftCount;
        if (extraSpins)
            ShowExtraSpins(houseInfo);
        context.DelayCall(extraSpins ? PassesAfterExtraSpins : PassGap, () =>
        {
            if (extraSpins)
            {
                context.Signs().RestCounter();
                context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
            }
            foreach (var (index, pass) in passes.Index())
                context.DelayCall(index * PassGap, () => FiltrateHouseType(pass));
            // Three passes start at 0, 1 and 2 s and the callback comes at 3 s. With no pass it
            // still comes after 1 s.
            context.DelayCall(Math.Max(1, passes.Count) * PassGap, callBack);
        });
    }

    void ShowExtraSpins(List<ChangeHouses112004> scatters)
    {
        AudioUtil.Instance.PlayAudioFx("Slot_112004_Free_Ring");
        var panel = context.ActivePanelView;
        panel.Dim(true);
        foreach (var scatter in scatters)
        {
            var cell = panel.GetSymbolContainerView(scatter.col, scatter.row);
            cell.PlayAnimation("Win", visibleOutside: true);
            panel.ReelViews[scatter.col].UpdateContainerWinSortingOrder(cell, true, panel.PanelState.GetFixedWinBaseOrderValue(cell));
        }
        context.DelayCall(ExtraSpinsDelay, () =>
        {
            PlaySound("extrafree");
            context.Signs().RaiseSpins(Bonus.LeftCount);
        });
    }

    /// <summary>Pays and builds all houses of one type.</summary>
    void FiltrateHouseType(IGrouping<int, ChangeHouses112004> pass)
    {
        bool paid = false;
        bool built = false;
        foreach (var house in pass)
        {
            if (house.winChips != 0)
            {
                context.Houses().AddScatterWinCoin(house.col, house.row, house.winChips);
                AddWin(house.winChips);
                paid = true;
            }
            // The |= operator calls AddLockLinkSymbol for each house, where || would stop building
            // after the first success. Type Coins gives false, so its pass has no lock sound.
            built |= context.Houses().AddLockLinkSymbol(house.col, house.row, house.type, IsRebuilding);
        }
        if (paid)
            PlaySound("scatter_coin");
        if (built)
            PlaySound($"respin_lock{pass.Key}");
    }

    /// <summary>Counts off the spin that starts next; with none left, the award begins.</summary>
    void UpdateBonusinfoTime()
    {
        // The continuation is not called here, but at the end of the award in EndHouseGame.
        if (Bonus.LeftCount == 0)
        {
            AwardHandLogic();
            return;
        }
        // With 3 left the sign already shows 2 while the next spin runs.
        context.Signs().Spins = Bonus.LeftCount - 1;
        context.DelayCall(HandOverDelay, () => BonusHandCallBack!(null));
    }

    void AddWin(long chips) => CollectPrize(chips, WinCountTime, large: true);
}

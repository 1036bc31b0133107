namespace Hotfix.Slot;

/// <summary>The bet of the next spin: the player's own, or that of a running feature.</summary>
public class BetState : SemiState
{
    readonly List<int> winLevelRange;
    List<long> betList;
    List<long>? enterRoomUnlockTotalBetList;

    public BetState(MachineState state) : base(state)
    {
        var provider = state.Context.ServiceProvider;
        winLevelRange = provider.GetWinLevelRange() ?? [];
        betList = provider.GetAvailableBetList(state.Context.SubjectId);
    }

    /// <summary>The place of the player's own bet in the list of bets.</summary>
    public int BetLevel { get; set; }
    public long TotalBet { get; set; }

    /// <summary>The next spin is free.</summary>
    public bool NextSpinNotCostBet { get; set; }

    /// <summary>The least bets that unlock the jackpot levels, ascending.</summary>
    public List<long> UnlockTotalBetList { get; private set; } = [];

    public void InitializeBetList(List<long> inBetList) => betList = inBetList;

    /// <summary>Adds bets that the player has unlocked. Those that the machine offered before stay.</summary>
    public void UpdateBetList(List<long> inNewBetList)
    {
        long chosen = betList[BetLevel];
        betList = [.. betList.Union(inNewBetList).Order()];
        BetLevel = betList.IndexOf(chosen);
    }

    public bool IsMaxBet() => TotalBet == betList[^1];

    public bool IsMinBet() => BetLevel == 0;

    public bool MoreThanOneBet() => betList.Count > 1;

    public bool IsBetEnough() => machineState.Context.ServiceProvider.IsBetEnough(TotalBet);

    public int GetBetLevelByTotalBet(long inTotalBet)
    {
        int level = betList.FindLastIndex(bet => bet <= inTotalBet);
        return level < 0 ? BetLevel : level;
    }

    /// <summary>Begins with the bet of the last visit; false when a feature goes on with a bet of its own.</summary>
    public bool InitRecommendBet()
    {
        BetLevel = machineState.Context.ServiceProvider.GetRecommendBetLevel();
        if (TotalBet != 0)
            return false;
        TotalBet = betList[BetLevel];
        return true;
    }

    public bool SetBetLevel(int inBetLevel)
    {
        if (inBetLevel >= betList.Count || betList[inBetLevel] == TotalBet)
            return false;
        BetLevel = inBetLevel;
        TotalBet = betList[inBetLevel];
        machineState.Context.ServiceProvider.StoreRecommendBetLevel(TotalBet);
        return true;
    }

    /// <summary>Steps through the bets, wrapping round at both ends.</summary>
    public bool ChangeBetLevel(int deltaLevel) => SetBetLevel((deltaLevel + betList.Count + BetLevel) % betList.Count);

    public bool UseMaxBet() => SetBetLevel(betList.Count - 1);

    /// <summary>Goes back to the player's own bet.</summary>
    public bool RestoreTotalBet()
    {
        if (TotalBet == betList[BetLevel])
            return false;
        TotalBet = betList[BetLevel];
        return true;
    }

    /// <summary>The highest jackpot level that the bet unlocks, -1 for none.</summary>
    public int GetFeatureUnlockLevel() => UnlockTotalBetList.FindLastIndex(least => least <= TotalBet);

    /// <summary>The bet is too low for a jackpot level, counted from 0. One that has no limit can't be won.</summary>
    public bool IsJackpotLocked(int level) => level >= UnlockTotalBetList.Count || TotalBet < UnlockTotalBetList[level];

    /// <summary>How big a win is for the bet; see <see cref="WinLevel"/>.</summary>
    public int GetWinLevel(long chips)
    {
        float ratio = (float)chips / TotalBet;
        if (!(ratio > 0))
            return WinLevel.UNDEFINED;
        int level = winLevelRange.FindIndex(limit => ratio < limit);
        return level < 0 ? winLevelRange.Count : level;
    }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.stepSpinInfo is { } stepSpin)
            TotalBet = stepSpin.totalBet;
        else if (roomEnterInfo.freeSpinInfo is { } freeSpin)
            TotalBet = freeSpin.totalBet;

        // A running feature keeps its own unlock limits; the room's apply once it is over.
        enterRoomUnlockTotalBetList = roomEnterInfo.unlockTotalBetList;
        var ofFeature = roomEnterInfo.stepSpinInfo != null
            ? roomEnterInfo.stepSpinInfo.unlockTotalBetList
            : roomEnterInfo.freeSpinInfo?.unlockTotalBetList;
        if (ofFeature != null)
            UnlockTotalBetList = ofFeature;
        else
            UseRoomUnlockList();
        NextSpinNotCostBet = roomEnterInfo.nextNotCost;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        // The spin that wins free spins was paid with the player's own bet.
        if (spinResult.freeSpinInfo is { } freeSpin && freeSpin.status != FreeStatusType.TYPE_TRIGGER)
            TotalBet = freeSpin.totalBet;
        if (spinResult.linkBonusInfo is { } linkBonus)
            TotalBet = linkBonus.totalBet;
        NextSpinNotCostBet = spinResult.nextNotCost;
    }

    public override void UpdateStateOnRoundEnd()
    {
        if (!machineState.FreeSpin.NextIsFreeSpin)
            RestoreTotalBet();
    }

    /// <summary>Takes the room's unlock limits once no feature is left; true when they changed.</summary>
    public virtual bool UpdateUnlockTotalBetList() => !NextSpinNotCostBet && UseRoomUnlockList();

    bool UseRoomUnlockList()
    {
        if (enterRoomUnlockTotalBetList == null)
            return false;
        UnlockTotalBetList = enterRoomUnlockTotalBetList;
        enterRoomUnlockTotalBetList = null;
        return true;
    }
}

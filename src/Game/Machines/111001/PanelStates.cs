namespace Hotfix.Slot;

/// <summary>The big reels. Rapid hits count as a win of their own.</summary>
public class Slot111001PanelState(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    static readonly List<int> selectSymbolIdsBase = [1000, 1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1009];
    static readonly List<int> selectSymbolNumProb = [3, 3, 3, 3, 2, 2, 2, 2, 2, 2];
    static readonly List<int> selectSymbolNumProbForFree = [3, 3, 3, 3, 1, 1, 1, 1, 1, 1];
    static readonly List<int> selectSymbolNumProbForSuperBonus = [3, 3, 3, 3, 0, 0, 0, 0, 0, 0];

    public List<Coordinate>? jackpotPositions { get; private set; } = [];

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is Slot111001ExtraInfo extraInfo)
            jackpotPositions = extraInfo.jackpotPositions;
    }

    protected override PanelInfo? FindInfo(List<PanelInfo>? infos) => base.FindInfo(infos) ?? infos?.LastOrDefault();

    public override bool HasWinLine() => base.HasWinLine() || jackpotPositions is { Count: > 2 };

    /// <summary>The second and third gem sound stronger.</summary>
    public override string GetAppearSoundName(int symbolId, int reelIndex)
    {
        string sound = base.GetAppearSoundName(symbolId, reelIndex);
        return symbolId == SymbolId.SYMBOL_ID_SCATTER && accumulateAppearCount[0][reelIndex] is > 1 and var gems
            ? $"{sound}_{Math.Min(gems, 3)}"
            : sound;
    }

    /// <summary>The strips hold flags that stand for one and the same ordinary symbol.</summary>
    public override int GetSimulateFlagSymbol(int col)
    {
        if (specialSymbolId > 0)
            return specialSymbolId;
        var weights = !machineState.FreeSpin.isFreeSpin ? selectSymbolNumProb
            : machineState.BonusGame is Slot111001BonusGameState { IsInSuperBonusGame: true } ? selectSymbolNumProbForSuperBonus
            : selectSymbolNumProbForFree;
        return selectSymbolIdsBase[GameUtils.RandomSelect(weights, GameUtils.SumList(weights))];
    }
}

/// <summary>One of the two small machines; a result names only the one that spins.</summary>
public class Slot111001ClassicPanelState(MachineState state, int inPanelIndex) : ClassicPanelState(state, inPanelIndex)
{
    protected override PanelInfo? FindInfo(List<PanelInfo>? infos) => base.FindInfo(infos) ?? infos?.LastOrDefault();
}

/// <summary>The running win goes on through free spins and the super bonus.</summary>
public class Slot111001WinChipsState(MachineState state) : WinChipsState(state)
{
    public override void ResetCurrentWinChips()
    {
        var free = machineState.FreeSpin;
        if (machineState.BonusGame is not Slot111001BonusGameState { IsInSuperBonusGame: true } && !free.isFreeSpin && !free.IsTriggered)
            CurrentWinChips = 0;
    }
}

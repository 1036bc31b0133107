using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>The bubbles of the running spin, of the free spins, and of every total bet that the player has used.</summary>
public class SpecialGameState112007(MachineState state) : SpecialGameState(state)
{
    public Dictionary<string, PaoPaoInfo> wildBubbleInfoMap = [];
    public PaoPaoInfo? freeSpinWildBubbleInfo;
    public List<PaoPaoItem> advanceBubbleInfos = [];
    public List<PaoPaoItem> newBaseBubbles = [];
    public List<PaoPaoItem> newSpecialBubbles = [];
    public List<JackpotSymbolInfos> jackpotSymbolInfos = [];

    List<Coordinate> coords = [];

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.GetExtraInfo() is not ExtraInfo112007 extra)
            return;
        wildBubbleInfoMap = extra.wildBubbleInfoMap ?? [];
        freeSpinWildBubbleInfo = extra.freeSpinWildBubbleInfo;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is not ExtraInfo112007 extra)
            return;
        bool free = machineState.FreeSpin.isFreeSpin;
        freeSpinWildBubbleInfo = extra.freeSpinWildBubbleInfo ?? freeSpinWildBubbleInfo;
        var spin = (free ? freeSpinWildBubbleInfo : null) ?? extra.wildBubbleExtraInfo;
        advanceBubbleInfos = spin?.advanceBubbleInfos ?? [];
        newBaseBubbles = spin?.newBaseBubbles ?? [];
        newSpecialBubbles = spin?.newSpecialBubbles ?? [];
        jackpotSymbolInfos = spin?.jackpotSymbolInfos ?? [];
        if (!free && extra.pickExtraInfo == null)
        {
            Keep(machineState.Bet.TotalBet,
                new() { currentBubbles = advanceBubbleInfos, newBaseBubbles = newBaseBubbles, newSpecialBubbles = newSpecialBubbles });
        }
        FillCoordinates();
    }

    /// <summary>Remembers the bubbles of a total bet for when the player comes back to it.</summary>
    public void Keep(long totalBet, PaoPaoInfo bubbles) => wildBubbleInfoMap[Digits(totalBet)] = bubbles;

    public override bool HasSpecialGame() => NeedCollectWild();

    public bool NeedCollectWild() => advanceBubbleInfos.Count + newBaseBubbles.Count + newSpecialBubbles.Count > 0;

    /// <summary>A bubble bursts in this spin.</summary>
    public bool HasExplore() => advanceBubbleInfos.Exists(bubble => bubble.bursted);

    public bool HasWilds() => coords.Count > 0;

    /// <summary>The cells that turn wild in this spin, each once.</summary>
    public List<Coordinate> GetCoordinates() => coords;

    public bool HasJackPortReward() => jackpotSymbolInfos.Exists(jackpot => jackpot.isTrigger);

    public bool HasJackInfo(int col, int row) =>
        jackpotSymbolInfos.Exists(jackpot => jackpot.isTrigger && jackpot.position?.col == col && jackpot.position.row == row);

    /// <summary>The jackpots that this spin wins.</summary>
    public List<JackpotSymbolInfos> GetJackpots() => jackpotSymbolInfos.FindAll(jackpot => jackpot.isTrigger);

    /// <summary>The label on a cell; with <paramref name="trigger"/> only one that is won.</summary>
    public JackpotSymbolInfos? GetJackpotsShowInfo(int col, int row, bool trigger)
    {
        foreach (var jackpot in jackpotSymbolInfos)
        {
            if (jackpot.position?.col == col && jackpot.position.row == row)
                return !trigger || jackpot.isTrigger ? jackpot : null;
        }
        return null;
    }

    public void ClearPapoInfo() => (advanceBubbleInfos, newBaseBubbles, newSpecialBubbles) = ([], [], []);

    /// <summary>Makes the bubbles of the last free spin standing ones, so that they can be shown again.</summary>
    public void UpdateFreeGameState()
    {
        if (freeSpinWildBubbleInfo is { } bubbles)
            bubbles.currentBubbles ??= bubbles.advanceBubbleInfos;
    }

    void FillCoordinates() => coords =
    [
        .. advanceBubbleInfos.SelectMany(bubble => bubble.wildPositions ?? [])
            .Where(cell => cell is { col: >= 0 and < Columns, row: >= 0 and < Rows })
            .DistinctBy(cell => (cell.col, cell.row)),
    ];
}

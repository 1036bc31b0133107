using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>The battle: what the last spin brings to it, and the queue that lasts from one spin to the next.</summary>
public class SpecialGameState111002(MachineState state) : SpecialGameState(state)
{
    const int Defeat = 2;

    /// <summary>What a group of one, two and more cardinals, kings, nobles and commanders is worth, in total bets.</summary>
    public static readonly decimal[][] FightSymbolMultiBet =
    [
        [.8m, 1.5m, 2.5m, 4.5m, 8, 14, 24, 45, 75, 125, 180, 375, 750, 975, 1500],
        [.6m, 1, 1.8m, 3, 6, 12, 18, 35, 55, 95, 140, 330, 525, 900],
        [.3m, .8m, 1.5m, 2.5m, 5, 10, 15, 30, 45, 150],
        [.2m, .5m, 1, 2, 4],
    ];

    /// <summary>One strike for each.</summary>
    public List<Coordinate> cavalierPositions = [];

    /// <summary>The enemies on the reels, in the order in which they fly to the queue.</summary>
    public List<KillSymbolPositionsInfo> killSymbolPositions = [];

    public int freeGameFinishType;

    /// <summary>The queue as the server has it after the strikes.</summary>
    public List<int> finalKillList = [];

    /// <summary>What each strike pays.</summary>
    public List<long> killRewardChips = [];

    public List<int> initKillList = [];

    /// <summary>Null outside of a battle.</summary>
    public BattleQueue? Queue { get; set; }

    public bool IsDefeat => freeGameFinishType == Defeat;

    /// <summary>A group that has outgrown its ladder stays on the last step.</summary>
    public static long GroupValue(int kind, int count, long totalBet)
    {
        decimal[] ladder = FightSymbolMultiBet[kind - FirstEnemy];
        return totalBet / 10 * (long)(10 * ladder[Math.Min(count, ladder.Length) - 1]);
    }

    public override bool HasSpecialGame() => cavalierPositions.Count > 0 && killSymbolPositions.Count > 0;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) => Take(roomEnterInfo.GetExtraInfo() as ExtraInfo111002);

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult) => Take(spinResult.GetExtraInfo() as ExtraInfo111002);

    public void VerifyKillList(List<int> shown)
    {
        if (!shown.SequenceEqual(finalKillList))
            GameDebugLog.LogError($"The queue is [{string.Join(',', shown)}], but the server's is [{string.Join(',', finalKillList)}].");
    }

    public void reset()
    {
        Queue?.Destroy();
        Queue = null;
    }

    void Take(ExtraInfo111002? info)
    {
        cavalierPositions = info?.cavalierPositions ?? [];
        killSymbolPositions = [.. (info?.killSymbolPositions ?? []).OrderBy(cell => (cell.symbolId, cell.col, cell.row))];
        freeGameFinishType = info?.freeGameFinishType ?? freeGameFinishType;
        finalKillList = info?.finalKillList ?? [];
        killRewardChips = info?.killRewardChips ?? [];
        initKillList = info?.initKillList ?? [];
    }
}

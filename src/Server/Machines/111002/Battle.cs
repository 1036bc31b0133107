using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Plumepaw.State, Parlune.Server.Machines.Plumepaw.Extra>;

namespace Parlune.Server.Machines.Plumepaw;

/// <summary>
/// The free spins. When cavaliers and enemies land together they clash: the enemies join the queue, and each cavalier
/// strikes the group at its head. The client moves its own queue by the same rules.
/// </summary>
sealed class Battle(Odds.BattleOdds odds)
{
    public const int FirstEnemy = 1001;
    public const int FullQueue = 16;

    public void Start(Step step, int extraSeals)
    {
        var enemies = odds.Queues[extraSeals].SelectMany((count, kind) => Enumerable.Repeat(FirstEnemy + kind, count));
        int[] queue = [.. enemies.OrderDescending()];
        step.State = step.State with { Queue = queue };
        step.Extra.InitKillList = queue;
        // The spins are not counted out beforehand: each one that doesn't end the battle earns the next.
        step.StartFreeSpins(1);
    }

    public void Play(Step step, Cell[] cavaliers, Enemy[] enemies)
    {
        if (cavaliers.Length > 0 && enemies.Length > 0)
            Clash(step, cavaliers, enemies);
        if (step.State.BattleEnd == BattleEnd.None)
            step.FreeSpins = step.FreeSpins.Extended(1);
    }

    void Clash(Step step, Cell[] cavaliers, Enemy[] enemies)
    {
        var joining = enemies.Select(enemy => enemy.SymbolId).Order().Take(FullQueue - step.State.Queue.Length);
        List<int> queue = [.. step.State.Queue.Concat(joining).OrderDescending()];
        bool defeated = queue.Count == FullQueue || enemies.Length >= odds.Ambush;

        var rewards = new List<long>();
        while (!defeated && queue.Count > 0 && rewards.Count < cavaliers.Length)
            rewards.Add(Strike(queue, step.TotalBet));
        step.Win(rewards.Sum(), "strikes");

        var end = defeated ? BattleEnd.Defeat : queue.Count == 0 ? BattleEnd.Victory : BattleEnd.None;
        step.State = step.State with { Queue = [.. queue], BattleEnd = end };
        step.Extra.CavalierPositions = defeated ? cavaliers : cavaliers[..rewards.Count];
        step.Extra.KillSymbolPositions = enemies;
        step.Extra.KillRewardChips = [.. rewards];
        step.Extra.FinalKillList = step.State.Queue;
    }

    long Strike(List<int> queue, long totalBet)
    {
        int kind = queue[0];
        int size = queue.RemoveAll(enemy => enemy == kind);
        decimal[] ladder = odds.Ladders[kind - FirstEnemy];
        // Ladders have tenths, and the client rounds in the same way.
        return totalBet / 10 * (long)(10 * ladder[Math.Min(size, ladder.Length) - 1]);
    }
}

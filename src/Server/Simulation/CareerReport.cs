using System.Text;
using Parlune.Server.Activities.Quest;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Simulation;

/// <summary>The pace of the game, from many careers.</summary>
sealed class CareerReport(int players, TimeSpan length)
{
    readonly Career[] careers = [.. Enumerable.Range(1, players).AsParallel().Select(seed => Career.Play(length, seed))];
    readonly MachineHall hall = new();

    public long AllMachinesLevel => hall.Places.Max(place => place.UnlockLevel);
    public long QuestLevel { get; } = JsonTable.Load<QuestTable>("Quest.json").UnlockLevel;

    /// <summary>For each machine that has any, the bet that unlocks the last of its jackpots and features.</summary>
    public IEnumerable<(int Machine, long Bet)> Thresholds =>
        from machine in hall.Playable
        let bet = machine.Enter(machine.Load(null)).UnlockTotalBetList.DefaultIfEmpty().Max()
        where bet > 0
        select (machine.SubjectId, bet);

    /// <summary>The most time that any player has spent without the chips for a spin.</summary>
    public TimeSpan LongestWait => careers.Max(career => career.Waited);

    /// <summary>The part of the players whose moderate bet has been so high at some time.</summary>
    public double ShareWhoBet(long bet) => careers.Average(career => career.HighestBet >= bet ? 1 : 0);

    /// <summary>What the quest's chests give back of the stakes since it has opened.</summary>
    public double QuestShare(int mode)
    {
        var followers = careers.Where(career => career.QuestMode == mode).ToArray();
        return (double)followers.Sum(career => career.FromQuest) / followers.Sum(career => career.StakedInQuest);
    }

    /// <summary>By when this part of the players has reached a level; null when they haven't.</summary>
    public TimeSpan? TimeTo(long level, double share) =>
        Percentile(career => career.TimeTo(level) ?? TimeSpan.MaxValue, share) is var time && time < TimeSpan.MaxValue ? time : null;

    public static long LevelThatOpens(long bet)
    {
        var progress = new Progress();
        ArgumentOutOfRangeException.ThrowIfGreaterThan(bet, progress.BaseBets[^1] * MachineHall.VirtualLines);
        long level = 1;
        while (progress.BaseBets[progress.Level(level).OpenBets - 1] * MachineHall.VirtualLines < bet)
            level++;
        return level;
    }

    public override string ToString()
    {
        var text = new StringBuilder($"{players} new players, {length.TotalHours} hours each\n{"",-30}{"a tenth",10}{"half",10}{"nine tenths",13}\n");
        foreach (var (name, level) in ((string, long)[])[("all machines", AllMachinesLevel), ("the quest", QuestLevel)])
            Row($"{name} (level {level}) after", share => TimeTo(level, share)?.ToString(@"h\:mm") ?? "never");
        Row("last level", share => $"{Percentile(career => career.Level, share)}");
        Row("highest bet", share => $"{Percentile(career => career.HighestBet, share):N0}");
        double staked = careers.Sum(career => career.Staked);
        text.AppendLine($"of the stakes, machines gave back {careers.Sum(career => career.FromMachines) / staked:P1}, "
            + $"levels added {careers.Sum(career => career.FromLevels) / staked:P1}, bonuses {careers.Sum(career => career.FromBonuses) / staked:P1}");
        text.AppendLine($"the quest added {string.Join(", ", Enumerable.Range(1, Career.QuestModes).Select(mode => $"{QuestShare(mode):P1}"))}"
            + " of the stakes there (easy, medium, hard)");
        text.AppendLine($"longest time without the chips for a spin: {LongestWait.TotalMinutes:0} minutes");
        foreach (var (machine, bet) in Thresholds)
            text.AppendLine($"{machine} has all unlocked at {bet,7:N0}: open at level {LevelThatOpens(bet),2}, bet by {ShareWhoBet(bet):P0}");
        return text.ToString().TrimEnd();

        void Row(string name, Func<double, string> value) => text.AppendLine($"{name,-30}{value(.1),10}{value(.5),10}{value(.9),13}");
    }

    T Percentile<T>(Func<Career, T> value, double share) => careers.Select(value).Order().ElementAt((int)(share * careers.Length));
}

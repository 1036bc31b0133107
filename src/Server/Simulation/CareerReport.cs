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

    /// <summary>The highest bet that any machine asks for to unlock a jackpot or a feature.</summary>
    public long HighestThreshold => hall.Playable.Max(machine => machine.Enter(machine.Load(null)).UnlockTotalBetList?.DefaultIfEmpty().Max() ?? 0);

    /// <summary>The part of their time that the players spent without the chips for a spin.</summary>
    public double Waiting => careers.Average(career => career.Waited / length);

    /// <summary>By when this part of the players has reached a level; null when they haven't.</summary>
    public TimeSpan? TimeTo(long level, double share) =>
        Percentile(career => career.TimeTo(level) ?? TimeSpan.MaxValue, share) is var time && time < TimeSpan.MaxValue ? time : null;

    public static long HighestOpenBet(long level)
    {
        var progress = new Progress();
        return progress.BaseBets[progress.Level(level).OpenBets - 1] * MachineHall.VirtualLines;
    }

    public override string ToString()
    {
        var text = new StringBuilder($"{players} new players, {length.TotalHours} hours each\n{"",-30}{"a tenth",10}{"half",10}{"nine tenths",13}\n");
        foreach (var (name, level) in ((string, long)[])[("all machines", AllMachinesLevel), ("the quest", QuestLevel)])
            Row($"{name} (level {level}) after", share => TimeTo(level, share)?.ToString(@"h\:mm") ?? "never");
        Row("last level", share => $"{Percentile(career => career.Level, share)}");
        Row("highest bet", share => $"{Percentile(career => career.HighestBet, share):N0}");
        double staked = careers.Sum(career => career.Staked);
        return text
            .AppendLine($"of the stakes, machines gave back {careers.Sum(career => career.FromMachines) / staked:P1}, "
                + $"levels added {careers.Sum(career => career.FromLevels) / staked:P1}, bonuses {careers.Sum(career => career.FromBonuses) / staked:P1}")
            .AppendLine($"time without the chips for a spin: {Waiting:P1}")
            .Append($"highest bet that unlocks anything: {HighestThreshold:N0}; open at level {QuestLevel}: {HighestOpenBet(QuestLevel):N0}")
            .ToString();

        void Row(string name, Func<double, string> value) => text.AppendLine($"{name,-30}{value(.1),10}{value(.5),10}{value(.9),13}");
    }

    T Percentile<T>(Func<Career, T> value, double share) => careers.Select(value).Order().ElementAt((int)(share * careers.Length));
}

using Parlune.Server.Machines;
using Parlune.Server.Simulation;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111001Tests
{
    readonly Machine111001 machine = new();

    // Reels from the left, each from the bottom; nothing but the middle line is meant to win.
    [Theory]
    [InlineData("1009 1000 1008, 1007 1000 1006, 1005 1000 1004, 1003 1002 1001, 1009 1008 1007", 3, 125)]
    [InlineData("1009 1000 1008, 1007 1 1006, 1005 1000 1004, 1003 1000 1001, 1009 1 1007", 5, 2500)]
    [InlineData("1009 1000 1008, 1007 1000 1006, 1005 6 1004, 1003 1000 1001, 1009 1000 1007", 0, 0)]
    [InlineData("1009 1000 1008, 1007 1000 1006, 1005 2003 1004, 1003 1000 1001, 1009 1000 1007", 0, 0)]
    [InlineData("1009 2 1008, 1007 2 1006, 1005 2 1004, 1003 1000 1001, 1009 1000 1007", 0, 0)]
    [InlineData("1009 1002 1008, 1007 1000 1006, 1005 1000 1004, 1003 1000 1001, 1009 1000 1007", 0, 0)]
    public void Line_pays_for_equal_symbols_from_the_left(string grid, int length, int pay)
    {
        var reels = new StoppedReels111001 { Grid = [.. grid.Split(", ").Select(reel => reel.Split(' ').Select(int.Parse).ToArray())] };
        machine.Reels.Evaluate(reels, 50 * 100, 100);
        Assert.Equal(pay * 100, reels.LineWin);
        Assert.Equal(length, reels.WinLines?.Single().Num ?? 0);
    }

    [Theory]
    [InlineData(1000, 1000, 1000, 0)]
    [InlineData(1000, 1101, 1000, 0)]
    [InlineData(1, 1, 1001, 1)]
    [InlineData(1000, 1, 1001, 2)]
    [InlineData(1010, 1010, 1010, 2)]
    [InlineData(1003, 1103, 1102, 3)]
    [InlineData(1004, 1004, 1004, 4)]
    [InlineData(1005, 1, 1005, 5)]
    [InlineData(1005, 1, 1003, 6)]
    [InlineData(1005, 1, 1000, -1)]
    public void Small_machine_gives_the_best_prize(int left, int middle, int right, int prize) =>
        Assert.Equal(prize, ClassicReels111001.Prize([left, middle, right]));

    [Theory]
    [InlineData(5_000)]
    [InlineData(50_000_000)]
    public void Machine_gives_back_what_it_should_at_every_bet(long bet)
    {
        var report = Simulator.Run(machine, 1_000_000, bet, player => new SeededChance(player));
        Assert.InRange(report.Return, .94 - report.Uncertainty, .96 + report.Uncertainty);
        Assert.InRange(report.HitRate, .28, .32);
    }

    [Fact]
    public void Super_free_spins_are_played_at_the_average_of_the_bets_that_led_to_them()
    {
        var chance = new SeededChance(3);
        var state = new State111001 { Marks = 9, Spins = 3, Staked = 5_000 + 10_000 + 45_000 };
        var turn = machine.Play(state, new Play(20_000, 100, chance, Force: machine.Outcomes["free_spins"][0]));
        var info = turn.Panel.FreeSpinInfo!;
        Assert.Equal((2, 20_000L, RunStage.Triggered), (info.TypeId, info.TotalBet, info.Status));
        Assert.Equal(10, ((ExtraInfo111001)turn.Panel.ExtraInfo).FreeSpinCount);

        state = (State111001)turn.State;
        while (machine.Next(state) != SpinKind.Paid)
            state = (State111001)machine.Play(state, new Play(1_000_000, 100, chance)).State;
        Assert.Equal(new State111001(), state);
    }

    [Fact]
    public void Every_outcome_can_be_forced()
    {
        var chance = new SeededChance(4);
        foreach (var (name, steps) in machine.Outcomes)
        {
            var state = name == "retrigger" ? machine.Play(new State111001(), new Play(50_000, 100, chance, Force: machine.Outcomes["free_spins"][0])).State : new State111001();
            Turn? turn = null;
            foreach (var step in steps)
                state = (turn = machine.Play(state, new Play(50_000, 100, chance, Force: step))).State;

            var extra = (ExtraInfo111001)turn!.Panel.ExtraInfo;
            var panels = turn.Panel.PanelInfos!;
            int level = turn.Panel.TotalWinInfo!.WinLevel;
            bool happened = name switch
            {
                "loss" => level == 0 && turn.Paid == 0,
                "small_win" => level is 1 or 2,
                "big_win" => level == 5,
                "mega_win" => level == 6,
                "epic_win" => level == 7,
                "ultra_win" => level == 8,
                "anticipation" => panels[0].Panel[..2].All(reel => reel.Contains(2)),
                "free_spins" => turn.Panel.FreeSpinInfo is { TypeId: 1, NewCount: 0 },
                "super_free_spins" => turn.Panel.FreeSpinInfo is { TypeId: 2 },
                "retrigger" => turn.Panel.FreeSpinInfo is { NewCount: > 0 },
                "super_bonus" => extra.BonusGameResult!.Single().Value.Length == 3,
                "super_bonus_all" => extra.BonusGameResult!.Count == 5,
                _ when name.StartsWith("rapid_hit_") => extra.JackpotPositions!.Length == name[^1] - '0' && panels[0].JackpotWinInfos![0].WinChips > 0,
                _ when name.StartsWith("star_") => panels[1].JackpotWinInfos![0].WinChips > 0,
                _ => false,
            };
            Assert.True(happened, name);
        }
    }
}

/*
 * Checks machine 111001 without a server: the prizes and limits of its small machines, the bets
 * that unlock jackpots, the loading of old saves, the drawing of crowded reels and the bet of the
 * super free spins. Chance is seeded, so the many random draws repeat on each run.
 */
using System.Text.Json.Nodes;
using Parlune.Server.Machines.SevensAglow;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111001Tests
{
    readonly Machine111001 machine = new();
    readonly SeededChance chance = new(3);

    /// <summary>
    /// With 1005 on the left and 1 in the middle, the right symbol decides: 1005 gives prize 5,
    /// 1003 gives 6 and 1000 gives none, which is -1.
    /// </summary>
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
        Assert.Equal(prize, ClassicReels.Prize([left, middle, right]));

    [Fact]
    public void Star_jackpot_is_the_best_prize_of_its_small_machine()
    {
        const long bet = 1000;
        var classic = new ClassicReels(JsonTable.Load<Odds>("Odds_111001.json"));
        for (int kind = 0; kind < Reels.StarKinds; kind++)
        {
            long best = Enumerable.Range(0, 20_000).Max(_ => classic.Spin(kind, bet, draws: 1, chance).Lines.Chips);
            // The best of 20,000 spins must be above zero and at least one chip below the jackpot
            // of the same star at its base value.
            Assert.InRange(best, 1, machine.Jackpot.Win(Odds.StarLevel(kind), machine.Jackpot.BaseValue, bet).WinChips - 1);
        }
    }

    [Fact]
    public void Each_bet_that_the_client_is_told_unlocks_one_rapid_hit_and_one_star() => Assert.Equal(
        ((IMachine)machine).Enter(new State()).UnlockTotalBetList.SelectMany(bet => new[] { bet, bet }),
        Enumerable.Range(0, machine.Jackpot.JackpotLevelRatios.Length).Select(machine.JackpotBet));

    [Fact]
    public void Marks_of_an_old_save_keep_their_average_bet()
    {
        var saved = new JsonObject { ["Marks"] = 4, ["Spins"] = 500, ["Staked"] = 500 * 20_000 };
        // The old save counts 500 spins at 20,000 on average. Loading keeps that average but one
        // spin per mark, so 4 marks give 4 spins and 80,000 staked.
        Assert.Equal(new State { Marks = 4, Spins = 4, Staked = 4 * 20_000 }, machine.Load($$"""{"Version":0,"State":{{saved}}}"""));
    }

    [Fact]
    public void Stars_that_find_no_room_beside_rapid_hits_do_not_land()
    {
        var crowded = new Wish(RapidHits: 9, Stars: [0, 1, 2, 3, 4, 0, 3]);
        var withStars = Enumerable.Range(0, 200).Select(_ => machine.Reels.Draw(ReelSet.Base, 5000, 100, chance, crowded))
            .Where(reels => reels.Stars is not null);
        // Beside nine rapid hits six cells are left, and the stars fill those that gems do not
        // take: with 2 gems, 4 of the 7 stars wished for land.
        Assert.All(withStars, reels => Assert.Equal(
            (9, 6 - reels.Gems), (reels.Grid.CountOf(Symbol.Jackpot), reels.Stars!.Sum(cells => cells.Length))));
    }

    [Fact]
    public void Super_free_spins_are_played_at_the_average_of_the_ten_bets_that_lit_the_marks()
    {
        var player = new CheckedPlayer(machine, chance);
        FreeSpinInfo? series = null;
        for (int mark = 1; mark <= 10; mark++)
        {
            // A losing spin at a far higher bet comes before each mark and must not enter the
            // average: (9 × 5,000 + 155,000) / 10 is 20,000.
            player.Play(bet: 1_000_000, machine.Outcomes["loss"][0]);
            series = player.Play(bet: mark < 10 ? 5_000 : 155_000, Force.FreeSpins).Panel.FreeSpinInfo;
            player.FinishRound();
        }
        Assert.Equal((Machine111001.SuperSeries, 20_000L), (series!.TypeId, series.TotalBet));
        Assert.Equal(new State(), player.State);
    }
}

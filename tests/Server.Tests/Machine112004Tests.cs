/*
 * Follows the house game of Machine112004 from its first scatters to the payment. The test keeps
 * its own board from the changes that each respin reports, and compares it with what a returning
 * player is shown and with the final award. A second test compares the jackpot with the other
 * prizes.
 */
using Parlune.Server.Machines.ThreeRoofs;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine112004Tests
{
    const long bet = 10_000;

    readonly Machine112004 machine = new();

    /// <summary>Follows whole games as the client does: it builds only on what stands, and pays only houses that it knows.</summary>
    [Fact]
    public void Houses_grow_one_step_at_a_time_and_pay_what_the_award_showed()
    {
        var player = new CheckedPlayer(machine, new SeededChance(1));
        for (int game = 0; game < 200; game++)
        {
            var extra = ExtraOf(player.Play(bet, machine.Outcomes["house_game"][0]));
            // Each scatter that starts the game stands as a straw house.
            var board = extra.Scatters!.ToDictionary(cell => cell, _ => House.Straw);
            while (extra.LinkBonus!.LeftCount > 0)
            {
                Assert.Null(extra.LinkRewardInfos);
                extra = ExtraOf(player.Play(bet));
                foreach (var house in extra.ChangeHouses ?? [])
                {
                    var cell = new Cell(house.Col, house.Row);
                    // An empty cell counts as 0, so its first house must be of type 1, and each
                    // later change one step higher. Only the step to coins pays.
                    Assert.Equal((board.GetValueOrDefault(cell) + 1, house.Type == House.Coins), (house.Type, house.WinChips > 0));
                    // Coins come one step above brick, but the house stays brick and can pay
                    // again.
                    board[cell] = Math.Min(house.Type, House.Brick);
                }
                var entry = (Extra)((IMachine)machine).Enter(player.State).EnterExtra;
                Assert.Equal(board, entry.CurrentLockHouseStatus!.ToDictionary(house => new Cell(house.Col, house.Row), house => house.Type));
            }
            // Every standing house gets a reward, and no other cell does.
            Assert.Equal(board.Keys.ToHashSet(), extra.LinkRewardInfos!.Select(reward => new Cell(reward.Col, reward.Row)).ToHashSet());
            // The award turn only shows the sums; the next play gains them.
            Assert.Equal(extra.LinkRewardInfos!.Sum(reward => reward.WinChips), player.Play(bet).Gains.Sum(gain => gain.Chips));
        }
    }

    [Fact]
    public void Smallest_jackpot_beats_every_other_prize_of_a_house()
    {
        var odds = JsonTable.Load<Odds>("Odds_112004.json");
        double best = odds.HousePrizes.Append(odds.BrickCoins).Max(prizes => prizes.Max(prize => prize.Value));
        Assert.True(machine.Jackpot.Rate(0, machine.Jackpot.BaseValue) > best);
    }

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;
}

/*
 * Tests the calculations of machine 111004 and its choice dialog. Wild nudges and prize placement
 * are static functions called with plain data, the prize strips are compared with ServerOdds, and
 * only the dialog needs a TestMachine for its nodes and clock.
 */
using System.Text.Json;
using Hotfix.Slot;
using Hotfix.Slot.Machines.QueenNereb;
using Parlune.Engine;
using Parlune.Game.Tests.Slot;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public sealed class Machine111004Tests
{
    /// <summary>Reels are written from the lowest row up.</summary>
    [Theory]
    [InlineData(".WW", 1)]
    [InlineData("WW.", -1)]
    [InlineData("..W", 2)]
    [InlineData("W..", -2)]
    [InlineData("WWW", null)]
    [InlineData("...", null)]
    public void A_tall_wild_that_shows_in_part_is_nudged(string reel, int? move)
    {
        var nudges = SpecialGameState111004.CalculateWildMoveResult([[.. reel.Select(cell => cell == 'W' ? 1101 : 1005)]]);

        // The distance is the number of rows without a wild, positive when they lie below it. Null
        // means no nudge, and more than one would throw.
        Assert.Equal(move, nudges.SingleOrDefault()?.row);
    }

    [Fact]
    public void The_choice_as_a_dialog_counts_its_sum_up_and_takes_one_tap()
    {
        using var machine = new TestMachine();
        AudioUtil.Initialization(machine);
        var node = Panel("Choice", Panel("UI", Text("WinNumTxt"), Key("freeButton"), Key("linkButton")));
        node.SetParent(machine.Stage.Root);
        List<string> chosen = [];
        new SelectFeatureDialog111004(node).InitializeWith(12_000, delayTime: 1, () => chosen.Add("free"), () => chosen.Add("respins"));

        // Runs just past the one-second delay, so the sum has reached its end before the taps.
        machine.Run(1.1);
        node.Find<Button>("UI/linkButton")!.Clicked!();
        node.Find<Button>("UI/freeButton")!.Clicked!();

        Assert.Equal("12,000", node.Find<Label>("UI/WinNumTxt")!.Text);
        Assert.Equal(["respins"], chosen);
    }

    [Fact]
    public void Prizes_go_to_the_shapes_from_the_smallest_up_as_far_as_they_reach()
    {
        List<List<Coordinate>> shapes = [[new(3, 0), new(3, 1)], [new(1, 0)], [new(1, 2)], [new(4, 0), new(4, 1), new(4, 2)]];

        var prizes = LinkGameState111004.CalculateRewardResult(shapes, [new() { winRate = 1 }, new() { winRate = 2 }, new() { winRate = 3 }]);

        // Single cells come first, the higher row before the lower, then the pair, placed at its
        // middle row .5. Three prizes run out before the shape of three cells.
        Assert.Equal([(1f, 2f, 1), (1f, 0f, 2), (3f, .5f, 3)], prizes.Select(prize => (prize.col, prize.row, prize.reward.winRate)));
    }

    [Fact]
    public void Prize_reels_show_what_the_server_can_pay_and_nothing_else()
    {
        var prizes = ServerOdds.Of(111004)["respins"]!["prizes"]!.AsObject();

        Assert.Equal(prizes.Select(table => table.Key).Order(), ShapeKind.All.Select(kind => kind.Key).Order());
        // Both sides are sorted, so the order on a strip is free, but how often a value occurs
        // must match.
        Assert.All(ShapeKind.All.Where(kind => kind.HasPrizeReel),
            kind => Assert.Equal(prizes[kind.Key]!["values"].Deserialize<int[]>()!.Order(), kind.Strip.Order()));
    }
}

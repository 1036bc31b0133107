/*
 * Tests the album of Machine112005, where badges gathered by betting buy cards. The states are
 * built by hand with Added and PageWith, and Redeem plays the first choice on offer. The last test
 * estimates by simulation what a badge is worth on each page.
 */
using System.Text.Json;
using Parlune.Server.Machines.Hornwind;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine112005Tests
{
    const long bet = 10_000;
    const int price = 140;

    readonly IMachine machine = new Machine112005();
    readonly SeededChance chance = new(1);

    /// <summary>
    /// One case is sold; each of the others differs from it in one point: a badge too few, a card
    /// already turned, a page not open, and an index of 9.
    /// </summary>
    [Theory]
    [InlineData(0, 1, price, true)]
    [InlineData(0, 1, price - 1, false)]
    [InlineData(0, 0, price, false)]
    [InlineData(1, 1, price, false)]
    [InlineData(0, 9, price, false)]
    public void Only_a_covered_card_of_an_open_page_is_sold_and_only_for_its_price(int pageIndex, int giftIndex, int badges, bool sold)
    {
        var state = new State { Album = new Album().With(0, PageWith(1, PageStatus.Open)).Added(badges, bet) };

        Assert.Equal(sold, machine.TryChoose(state, JsonSerializer.SerializeToElement(new { pageIndex, giftIndex }), out _));
    }

    [Fact]
    public void Raising_the_bet_for_the_last_badge_raises_the_prize_by_that_badge_alone()
    {
        // 139 badges at one bet and the last at 141 bets average (139 + 141) / 140 = 2 bets.
        var state = new State { Album = new Album().Added(price - 1, bet).Added(1, (price + 1) * bet) };

        var turn = Redeem(state, machine.Outcomes["album_bonus"][^1]);

        Assert.Equal(2 * bet, turn.State.FreeSpins!.TotalBet);
        Assert.Equal(0, ((State)turn.State).Album.BadgeBets);
    }

    [Fact]
    public void Card_after_a_doubling_one_is_free_and_pays_coins()
    {
        // The badges are enough for one card only, so the second can be had only if it is free.
        var doubled = Redeem(new State { Album = new Album().Added(price, bet) }, machine.Outcomes["album_double"][^1]);

        var turn = Redeem(doubled.State);

        Assert.True(turn.Paid >= 2 * bet);
        Assert.Equal(0, ((State)turn.State).Album.Badges);
        Assert.Empty(machine.Choices(turn.State));
    }

    /// <summary>Otherwise it would pay to collect for one page at a high bet and for the others at a low one.</summary>
    [Fact]
    public void Badge_buys_about_the_same_on_every_page()
    {
        double[] worth = [.. Enumerable.Range(0, Album.PageCount).Select(BetsPerBadge)];

        // The worth comes from random play, so the pages may differ by up to 6 percent.
        Assert.True(worth.Max() < 1.06 * worth.Min(), string.Join(", ", worth));
    }

    /// <summary>Fills a page again and again, and plays all the free spins that it gives.</summary>
    double BetsPerBadge(int page)
    {
        // Far more than a page costs, so the badges do not run out midway.
        const int badges = 100_000;
        long paid = 0, spent = 0;
        // Page 0 is locked first and the wanted page opened after it; the other way round, page 0
        // would end up locked when it is the one measured.
        var album = new Album().With(0, PageWith(0, PageStatus.Locked)).With(page, PageWith(0, PageStatus.Open)).Added(badges, bet);
        for (int i = 0; i < 5_000; i++)
        {
            // Each round starts from the same album, but the shared chance runs on, so the rounds
            // differ.
            var state = new State { Album = album };
            while (state.Album.Pages[page].Status != PageStatus.Over)
            {
                var turn = state.FreeSpins is null ? Redeem(state) : machine.Play(state, new Play(bet, 0, chance));
                state = (State)turn.State;
                paid += turn.Paid;
            }
            // What is missing from the starting stock is what the page has cost.
            spent += badges - state.Album.Badges;
        }
        return (double)paid / bet / spent;
    }

    /// <summary>
    /// Needs at least one choice on offer, or the index throws.
    /// </summary>
    Turn Redeem(MachineState state, Force? force = null) => machine.Play(state, new Play(bet, 0, chance, machine.Choices(state)[0], force));

    /// <summary>
    /// The first cards are already turned, each a coin gift of one bet, and the page total matches
    /// them.
    /// </summary>
    static Page PageWith(int cards, PageStatus status) =>
        new(status, [.. Enumerable.Range(0, cards).Select(index => new Card(index, GiftType.Coins, bet))], cards * bet);
}

/*
 * Defines named chains of forced turns, and prepares reels and album so that the rare ones can
 * come up. Each Force names a kind of spin and a test on its turn; those from AlbumSpin also carry
 * a hint and an amount, which FillAlbum reads on a paid spin. LayRhinos runs on paid and free
 * spins, straight after the reels are spun. Without their hints both helpers change nothing.
 */
using Parlune.Server.Slots;
using static Parlune.Server.Machines.Hornwind.Machine112005;

namespace Parlune.Server.Machines.Hornwind;

/// <summary>The outcomes that can be forced while developing, and how reels and album are helped towards the rare ones.</summary>
static class Outcomes
{
    const string cardsToBuy = "badges for so many cards";
    const string almostFullPage = "this page lacks two cards";
    const int lastCards = 2;
    const double stackChance = .8;

    static readonly Force wheel = Force.Bonus(WheelGame);
    static readonly Force coins = Roll(reward => reward.RewardValue > 0);
    static readonly Force freeSpins = Roll(reward => reward.RewardValue == FreeSpinsSector);
    static readonly Force twoGoldRhinos =
        new(SpinKind.Free, turn => ExtraOf(turn).RefitRhinoInfo!.GoldRhinoPositions.Length == 2);
    /// <summary>
    /// The amount is a number of cards, which FillAlbum turns into badges at the price of the
    /// current page.
    /// </summary>
    static readonly Force badgesForTwoCards = AlbumSpin(cardsToBuy, lastCards);

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["anticipation"] = [Force.Anticipation(SpinKind.Paid, firstReel: 0, secondReel: 1)],
        ["badges"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && ExtraOf(turn).CollectExtraInfo!.ItemSymbolInfos?.Length == 3)],
        ["free_spins"] = [wheel, freeSpins],
        ["wheel_prizes"] = [wheel, coins, Rhinos(2), Rhinos(3), freeSpins],
        ["all_rhinos"] = [wheel, .. Enumerable.Range(1, 5).Select(Rhinos)],
        ["jackpot_major"] = [wheel, Roll(reward => reward.RewardValue == MajorSector), freeSpins],
        ["jackpot_grand"] = [wheel, .. coins.Times(4), Roll(reward => reward.RewardValue == GrandSector)],
        ["gold_rhinos"] = [wheel, freeSpins, .. twoGoldRhinos.Times(4)],
        ["multipliers"] = [wheel, freeSpins, new(SpinKind.Free, turn => ExtraOf(turn).WildPositions?.Length == 2)],
        ["retrigger"] = [wheel, freeSpins, Force.Retrigger],
        ["free_spins_lost"] = [wheel, freeSpins, .. Force.LostFreeSpin.Times(7)],
        ["album_coins"] = [badgesForTwoCards, Gift(GiftType.Coins), Gift(GiftType.Coins)],
        ["album_double"] = [badgesForTwoCards, Gift(GiftType.Double)],
        ["album_bonus"] = [badgesForTwoCards, Gift(GiftType.FreeSpins)],
        ["album_page"] = [AlbumSpin(almostFullPage, 0), Gift(GiftType.Coins), Gift(GiftType.Coins)],
        ["album_last_page"] = [AlbumSpin(almostFullPage, Album.PageCount - 1), Gift(GiftType.Double), Gift(GiftType.Coins)],
    };

    /// <summary>Great wins need reels full of rhinos.</summary>
    public static void LayRhinos(Force? force, int[][] grid, Chance chance)
    {
        for (int reel = 0; force?.Hint == Force.BigWin && reel < grid.Length; reel++)
        {
            // The fill runs from a drawn row through to the last, so the rhinos stand together at
            // the end of the reel.
            if (chance.Happens(stackChance))
                grid[reel].AsSpan(chance.Below(grid[reel].Length)).Fill(Rhino);
        }
    }

    /// <summary>The player's album, with what the forced outcome needs in it.</summary>
    public static Album FillAlbum(Step<State, Extra> step, Func<int, int> cardPrice)
    {
        var album = step.State.Album;
        if (step.Force is not { Hint: cardsToBuy or almostFullPage } force)
            return album;
        if (force.Hint == cardsToBuy)
            return album.Added(force.Amount * cardPrice(album.Current), step.TotalBet);

        // Round 0 with fresh pages gives the same start whatever the player had turned; the badges
        // already held stay.
        album = album with { Round = 0, Pages = new Album().Pages };
        // With makes the page it changes the current one, so the page to be filled has to come
        // last. For amount 4, pages 0 to 3 are over, and page 4 gets seven cards and the badges
        // for the other two.
        for (int index = 0; index < force.Amount; index++)
            album = album.With(index, PageOf(PageStatus.Over, Page.CardCount, step.TotalBet));
        return album.With(force.Amount, PageOf(PageStatus.Open, Page.CardCount - lastCards, step.TotalBet))
            .Added(lastCards * cardPrice(force.Amount), step.TotalBet);
    }

    /// <summary>
    /// Seven cards at a bet of 100 give Bets of 700, as if each had been bought at that bet.
    /// </summary>
    static Page PageOf(PageStatus status, int cards, long bet) =>
        new(status, [.. Enumerable.Range(0, cards).Select(index => new Card(index, GiftType.Coins, bet))], cards * bet);

    /// <summary>
    /// A spin that starts the wheel would leave no card to choose, since Choices is empty during a
    /// bonus, so the test rules it out.
    /// </summary>
    static Force AlbumSpin(string hint, int amount) =>
        new(SpinKind.Paid, turn => !turn.StartsFeature && ExtraOf(turn).CollectExtraInfo!.ItemSymbolInfos is not null, hint, amount);

    /// <summary>
    /// An answer without a redeemed card gives null here, which equals no type, so the test fails.
    /// </summary>
    static Force Gift(GiftType type) => new(SpinKind.Redeem, turn => ExtraOf(turn).CollectExtraInfo!.RedeemResult?.GiftType == type);

    static Force Rhinos(int count) => Roll(reward => reward.GoldRhinoCount == count);

    static Force Roll(Func<WheelReward, bool> fits) => new(SpinKind.Bonus, turn => fits(ExtraOf(turn).WheelRewardInfo!));

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;
}

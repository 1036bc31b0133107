using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Hornwind;

sealed record State : MachineState
{
    /// <summary>The free spins that the running wheel game leads to.</summary>
    public int SpinsAtStake { get; init; }

    /// <summary>Won on the wheel and in the free spins after it.</summary>
    public int GoldRhinos { get; init; }

    /// <summary>The most that a wild multiplies by in the running free spins.</summary>
    public int MaxMultiplier { get; init; }

    /// <summary>The badges that have landed in the running free spins.</summary>
    public long FreeSpinBadges { get; init; }
    public Album Album { get; init; } = new();
}

enum PageStatus { Locked = 0, Open = 1, Full = 2, Playing = 3, Over = 4 }

enum GiftType { Coins = 0, Double = -1, FreeSpins = -2 }

/// <summary>A card that has been turned over. Its fields are named as the client reads them.</summary>
sealed record Card(int Index, GiftType GiftType, long RedeemedChips);

/// <param name="Bets">The sum of the bets that its cards were bought at.</param>
/// <param name="FreeCardBet">The bet at which it owes a free card; 0 if it owes none.</param>
sealed record Page(PageStatus Status, Card[] Cards, long Bets = 0, long FreeCardBet = 0)
{
    public const int CardCount = 9;

    public bool Has(int card) => Array.Exists(Cards, turned => turned.Index == card);
}

/// <summary>The badges and the pages. Each badge is worth the bet it landed at, so changing the bet gains nothing.</summary>
sealed record Album
{
    public const int PageCount = 5;

    public long Badges { get; init; }

    /// <summary>The sum of the bets of all badges.</summary>
    public long BadgeBets { get; init; }

    /// <summary>In round 0 the pages open one after the other, in later rounds all at once.</summary>
    public int Round { get; init; }

    /// <summary>The page that the player is working on.</summary>
    public int Current { get; init; }
    public Page[] Pages { get; init; } = NewPages(open: 1);

    public Album Added(long badges, long totalBet) => this with { Badges = Badges + badges, BadgeBets = BadgeBets + badges * totalBet };

    public Album Spent(int badges) =>
        this with { Badges = Badges - badges, BadgeBets = BadgeBets - (long)((Int128)BadgeBets * badges / Badges) };

    /// <summary>With this page changed, and as the current one.</summary>
    public Album With(int index, Page page) => this with { Current = index, Pages = [.. Pages[..index], page, .. Pages[(index + 1)..]] };

    /// <summary>After the super free spins of the current page.</summary>
    public Album PageOver()
    {
        var album = With(Current, Pages[Current] with { Status = PageStatus.Over });
        int next = Array.FindIndex(album.Pages, page => page.Status is PageStatus.Locked or PageStatus.Open);
        return next < 0 ? album : album.With(next, Pages[next] with { Status = PageStatus.Open });
    }

    /// <summary>A finished album begins again.</summary>
    public Album Renewed() => Array.TrueForAll(Pages, page => page.Status == PageStatus.Over)
        ? this with { Round = Round + 1, Current = 0, Pages = NewPages(open: PageCount) }
        : this;

    static Page[] NewPages(int open) =>
        [.. Enumerable.Range(0, PageCount).Select(index => new Page(index < open ? PageStatus.Open : PageStatus.Locked, []))];
}

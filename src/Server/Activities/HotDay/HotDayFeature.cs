/*
 * Gives the player a set of pages per period, records which page types were read and pays one
 * bonus when all count as read. Info moves the saved state on to the present period and sends it;
 * Use then marks a page or pays the bonus on that state. Current decides when a new set is due and
 * builds it, while CatchUp delays this for a set that is still being shown. StatusOf is the one
 * place that derives active, finished or claimed, so the client's view and the check before
 * payment agree.
 */
using Parlune.Server.Activities.PiggyBank;
using Parlune.Server.Activities.Quest;
using Parlune.Server.Activities.Shop;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.HotDay;

/// <summary>A few pages about the game for each period, and a bonus for reading them all.</summary>
sealed class HotDayFeature : PricedFeature, IClientFeature
{
    const int readEntry = 1001;
    const int claimBonus = 1002;
    const int bonusResult = 1001;
    const int unread = 1, read = 2;
    const int active = 1, finished = 2, claimed = 3;

    readonly HotDayTable table = JsonTable.Load<HotDayTable>("HotDay.json");
    readonly Saved<HotDayState> saved;

    /// <summary>
    /// Set here because CatchUp is an instance method, which a field initializer can't refer to.
    /// </summary>
    public HotDayFeature(Casino casino) : base(casino) => saved = new("hot day", CatchUp);

    public FeatureType Type => FeatureType.HotDay;

    public object Info(Request request)
    {
        // Calls Current directly, without the IsStillShown test of CatchUp, so asking for the info
        // starts a new period as soon as the old one is over.
        var state = Current(request, saved.Get(request));
        saved.Set(request, state);
        return new
        {
            limitLevel = table.UnlockLevel,
            status = StatusOf(request, state),
            leftTime = request.TimeLeft(state.End),
            bonusChips = BonusChips(request),
            entryList = state.Pages.Select(page => new
            {
                entryId = page.Type,
                entryType = page.Type,
                status = state.Read.Contains(page.Type) ? read : unread,
                page.Title,
                resources = (string[])[page.Resource],
                jumpInfo = page.Type == PageType.Machine ? new { jumpType = "slot", jumpParam1 = $"{state.Machine}" } : null,
            }),
        };
    }

    public object? Use(Request request, int action, Fields data)
    {
        var state = saved.Get(request);
        if (!state.IsOpen)
            throw new RefusedException("Hot Day is locked");
        return action switch
        {
            readEntry => Read(request, state, data.Int("entryIndex", 0, state.Pages.Length - 1)),
            claimBonus => Claim(request, state),
            _ => throw RefusedException.UnknownAction(action),
        };
    }

    /// <summary>
    /// The bonus is not stored but priced on demand, so the client is told the new amount.
    /// </summary>
    public override void OnLevelUp(Request request) => request.Report(Type, new { type = bonusResult, bonusChips = BonusChips(request) });

    object Read(Request request, HotDayState state, int entryIndex)
    {
        // The page is found by its position but remembered by its type. Union keeps a second
        // reading from adding it twice.
        saved.Set(request, state = state with { Read = [.. state.Read.Union([state.Pages[entryIndex].Type])] });
        return new { entryIndex, entryStatus = read, status = StatusOf(request, state) };
    }

    object Claim(Request request, HotDayState state)
    {
        // Refuses both an unfinished set and a second claim, since StatusOf answers claimed before
        // it looks at the pages.
        if (StatusOf(request, state) != finished)
            throw new RefusedException("no Hot Day bonus to collect");
        saved.Set(request, state with { Claimed = true });
        return new { status = claimed, settlements = (object[])[request.GrantChips(BonusChips(request))] };
    }

    int StatusOf(Request request, HotDayState state)
    {
        if (state.Claimed)
            return claimed;
        // The game hides the welcome offer's page once that is bought.
        bool offerIsGone = !Casino.Features.Get<FirstOffer>().IsOpen(request);
        // Without the second half, a player whose offer closed before he read its page could never
        // finish the set.
        bool Seen(HotDayPage page) => state.Read.Contains(page.Type) || page.Type == PageType.FirstOffer && offerIsGone;
        return state.Pages.All(Seen) ? finished : active;
    }

    long BonusChips(Request request) => Prices.Chips(request, table.BonusDollars);

    /// <summary>
    /// An open set stays usable while it is still shown, so a page can be read or the bonus claimed
    /// shortly after the period's end. A locked state has nothing to keep and goes straight to
    /// Current.
    /// </summary>
    HotDayState CatchUp(Request request, HotDayState state) =>
        state.IsOpen && request.IsStillShown(state.End) ? state : Current(request, state);

    /// <summary>The pages are chosen anew for each period, and when the player reaches the level.</summary>
    HotDayState Current(Request request, HotDayState state)
    {
        var period = TimeSpan.FromHours(table.PeriodHours);
        long end = request.PeriodEnd(0, period);
        bool isOpen = request.Player.Level >= table.UnlockLevel;
        // Within one period the set is kept if it is open already, or if the player is still below
        // the level. Only the step from locked to open rebuilds it midway.
        if (state.End == end && (state.IsOpen || !isOpen))
            return state;
        var machines = Casino.Machines.OpenTo(request.Player.Level);
        // Read and Claimed are left at their defaults, which is what makes the bonus available
        // again. The machine follows from the period's number: with 24 hours, an end at day 20,000
        // and 7 open machines, 20,000 % 7 picks index 1.
        return new HotDayState
        {
            End = end,
            IsOpen = isOpen,
            Pages = Array.FindAll(table.Pages, page => Concerns(page, request.Player)),
            Machine = machines[end / (long)period.TotalMilliseconds % machines.Length].SubjectId,
        };
    }

    /// <summary>
    /// Asked only while a set is being built. Binding an address or reaching a feature's level
    /// later doesn't change the pages of the running period.
    /// </summary>
    bool Concerns(HotDayPage page, Player player) => page.Type switch
    {
        PageType.PiggyBank => player.Level >= Casino.Features.Get<PiggyBankFeature>().UnlockLevel,
        PageType.Quest => player.Level >= Casino.Features.Get<QuestFeature>().UnlockLevel,
        PageType.Email => player.Email.Length == 0,
        PageType.SocialAccount => Casino.Store.FindSocialAccount(player.Id) is null,
        _ => true,
    };
}

enum PageType { Vip = 1, Machine = 2, Shop = 3, PiggyBank = 4, Email = 5, SocialAccount = 6, Quest = 7, FirstOffer = 8 }

sealed record HotDayPage(PageType Type, string Title, string Resource = "");

sealed record HotDayState
{
    public long End { get; init; }
    public bool IsOpen { get; init; }
    public HotDayPage[] Pages { get; init; } = [];
    public PageType[] Read { get; init; } = [];
    public int Machine { get; init; }
    public bool Claimed { get; init; }
}

sealed record HotDayTable(long UnlockLevel, int PeriodHours, double BonusDollars, HotDayPage[] Pages);

/*
 * Decides which cards a player may turn, and carries out the choice. Choices offers entries of a
 * fixed table, Redeem turns the chosen index back into page and card, and then either TurnCard
 * draws a gift or StartSuperSpins trades in a full page. CollectFreeSpins closes that page once
 * its spins are over. DropBadges, called from paid and free spins, supplies the badges that pay
 * for cards. The album isn't altered in place: a changed one is stored in step.State.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Hornwind.State, Parlune.Server.Machines.Hornwind.Extra>;

namespace Parlune.Server.Machines.Hornwind;

// The album: badges buy cards, and a full page is traded for its super free spins.
sealed partial class Machine112005
{
    /// <summary>
    /// The index runs through the pages card by card, so page 2, card 4 is 2 * 9 + 4 = 22. Redeem
    /// depends on this order.
    /// </summary>
    static readonly Choice[] cards =
    [
        .. Enumerable.Range(0, Album.PageCount * Page.CardCount).Select(index =>
            new Choice("card", new { pageIndex = index / Page.CardCount, giftIndex = index % Page.CardCount }, index)),
    ];

    protected override IReadOnlyList<Choice> Choices(State state)
    {
        var album = state.Album;
        if (state.Bonus is not null || state.FreeSpins is not null)
            return [];
        // While a page owes a free card, only such a page sells, whatever the badges would buy;
        // full pages stay on offer.
        bool owesCard = Array.Exists(album.Pages, page => page.FreeCardBet > 0);
        var offered = new List<Choice>();
        foreach (var (index, page) in album.Pages.Index())
        {
            // Any card of a full page asks for its super free spins.
            bool full = page.Status == PageStatus.Full;
            bool onSale = page.Status == PageStatus.Open && (owesCard ? page.FreeCardBet > 0 : album.Badges >= CardPrice(index));
            for (int card = 0; (full || onSale) && card < Page.CardCount; card++)
            {
                if (full || !page.Has(card))
                    offered.Add(cards[index * Page.CardCount + card]);
            }
        }
        return offered;
    }

    protected override void Redeem(Step step)
    {
        var (index, card) = Math.DivRem(step.Choice!.Index, Page.CardCount);
        if (step.State.Album.Pages[index].Status == PageStatus.Full)
            StartSuperSpins(step, index);
        else
            TurnCard(step, index, card);
    }

    protected override void CollectFreeSpins(Step step)
    {
        var played = step.State.Album;
        var album = step.FreeSpins.Type == SuperSpins ? played.PageOver() : played;
        step.State = step.State with { Album = album };
        step.Extra.RefitRhinoInfo = Rhinos(step.State, []);
        var info = InfoOf(album, withPages: true);
        // In round 0 the next page opens only now, so the answer still names the old page, as
        // over, and announces the next one as open. After the last page Current doesn't move, and
        // the plain info goes out.
        step.Extra.CollectExtraInfo = album.Round == 0 && album.Current != played.Current
            ? info with { PageIndex = played.Current, CurrentPageStatus = PageStatus.Over, NextPageStatus = PageStatus.Open }
            : info;
    }

    void TurnCard(Step step, int index, int cardIndex)
    {
        var album = step.State.Album;
        var page = album.Pages[index];
        bool free = page.FreeCardBet > 0;
        // A bought card plays at the average bet of the badges held, which is read before Spent
        // takes some away. A free card keeps the bet of the card that doubled.
        long bet = free ? page.FreeCardBet : Paylines.AverageBet(album.BadgeBets, album.Badges);
        var gift = free ? DrawDoubledGift(step.Chance) : DrawGift(step.Chance, page, odds.Album.Pages[index].DoublingWorth);
        var card = new Card(cardIndex, gift.Type, gift.Type == GiftType.Coins ? gift.Coins * bet : 0);

        Card[] turned = [.. page.Cards, card];
        var status = turned.Length == Page.CardCount ? PageStatus.Full : PageStatus.Open;
        // A free card is drawn from coins only, so this sets FreeCardBet back to 0 and the debt is
        // paid once.
        page = new Page(status, turned, page.Bets + bet, FreeCardBet: gift.Type == GiftType.Double ? bet : 0);
        album = (free ? album : album.Spent(CardPrice(index))).With(index, page);
        step.State = step.State with { Album = album };
        step.Win(card.RedeemedChips, "album cards");
        step.Extra.CollectExtraInfo = InfoOf(album) with
        {
            GiftIndex = cardIndex,
            RedeemResult = new RedeemResult(gift.Type, card.RedeemedChips, NextGiftIsFree: page.FreeCardBet > 0),
        };
        // DrawGift never lets this gift be the ninth card, so the page is still open when the
        // spins start.
        if (gift.Type == GiftType.FreeSpins)
            StartFreeSpins(step, BonusSpins, odds.Album.BonusSpins, bet, rhinos: 0, step.Chance.Pick(odds.Album.BonusMultipliers));
    }

    /// <summary>A page's last card is always coins, and no page has two doubling cards.</summary>
    AlbumOdds.Gift DrawGift(Chance chance, Page page, int doublingWorth)
    {
        var gift = chance.Pick(odds.Album.Gifts);
        // A gift that is ruled out isn't drawn again: a doubling one becomes coins worth
        // doublingWorth, and any other keeps its own Coins.
        bool ruledOut = page.Cards.Length == Page.CardCount - 1
            || gift.Type == GiftType.Double && Array.Exists(page.Cards, card => card.GiftType == GiftType.Double);
        return ruledOut ? new(GiftType.Coins, gift.Type == GiftType.Double ? doublingWorth : gift.Coins) : gift;
    }

    AlbumOdds.Gift DrawDoubledGift(Chance chance)
    {
        var gift = chance.Pick(Array.FindAll(odds.Album.Gifts, entry => entry.Value.Type == GiftType.Coins));
        return gift with { Coins = 2 * gift.Coins };
    }

    void StartSuperSpins(Step step, int index)
    {
        var page = step.State.Album.Pages[index];
        var game = odds.Album.Pages[index];
        // With also makes this the current page, which is the one that PageOver closes later.
        // Playing takes its cards off offer.
        step.State = step.State with { Album = step.State.Album.With(index, page with { Status = PageStatus.Playing }) };
        step.Extra.CollectExtraInfo = InfoOf(step.State.Album);
        StartFreeSpins(step, SuperSpins, game.Spins, Paylines.AverageBet(page.Bets, Page.CardCount), game.Rhinos, game.Multiplier);
    }

    /// <summary>Lays badges on card ranks, adds them to the album and returns their count.</summary>
    int DropBadges(Step step, int[][] grid, Album album)
    {
        int wanted = step.Chance.Pick(odds.Album.Badges);
        var cells = wanted == 0 ? [] : step.Chance.Take(grid.CellsOf(symbol => symbol is > Zebra and < Drum), wanted);
        var badges = Array.ConvertAll(cells, cell =>
            new Badge(grid[cell.Col][cell.Row], cell.Col, cell.Row, step.Chance.Pick(odds.Album.BadgeCounts)));
        int count = badges.Sum(badge => badge.ItemCount);
        // Arrays compare by reference, so the pages go out only if the caller passed an album with
        // other pages, such as a renewed one. The test has to come before step.State is replaced.
        bool newPages = album.Pages != step.State.Album.Pages;
        step.State = step.State with { Album = album.Added(count, step.TotalBet) };
        step.Extra.CollectExtraInfo = InfoOf(step.State.Album, newPages) with { ItemSymbolInfos = badges.NullIfEmpty() };
        return count;
    }

    AlbumInfo InfoOf(Album album, bool withPages = false) =>
        new(album.Badges, album.Round, album.Current, album.Pages[album.Current].Status)
        {
            PageInfos = withPages ? [.. album.Pages.Select(InfoOf)] : null,
        };

    PageInfo InfoOf(Page page, int index) =>
        new(page.Status, page.FreeCardBet > 0, CardPrice(index), page.Cards.ToDictionary(card => card.Index));

    int CardPrice(int page) => odds.Album.Pages[page].CardPrice;
}

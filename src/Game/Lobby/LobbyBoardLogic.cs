/*
 * Holds the lobby's advertisements from the latest server config. The config event replaces both
 * lists, and the display list is filtered from the fixed boards at each call, against the state of
 * the shop, piggy bank and account. Callers should ask again after such a change, as an earlier
 * result doesn't follow it.
 */
namespace Hotfix;

/// <summary>What the server advertises in the lobby.</summary>
public class LobbyBoardLogic(Client client) : LogicBase(client)
{
    public List<FixedBoard> fixedBoardList { get; private set; } = [];
    public List<FloatedBoard> floatedBoardList { get; private set; } = [];

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) =>
        listeners.Add(EventBus.Subscribe<EventOnGetServerConfig>(OnGetServerConfig));

    void OnGetServerConfig(EventOnGetServerConfig e)
    {
        var boards = e.protocol?.resolveData?.lobbyBoards;
        // A config without boards empties the lists instead of keeping the old ones, so they are
        // never null.
        fixedBoardList = boards?.fixedBoards ?? [];
        floatedBoardList = boards?.floatedBoards ?? [];
    }

    /// <summary>The pages that lead somewhere now.</summary>
    public List<FixedBoard> GetDisplayFixedBoardList() => fixedBoardList.FindAll(static board => board.jumpType switch
    {
        FixedAdsType.SHOP_FIRST => Client.Iap?.GetHandler(ShopType.MAIN) is MainShopHandler shop && shop.IsBeforeFirstBuy(),
        FixedAdsType.ONETIME_OFFER => Client.Iap?.HasOneTimeOffer() == true,
        FixedAdsType.SPECIAL_OFFER => Client.Iap?.HasSpecialDealOffer() == true,
        FixedAdsType.PIGGY => Client.Iap?.GetHandler(ShopType.PIGGY_BANK) is PiggyBankShopHandler bank && !bank.IsLocked(),
        FixedAdsType.FACEBOOK => !Client.Player.HaveBindFackbook,
        _ => false,
    });
}

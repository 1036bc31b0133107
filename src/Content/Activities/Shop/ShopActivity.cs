/*
 * Gathers what the shop needs for the engine: two atlases, the dialogs and pages built by the
 * neighbouring classes, and the purchase sound, given as a function so that it is rendered only
 * when called.
 */
using Parlune.Content.Audio;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Activities.Shop;

sealed class ShopActivity() : Activity("Shop")
{
    public override IEnumerable<string> Atlases => ["ShopAtlas", "ShopPagesAtlas"];

    public override IEnumerable<Node> Templates =>
    [
        PurchaseDialogs.Collect("IAPCollectView"),
        PurchaseDialogs.Collect("IAPCollectView_v"),
        PurchaseDialogs.Failure(),
        CoinShop.Landscape(),
        CoinShop.Portrait(),
        CoinShop.LandscapeGuide(),
        CoinShop.PortraitGuide(),
        OfferDialogs.FirstOffer(portrait: false),
        OfferDialogs.FirstOffer(portrait: true),
        OfferDialogs.SpecialOffer(portrait: false),
        OfferDialogs.SpecialOffer(portrait: true),
        .. ShopEntrances.Pages,
    ];

    /// <summary>
    /// Only the title bar's entrance gets content here, built to that entrance's own size; other
    /// kinds get an empty list.
    /// </summary>
    public override IEnumerable<Node> Fill(Entrance entrance) =>
        entrance.Kind == EntranceKind.TitleBuy ? [ShopEntrances.TitleButtons(entrance.Width, entrance.Height)] : [];

    public override Recipes Sounds => new()
    {
        { "Shop_Purchase", () => LevelUp() },
    };
}

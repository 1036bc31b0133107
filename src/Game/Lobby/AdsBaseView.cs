/*
 * Builds the pages of the lobby's carousel and reacts to taps on them. Create picks the class for
 * a type, SetData loads the art and ties its button to ClickSelf, and the subclass decides what
 * opens. The loading task is kept until the page is destroyed and is released there.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>A page of the lobby's carousel.</summary>
public class AdsBaseView(Node node) : UIView(node)
{
    AssetLoadingTask? adTask;

    /// <summary>
    /// Types without a page of their own, such as SLOT, get the base class, whose tap does nothing.
    /// The page has no art until SetData is called.
    /// </summary>
    public static AdsBaseView Create(FixedAdsType type, Node node) => type switch
    {
        FixedAdsType.SHOP_FIRST => new AdsShopFirstView(node),
        FixedAdsType.ONETIME_OFFER => new AdsOneTimeOfferView(node),
        FixedAdsType.SPECIAL_OFFER => new AdsSpecialOfferView(node),
        FixedAdsType.PIGGY => new AdsPiggyView(node),
        FixedAdsType.FACEBOOK => new AdsFacebookView(node),
        _ => new AdsBaseView(node),
    };

    /// <summary>Loads the page's art; without it the page stays empty and leads nowhere.</summary>
    public virtual void SetData(FixedBoard board) => adTask = Client.Assets.LoadAsset($"Ads_{board.resource}", task =>
    {
        if (task.InstantiateAsset() is not { } art)
            return;
        art.SetParent(transform, keepWorld: false);
        if (art.Get<Button>() is { } button)
            button.Clicked = ClickSelf;
    });

    public virtual void ClickSelf() { }

    public override void OnDestroy()
    {
        base.OnDestroy();
        adTask?.Release();
    }
}

public sealed class AdsShopFirstView(Node node) : AdsBaseView(node)
{
    public override void ClickSelf() => EventBus.Dispatch(new EventShowDialog(DialogId.IAP_MAIN_STORE));
}

public sealed class AdsOneTimeOfferView(Node node) : AdsBaseView(node)
{
    public override void ClickSelf()
    {
        // Checked at the tap, since the offer may have ended while the page was on display.
        if (Client.Iap.HasOneTimeOffer())
            EventBus.Dispatch(new EventShowDialog(DialogId.ONE_TIME_OFFER));
    }
}

public sealed class AdsSpecialOfferView(Node node) : AdsBaseView(node)
{
    public override void ClickSelf()
    {
        if (Client.Iap.HasSpecialDealOffer())
            EventBus.Dispatch(new EventShowDialog(DialogId.SPECIAL_OFFER));
    }
}

public sealed class AdsPiggyView(Node node) : AdsBaseView(node)
{
    public override void ClickSelf()
    {
        // A missing bank compares as null, not false, so it opens nothing, just like a locked one.
        if (Piggy.Bank?.IsLocked() == false)
            Piggy.Open("Ads");
    }
}

public sealed class AdsFacebookView(Node node) : AdsBaseView(node)
{
    public override void ClickSelf()
    {
        // The account may have been connected after the page was made, so a tap then asks for
        // nothing.
        if (!Client.Player.HaveBindFackbook)
            EventBus.Dispatch(new EventBindingFaceBook());
    }
}

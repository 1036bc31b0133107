using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A row of the coin shop.</summary>
public sealed class MainShopProductItem(Node node) : UIView(node)
{
    const int CoinPictures = 4;

    // Where the coins stand: in landscape they make room for the amount that is struck out.
    const float PortraitCoinsY = 43.3f;
    const float RaisedCoinsY = 13.6f;

    Button buyBtn = null!;
    ProductInfo? product;

    /// <summary>The best and the popular pack have a picture of their own instead.</summary>
    public bool HasCoinPictures => transform.Find("CoinImg_1") != null;

    public override void BindingViewVariable() => buyBtn = BindClick("ShopBuyBtn", OnBuyClick);

    public override void OnViewReady()
    {
        SubscribeEvent<EventPaymentSuccess>(_ => buyBtn.Interactable = true);
        SubscribeEvent<EventPaymentFailed>(_ => buyBtn.Interactable = true);
    }

    /// <param name="extraRatio">All that the pack gives on top of its base coins now.</param>
    public void SetData(ProductInfo data, float extraRatio)
    {
        product = data;
        bool hasExtra = extraRatio > 0;
        Get<Label>("BuyTxt").Text = data.GetPriceLocalString();
        Get("BaseObj").Active = Get("ExtraObj").Active = hasExtra;
        Get<Label>("ExtraObj/ExtraTxt").Text = ShopTexts.Percent(extraRatio);
        ShopTexts.StrikeOut(Get<Label>("BaseObj/ChipTxt_2"), Get("BaseObj/HxImg"), data.BaseChips.GetCommaFormat());
        Get("VipPoint").Active = data.auxiliaryItems is [_, ..];
        Get<Label>("VipPoint/PointTxt").Text = data.auxiliaryItems?.FirstOrDefault()?.GetDescText() ?? "";

        var coins = Get<Label>("ChipTxt_1");
        coins.Text = hasExtra ? data.GetChipsWithExtra(extraRatio).GetCommaFormat() : data.primaryItem?.GetDescText() ?? "";
        var layout = coins.Node.Layout!;
        layout.Anchored = layout.Anchored with { Y = Client.ViewCtrl.IsPortrait ? PortraitCoinsY : hasExtra ? RaisedCoinsY : 0 };
    }

    public void ShowCoinPicture(int coinIndex)
    {
        for (int i = 0; i < CoinPictures; i++)
            SetActive($"CoinImg_{i + 1}", i == coinIndex);
    }

    void OnBuyClick()
    {
        if (product == null)
            return;
        buyBtn.Interactable = false;
        Client.Iap.BuyProduct(product);
        SoundManager.PlaySlotClickSound();
    }
}

/*
 * Asks the player about a purchase on a sheet built from the product: confirming runs the buy
 * action, which leads to PracticeStore.Pay, and cancelling reports "UserCancelled" to the
 * listener.
 */
using Parlune.Engine;
using SkiaSharp;
using static Parlune.Shell.StartScene;

namespace Parlune.Shell;

/// <summary>The store's own question before a purchase.</summary>
static class PurchaseSheet
{
    public static void Show(Stage stage, StoreProduct product, Action buy, Action cancel)
    {
        var sheet = new ServiceSheet(stage, "PurchaseSheet", "PRACTICE STORE", cancel);
        AddPicture(AddBox("PriceField", sheet.Node, 0, 88, 360, 92), "field", new Border(24, 24, 24, 24));
        // Comes with a dollar sign and two decimals in every culture, so 5 reads $5.00.
        AddText(sheet.Node, "Price", 88, 580, 80, 60, SKColors.White).Text = product.localizedPriceString;
        AddText(sheet.Node, "Promise", 8, 580, 44, 32, SKColors.White).Text = "No money is charged.";
        AddText(sheet.Node, "Reason", -36, 580, 36, 26, ServiceSheet.Lilac).Text = "The price is only for show.";
        sheet.AddConfirm("BuyBtn", "BUY", buy);
    }
}

using Parlune.Engine;
using SkiaSharp;
using static Parlune.Shell.StartScene;

namespace Parlune.Shell;

/// <summary>The store's own question before a purchase. It lies above everything that the game shows.</summary>
static class PurchaseSheet
{
    static readonly SKColor gold = new(0xff, 0xe0, 0x66);
    static readonly SKColor lilac = new(0xcd, 0xb6, 0xff);

    public static void Show(Stage stage, StoreProduct product, Action buy, Action cancel)
    {
        var canvas = AddCanvas("PurchaseSheet", stage.Find("Global")!, Layers.Top);
        canvas.Get<Canvas>()!.Resolution = stage.Root.Find<Canvas>("Global/DialogCanvas")!.Resolution;
        AddDim(canvas, "Dim", .68f);
        canvas.Find("Dim")!.Active = true;

        var sheet = AddBox("Sheet", canvas, 0, 0, 680, 440);
        AddPicture(sheet, "panel", new Border(60, 60, 60, 60));
        AddText(sheet, "Title", 150, 580, 60, 40, gold).Text = "PRACTICE STORE";
        AddText(sheet, "Price", 72, 580, 80, 60, SKColors.White).Text = product.localizedPriceString;
        AddText(sheet, "Promise", 0, 580, 44, 32, SKColors.White).Text = "No money is charged.";
        AddText(sheet, "Reason", -42, 580, 36, 24, lilac).Text = "The price is only for show.";

        var cancelNode = AddBox("CancelBtn", sheet, -150, -130, 240, 92);
        var cancelText = AddText(cancelNode, "Text", 4, 240, 92, 34, lilac);
        (cancelText.Text, cancelText.TakesHits) = ("CANCEL", true);
        cancelNode.Add<Button>().Clicked = () => Answer(cancel);
        var buyButton = AddButton(sheet, "BuyBtn", 140);
        buyButton.Node.Find<Label>("Text")!.Text = "BUY";
        buyButton.Clicked = () => Answer(buy);

        void Answer(Action answer)
        {
            canvas.Destroy();
            answer();
        }
    }
}

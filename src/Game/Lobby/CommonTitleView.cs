using Parlune.Engine;

namespace Hotfix;

/// <summary>The title bar of lobby and machines.</summary>
public class CommonTitleView(Node node) : UIView(node)
{
    Canvas? coinCanvas;

    /// <summary>Where flying coins go.</summary>
    public Picture? coinImg { get; protected set; }

    public override void BindingViewVariable()
    {
        coinImg = Get<Picture>("CoinObj/Coins");
        coinCanvas = transform.Find<Canvas>("CoinObj");
        SetCoinCanvas(0);
    }

    public override void OnViewReady() => SubscribeEvent<EventSetCoinCanvas>(e => SetCoinCanvas(e.popup));

    /// <summary>Lifts the coins above the dialogs while others fly to them.</summary>
    protected virtual void SetCoinCanvas(int popup)
    {
        if (coinCanvas == null)
            return;
        coinCanvas.SortsItself = popup != 0;
        coinCanvas.Layer = popup != 0 ? Layers.SystemDialog : Layers.UI;
        coinCanvas.Order = 1;
    }
}

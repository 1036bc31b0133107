/*
 * Shows the VIP level's logo and texts, and opens a tip on a click. Opening selects the tip, and
 * losing that selection is what calls HideVipTipView, so the two belong together.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The player's VIP level in the coin shop, with a tip that says what it adds to the packs.</summary>
public sealed class ShopVipBenefitsView(Node node) : UIView(node)
{
    const float TipTime = .5f;

    Node tip = null!;

    public override void BindingViewVariable()
    {
        tip = Get("VipTip");
        tip.Active = false;
        tip.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(HideVipTipView);
        BindClick("VipBtn", "MainShopVipBenefits", OnVipButtonClicked);
    }

    public override void OnViewReady() => InitVipBenefitsInfo();

    void InitVipBenefitsInfo()
    {
        transform.SetAsLastSibling();
        if (Client.Vip.GetLevelConfig() is not { } level)
            return;
        bool lowest = Client.Vip.vipLevel == 1;
        SetActive($"Logo/Logo{Client.Vip.vipLevel}", true);
        Get("BronzeText").Active = Get("VipTip/BronzeLevelText").Active = lowest;
        Get("VipPackagesImg").Active = Get("VipTip/OtherLevelText").Active = Get("VipTip/VipBenefitsTxt").Active = !lowest;
        Get<Label>("VipTip/VipNameTxt").Text = level.vipName?.ToUpperInvariant() ?? "";
        // A multiple of 1.2 leaves 0.2 and reads +20%.
        Get<Label>("VipTip/VipBenefitsTxt").Text = "+" + ShopTexts.WholePercent((float)(level.coinPackagesMultiple - 1));
    }

    void OnVipButtonClicked()
    {
        if (tip.Active)
            return;
        tip.Active = true;
        tip.Scale = new Vector3(0, 0, 1);
        tip.TweenScale(1, TipTime).Along(Curves.OutBack);
        // Without being selected, the tip would get no deselection to close it.
        Launch.Stage.Pointer.Select(tip);
    }

    void HideVipTipView()
    {
        if (!tip.Active)
            return;
        // Stops an opening that is still running, so that two tweens do not pull at the scale. The
        // tip stays active until it has shrunk, and clicks in that time are ignored.
        Launch.Stage.Tweens.Stop(tip);
        tip.Scale = Vector3.One;
        tip.TweenScale(0, TipTime).Along(Curves.InBack).OnEnd(() => tip.Active = false);
    }
}

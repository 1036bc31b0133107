using Parlune.Engine;

namespace Hotfix;

/// <summary>Shows the child of the player's VIP level, as the title bar does. A press opens the table of all levels.</summary>
public sealed class VipTitleView(Node node) : UIView(node)
{
    public override void BindingViewVariable()
    {
        if (transform.Find("Bg") != null)
            BindClick("Bg", OnVipClicked);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventOnVipLevelUp>(OnVipLevelUp);
        ShowLevel();
    }

    void OnVipLevelUp(EventOnVipLevelUp e) => ShowLevel();

    void ShowLevel()
    {
        string shown = $"VipLevel{Client.Vip?.vipLevel}";
        foreach (var child in transform.Children)
        {
            if (child.Name.StartsWith("VipLevel"))
                child.Active = child.Name == shown;
        }
    }

    static void OnVipClicked()
    {
        Log.LogUiClickEvent("TitleVip");
        DialogManager.ShowDialog<VipDetailDialog>(Client.ViewCtrl.IsPortrait ? "Vip_DetailV" : "Vip_Detail");
    }
}

/*
 * Shows a reward key's base sum, VIP multiple and total, read from the settlement passed as the
 * dialog's argument. Collecting and a failed load both report the coins through ShowCoins and then
 * release the inbox's end callback, so whatever waits on it goes on either way. On collecting, the
 * release waits until the coin flight has ended and the dialog was told to close.
 */
using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>The coins of a reward key. The player has them already; collecting brings them to the title bar.</summary>
public sealed class RewardKeyDialog : BaseDialog
{
    Button collectBtn = null!;

    public RewardKeyDialog(string address) : base(address) => SetPortraitScale(.8f);

    public override bool OutlivesScene => true;

    FeatureItemRewardKeyChipsSettlement Reward => GetArgument<FeatureItemRewardKeyChipsSettlement>()!;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        collectBtn = BindClick("Collect", OnCollectClick);
    }

    public override void OnViewReady()
    {
        Get<Label>("VipTxt").Text = Reward.vipMultiple.ToString(CultureInfo.InvariantCulture) + "X";
        Get<Label>("DeltaTxt").Text = Reward.GetDescText();
        var baseTxt = Get<Label>("BaseTxt");
        ShopTexts.StrikeOut(baseTxt, Get("BaseXian"), Reward.GetBaseDescText());
        // Half the text's preferred width, so this must follow StrikeOut: a text 200 wide moves
        // the node 100 to the left.
        Get("BaseTxt1").Position -= new Vector3(baseTxt.PreferredSize.X / 2, 0, 0);
        // Without a VIP multiple, the same sum would stand there struck out.
        foreach (string name in (string[])["BaseTxt", "BaseTxt1", "BaseXian"])
            Get(name).Active = Reward.vipMultiple > 1;
        SoundManager.Instance?.PlaySfx("Inbox_RewardKey");
    }

    void OnCollectClick()
    {
        // The disabled button also marks the collection as begun, which OnCloseClicked reads.
        collectBtn.Interactable = false;
        ShowCoins();
        FlyUtils.Fly(collectBtn.Node, () =>
        {
            OnCloseClickedNoSound();
            Client.Inbox.ReleaseEndCallBack();
        });
    }

    public override void OnCloseClicked()
    {
        // Closing counts as collecting. During the flight it does nothing, so the coins aren't
        // reported twice.
        if (collectBtn.Interactable)
            OnCollectClick();
    }

    protected override void OnLoadFailed()
    {
        ShowCoins();
        Client.Inbox.ReleaseEndCallBack();
    }

    void ShowCoins() =>
        EventBus.Dispatch(new EventBalanceUpdate(Reward.settlement?.DeltaToShow ?? 0, "RewardKey", hasAnimation: true, mute: true));
}

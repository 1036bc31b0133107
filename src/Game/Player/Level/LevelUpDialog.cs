/*
 * Fills the dialog from its LevelUpData: the level, the coins and a row of up to four rewards.
 * Collecting raises the shown balance, lets the coins fly and closes the dialog when they have
 * landed. chipsSettlement links the two halves: OnViewReady looks it up, and while it is null the
 * button merely closes.
 */
using System.Globalization;
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Celebrates a new level. The coins were granted already; collecting them only shows that.</summary>
[Popup(DialogId.LEVEL_UP, "LevelUpDialog", "LevelUpDialogV")]
public sealed class LevelUpDialog : BaseDialog
{
    const float ItemIntervalWidth = 160;

    /// <summary>The largest base bet times this is the largest total bet.</summary>
    const int LinesOfLargestBet = 50;

    Button collectButton = null!;
    FeatureItemChipsSettlement? chipsSettlement;

    public LevelUpDialog(string address) : base(address) => SetPortraitScale(.8f);

    public override void BindingViewVariable() => collectButton = BindClick("CollectBtn", OnCollectButtonClicked);

    public override void OnViewReady()
    {
        Log.LogStateEvent("ShowLevelUpDialog");
        // Without data chipsSettlement stays null, so the collect button can still close the
        // dialog.
        if (GetArgument<LevelUpData>() is not { } levelUp)
            return;
        Get<Label>("StarNode/LevelText").Text = levelUp.level.ToString(CultureInfo.InvariantCulture);
        chipsSettlement = MiscUtil.GetFeatureItem<FeatureItemChipsSettlement, FeatureItemSettlement>(levelUp.settlements);
        if (chipsSettlement != null)
            Get<Label>("CoinsNode/CoinsText").Text = $"{chipsSettlement.GetDescText()} COINS";
        ShowRewards(levelUp);
    }

    /// <summary>Shows what there is to tell, side by side in the middle.</summary>
    void ShowRewards(LevelUpData levelUp)
    {
        var vipPoints = MiscUtil.GetFeatureItem<FeatureItemVipPointSettlement, FeatureItemSettlement>(levelUp.settlements);
        var shown = new List<Node>();
        Reward("Node/VipNode00", "VipNode/VipPointsText", vipPoints?.GetDescText());
        // A value below 1 hides the node. A base bet of 2000 is shown as a total bet of 2000 * 50
        // = 100000, abbreviated.
        Reward("Node/MaxBetNode00", "MaxBetNode/MaxBetText", levelUp.maxBaseBet >= 1
            ? (levelUp.maxBaseBet * LinesOfLargestBet).GetAbbreviationFormat() : null);
        Reward("Node/FreeCoinsNode00", "FreeCoinsNode/FreeCoinsText", levelUp.freeBonusValue >= 1 ? $"+{levelUp.freeBonusValue}%" : null);
        Reward("Node/WonderSlotNode00", "WonderSlotNode/WonderSlotText", levelUp.wonderSlotsValue >= 1
            ? levelUp.wonderSlotsValue.GetAbbreviationFormat() : null);
        // Centres the row on x = 0: three rewards stand at -160, 0 and 160, two at -80 and 80.
        // Hidden ones leave no gap, as they are not in the list.
        for (int i = 0; i < shown.Count; i++)
            shown[i].Position = new Vector3(ItemIntervalWidth * (i + (1 - shown.Count) * .5f), shown[i].Position.Y, 0);

        // A null text hides the node and keeps it out of the row. The order of the calls is the
        // order from left to right.
        void Reward(string path, string label, string? text)
        {
            var node = Get(path);
            node.Active = text != null;
            if (text == null)
                return;
            node.Need<Label>(label).Text = text;
            shown.Add(node);
        }
    }

    void OnCollectButtonClicked()
    {
        // The dialog stays open during the flight, and a second press would add the same coins to
        // the shown balance again.
        collectButton.Interactable = false;
        Log.LogUiClickEvent("LevelUpDialogCollect");
        if (chipsSettlement == null)
        {
            OnCloseClicked();
            return;
        }
        // Raises ClientPlayer's balanceNum, not its chips. Without it the two counts would still
        // differ at the next scene switch, which logs an error.
        EventBus.Dispatch(new EventBalanceUpdate(chipsSettlement, hasAnimation: true, mute: false));
        FlyUtils.Fly(collectButton.Node, () =>
        {
            OnCloseClickedNoSound();
            // With null, LevelTitleView leaves the full bar and turns to the current level and its
            // real progress.
            EventBus.Dispatch(new EventUserExpUpdate(null));
        });
    }
}

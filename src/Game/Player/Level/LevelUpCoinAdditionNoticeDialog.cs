/*
 * Shows the percentage of the BoardInfo it was opened with and offers the way to the store.
 * FeatureLevel queues it for a board of TYPE_NOTICE_COIN_ADDITION.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>Tells that coin packs bring more from this level on.</summary>
[Popup(DialogId.NOTICE_COIN_ADDITION, "LevelUpPopup", "LevelUpPopupV")]
public sealed class LevelUpCoinAdditionNoticeDialog(string address) : BaseDialog(address)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        ShrinkOnNarrowScreen();
        BindClick("CheckBtn", OnCheckClicked);
    }

    public override void OnViewReady()
    {
        Log.LogStateEvent("ShowLevelUpCoinAddition");
        // Math.Round takes halves to the even number, so 12.5 shows as 12%. Without a board the
        // label is left as it is.
        if (GetArgument<BoardInfo>() is { } board)
            Get<Label>("AdditionText").Text = $"{Math.Round(board.param1)}%";
    }

    void OnCheckClicked()
    {
        Log.LogUiClickEvent("LevelUpCoinAdditionCheck");
        EventBus.Dispatch(new EventShowDialog(DialogId.IAP_MAIN_STORE));
        // Runs the override below, so a check is logged as a close too.
        OnCloseClicked();
    }

    public override void OnCloseClicked()
    {
        Log.LogUiClickEvent("LevelUpCoinAdditionClose");
        base.OnCloseClicked();
    }
}

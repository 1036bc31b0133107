using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Shows what is in the bank and sells it. Once it is paid, the shop opens the dialog in which it is broken.</summary>
public abstract class PiggyOfferDialog(string address) : PiggyDialog(address)
{
    protected string OpenSource => data as string ?? "";

    /// <param name="group">The node that has the buy button and its price.</param>
    protected void BindOffer(string rewardTxt, string group, string clickRecord, string successRecord)
    {
        var product = Piggy.Bank?.GetRecommendProduct();
        Get<Label>(rewardTxt).Text = Piggy.Bank?.BankChips.GetCommaFormat() ?? "";
        Get<Label>($"{group}/BreakBtnAll/BreakBtn_Txt").Text = $"BREAK {product?.GetPriceLocalString()}";
        var buyBtn = Get<Button>($"{group}/BreakBtnAll/BreakBtn");
        AllowBuying();
        buyBtn.Clicked = () =>
        {
            buyBtn.Interactable = false;
            Record(clickRecord);
            SoundManager.PlaySlotClickSound();
            Client.Iap.BuyProduct(product!);
        };
        SubscribeEvent<EventPaymentFailed>(_ => AllowBuying());
        SubscribeEvent<EventPaymentBeginTransaction>(e =>
        {
            if (e.transaction.shopType != ShopType.PIGGY_BANK)
                return;
            Record(successRecord);
            OnCloseClickedNoSound();
        });

        void AllowBuying() => buyBtn.Interactable = product != null && Piggy.Bank?.IsPaid == false;
    }

    protected void Record(string eventName) => Piggy.Record(eventName, OpenSource);
}

/// <summary>The piggy bank on the whole screen. Its argument says where it was opened.</summary>
public sealed class PiggyMainDialog(string address) : PiggyOfferDialog(address)
{
    const string HowToPlay = "UI/PiggyHowtoplay";

    static string Pig => Client.ViewCtrl.IsPortrait ? "UI/PiggyPigV" : "UI/PiggyPig";
    static bool IsFull => Piggy.Bank?.IsFull() == true;

    public override void BindingViewVariable()
    {
        if (!Client.ViewCtrl.IsPortrait)
            Get("UI").ShrinkOnSmallScreen();
        BindOffer($"{Pig}/MainDian/PiggyTxt", Pig, "piggy_buy_click", "piggy_buy_succeed");
        BindClick("PiggyXBtn", OnCloseClicked);
        BindClick("PiggySmBtn", OnInfoClick);
        BindClick($"{HowToPlay}/UI/BreakBtn/BreakBtn", OnKnowClick);
        Record("piggy_main_open");
    }

    public override void OnViewReady()
    {
        SetActive($"{Pig}/PiggyMainQipao/MaxOutTip", IsFull);
        SetActive($"{Pig}/PiggyMainQipao/FeedMeTip", !IsFull);
        SetActive($"{Pig}/Piggy/Video Player/Full", IsFull);
        SetActive($"{Pig}/Piggy/Video Player/Happy", !IsFull);
        Piggy.SilenceMachine();
        SoundManager.Instance?.PlayBgMusic("Piggy_Bgm");
        SoundManager.Instance?.PlaySfx("PiggyFlying_sfx");
    }

    void OnInfoClick()
    {
        Get(HowToPlay).SetShown(true);
        Record("piggy_info");
        SoundManager.PlaySlotClickSound();
    }

    void OnKnowClick()
    {
        Get(HowToPlay).SetShown(false);
        SoundManager.PlaySlotClickSound();
    }

    public override void OnCloseClicked()
    {
        Record("piggy_close_click");
        SoundManager.PlaySlotClickSound();
        if (IsFull)
            DialogManager.ShowDialog<PiggyConfirmDialog>("PiggyConfirm", this);
        else
            Leave();
    }

    public void Leave()
    {
        OnCloseClickedNoSound();
        Piggy.RestoreMusic();
        EventBus.Dispatch(new EventPiggyGuideEnd());
    }
}

/// <summary>Asks whether the player really wants to leave a full bank. Its argument is the dialog that he is leaving.</summary>
public sealed class PiggyConfirmDialog : BaseDialog
{
    public PiggyConfirmDialog(string address) : base(address) => SetPortraitScale(.8f);

    public override void BindingViewVariable()
    {
        BindClick("UI/StayBtn", OnYesClick);
        BindClick("UI/LeaveBtn", OnNoClick);
    }

    public override void OnViewReady() => Get<Label>("UI/PiggyTxt").Text = Piggy.Bank?.BankChips.GetCommaFormat() ?? "";

    void OnYesClick()
    {
        OnCloseClicked();
        Piggy.Record("piggy_confirm_buy");
    }

    void OnNoClick()
    {
        OnCloseClicked();
        GetArgument<PiggyMainDialog>()?.Leave();
        Piggy.Record("piggy_confirm_cancel");
    }
}

/// <summary>The offer that pops up by itself.</summary>
[Popup(DialogId.IAP_PIGGY, "PiggyPopup", "PiggyPopupV")]
public sealed class PiggyForcePopupDialog(string address) : PiggyOfferDialog(address)
{
    public override void BindingViewVariable()
    {
        BindOffer("UI/PiggyPopupTxt", "UI", "piggy_force_buy_click", "force_piggy_buy_succeed");
        BindClick("UI/CloseMenuItem", OnCloseClicked);
        Record("piggy_force_open");
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Record("piggy_force_close_click");
    }
}

/// <summary>Introduces the bank, beside its button. Its argument is the button's place among the dialogs.</summary>
public sealed class PiggyGuideDialog(string address) : PiggyDialog(address)
{
    public override void BindingViewVariable()
    {
        BindClick("UI/BreakBtnAll/BreakBtn", OnCheckClick);
        transform.Position = new Vector3((Vector2)data!, 0);
    }

    /// <summary>The button goes down to the title bar while a message lies over it.</summary>
    public override void OnCovered(bool covered) => EventBus.Dispatch(new EventSetPiggyCanvas(covered ? 0 : 1));

    void OnCheckClick()
    {
        Piggy.Open("Guide");
        EventBus.Dispatch(new EventSetPiggyCanvas(0));
        OnCloseClicked();
    }
}

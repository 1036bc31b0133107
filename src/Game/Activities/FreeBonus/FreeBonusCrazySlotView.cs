/*
 * Sells a spin and plays the outcome that came with the purchase. The shop's pending transaction
 * is the state that decides between the buy and the spin button, and payment events make
 * UpdateButtons read it again. A spin runs through PlaySpin of the base class to the reward view,
 * whose button calls Collect. CollectBack then either flies the coins and closes the dialog or
 * lets the player try again.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>The luxury slot. Its spin is bought and comes with its outcome; collecting the purchase pays it.</summary>
public sealed class FreeBonusCrazySlotView(Node node) : BonusSlotView(node)
{
    const float MusicDelay = 2.5f;

    Button buyBtn = null!;
    Button closeBtn = null!;
    /// <summary>
    /// The first press on close brings up the last offer; later presses leave directly.
    /// </summary>
    bool firstClose = true;

    protected override Parts Names { get; } = new(
        Body: "",
        LeverState: "HandObj_atk02",
        ReelEffect: "SlotsBg/SlotsBg_Particle01 (1)",
        WinEffect: "Crazy_Particle_big01",
        RowLight: "PaytableObj/Crazy_Particle_small01",
        JackpotLight: "PaytableObj/Crazy_Particle_small011");

    protected override string Title => "Luxury Slots";
    protected override BonusSlotInfo Info => Client.FreeBonus.crazySlot;

    internal static CrazySlotShopHandler? Shop => Client.Iap?.GetHandler<CrazySlotShopHandler>();

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        buyBtn = BindClick("BuyBtn", ClickBuyBtn);
        closeBtn = BindClick("CloseBtn", ClickCloseBtn);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventPaymentBeginTransaction>(e => BuySucess(e.transaction));
        // A failed payment leaves no transaction, so the buy and close buttons, locked by
        // ClickBuyBtn, become usable again.
        SubscribeEvent<EventPaymentFailed>(_ => UpdateButtons());
    }

    public override void Show()
    {
        base.Show();
        Get<Label>("BuyBtn/Text").Text = $"SPIN {Shop?.GetRecommendProduct()?.GetPriceLocalString()}";
        UpdateButtons();
        DelayCall(MusicDelay, static () => SoundManager.Instance?.PlayBgMusic("Slot_LuxurySlots_Bg"));
    }

    void BuySucess(Transaction transaction)
    {
        if (transaction.shopType == ShopType.CRAZY_SLOTS)
            UpdateButtons();
    }

    void UpdateButtons()
    {
        // A pending purchase counts as bought, whenever it was made, so a view opened with one
        // offers the spin right away. The close button is then hidden.
        bool bought = Shop?.GetTransaction() != null;
        spinBtn.Node.Active = bought;
        buyBtn.Node.Active = buyBtn.Interactable = !bought;
        closeBtn.Node.Active = closeBtn.Interactable = !bought;
        Get<Animator>("ArrowObj").Play(bought ? "ArrowObj_close" : "Point");
    }

    void ClickBuyBtn()
    {
        SoundManager.PlaySlotClickSound();
        if (Shop?.GetRecommendProduct() is not { } product)
            return;
        // Both stay locked until a payment event runs UpdateButtons, which prevents a second order
        // or leaving in the middle of the purchase.
        buyBtn.Interactable = closeBtn.Interactable = false;
        Get<Animator>("ArrowObj").Play("ArrowObj_close");
        Client.Iap.BuyProduct(product);
    }

    void ClickCloseBtn()
    {
        SoundManager.PlaySlotClickSound();
        if (firstClose)
            DialogManager.ShowDialog<FreeBonusSlotConfirmDialog>("FreeBonusSlotConfirmDialog", new LastOffer(ClickBuyBtn, Dialog.Close));
        else
            Dialog.Close();
        firstClose = false;
    }

    protected override void ClickSpinBtn()
    {
        // The spin shows the result stored in the transaction; without one of this type there is
        // nothing to play.
        if (Shop?.GetTransaction() is not { primaryItem: FeatureItemCrazySlotResult result } transaction)
            return;
        // Stays off afterwards, because the transaction has one outcome to show.
        spinBtn.Interactable = false;
        var win = new BonusWin(result.hitIndex, result.baseChips, result.vipChips, result.lineSymbolIds);
        PlaySpin(win, result.finalChips, FreeBonusRewardType.TYPE_LUXURY_SLOT, () => Collect(transaction));
        SoundManager.PlaySlotClickSound();
    }

    void Collect(Transaction transaction)
    {
        // Hides the dialog's own close button while the server is asked.
        Dialog.AllowClose(false);
        Client.Iap.ConsumeServerPayment(transaction, CollectBack);
    }

    void CollectBack(ConsumeResult? result, Action<Action?>? continuation)
    {
        if (isDestroyed)
            return;
        var dialog = Dialog;
        // No result means that the purchase was not consumed. The collect button works again with
        // the same transaction, and the dialog may be closed.
        if (result == null)
        {
            dialog.rewardView.AllowCollect();
            dialog.AllowClose(true);
            MiscUtil.ShowCommonDialog(null, "UI_NOTICE_IAP_NOT_COLLECTED");
            return;
        }
        dialog.rewardView.FlyCoins((result.primaryItem as FeatureItemCoinSettlement)?.settlement, () =>
        {
            // The dialog closes before the payment flow continues, and both wait for the coins to
            // land.
            dialog.Close();
            continuation?.Invoke(null);
        });
    }
}

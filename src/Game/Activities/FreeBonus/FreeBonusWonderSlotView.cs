/*
 * Gives the base class the node names and the claim for a free slot spin. A tap on the spin button
 * locks it and the dialog's closing and sends the claim; ShowWin then passes the result stored in
 * Client.FreeBonus to PlaySpin. Collecting sets the reels back to their resting symbols and flies
 * the coins, after which the dialog finishes.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>The free spin that four claims of the free coins lead to.</summary>
public sealed class FreeBonusWonderSlotView(Node node) : BonusSlotView(node)
{
    static readonly int[] restingSymbols = [6, 1, 5];

    protected override Parts Names { get; } = new(
        Body: "UI/",
        LeverState: "HandObj_atk",
        ReelEffect: "SlotsBg/SlotsBg_Particle01",
        WinEffect: "Wonder_Particle_big02",
        RowLight: "PaytableObj/Wonder_Particle_small02",
        JackpotLight: "PaytableObj/Wonder_Particle_small022");

    protected override string Title => "Razoro Dadov";
    protected override BonusSlotInfo Info => Bonus.wonderSlot;

    static FeatureFreeBonus Bonus => Client.FreeBonus;

    protected override void ClickSpinBtn()
    {
        SetWaiting(true);
        Bonus.ClaimWonderSlot(ShowWin, failed: () => SetWaiting(false));
        SoundManager.Instance?.PlaySfx("Slot_WonderSlots_Spin");
    }

    void SetWaiting(bool waiting)
    {
        // A failed claim may be answered after the view has gone, when button and dialog must be
        // left alone.
        if (isDestroyed)
            return;
        spinBtn.Interactable = !waiting;
        Dialog.AllowClose(!waiting);
    }

    void ShowWin()
    {
        if (!isDestroyed)
            PlaySpin(Bonus.slotWin, Bonus.slotRewardSettlement?.delta ?? 0, FreeBonusRewardType.TYPE_WONDER_SLOT, OnClickCollect);
    }

    void OnClickCollect()
    {
        SetReels(restingSymbols);
        Dialog.rewardView.FlyCoins(Bonus.slotRewardSettlement, Dialog.CollectWonderSlotRewardComplete);
    }
}

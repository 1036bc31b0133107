/*
 * Holds the displayed bet with its limit and lock flags, and derives the text, the buttons and the
 * glow from them. SetTotalBet brings in new values and reports a changed amount through a
 * callback; the plus, minus and maximum buttons only report a press, so the amount moves when the
 * owner calls SetTotalBet in return. EnableBetChange can be called later to block or free the
 * buttons without losing the stored flags. UpdateSpinUiState switches between the normal and the
 * free group of nodes, which both receive the same bet text.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// The bet on the spin panel, with the buttons that change it. In free spins it is fixed, and a counter stands beside it.
/// </summary>
public class BetView
{
    readonly Node normalBetObj;
    readonly Node freeBetObj;
    readonly Label? totalBetText;
    readonly Label? freeBetText;
    readonly Label freeSpinCountTxt;
    readonly Button? maxBetButton;
    readonly Button addBetButton;
    readonly Button addBetMaxButton;
    readonly Button minusBetButton;
    readonly Animator? maxBetFxAnimator;
    readonly TipView levelUpUnlockTipView;
    readonly Action<long> changed;
    bool isMaxBet;
    bool isMinBet;
    long totalBetNum;

    /// <param name="pressed">Called when a button is pressed, with its name for the statistics.</param>
    /// <param name="changed">Called when the shown bet changes.</param>
    public BetView(Node panel, Action<SlotEventType, string> pressed, Action<long> changed)
    {
        this.changed = changed;
        normalBetObj = panel.Need("NormalBet");
        freeBetObj = panel.Need("FreeBet");
        totalBetText = normalBetObj.Find<Label>("BetText");
        freeBetText = freeBetObj.Find<Label>("FreeBetText");
        freeSpinCountTxt = freeBetObj.Need<Label>("FreeCountText");
        maxBetFxAnimator = normalBetObj.Find<Animator>("BetBg_fx");
        levelUpUnlockTipView = new TipView(panel.Need("LevelUpUnlockBetTip"));

        maxBetButton = panel.Find<Button>("MaxBetButton");
        if (maxBetButton != null)
            maxBetButton.Clicked = () => pressed(SlotEventType.TYPE_SPIN_UI_MAX_BET, "SpinUiMaxBet");
        addBetButton = normalBetObj.Need<Button>("AddButton");
        addBetButton.Clicked = () => pressed(SlotEventType.TYPE_SPIN_UI_ADD_BET, "SpinUiAddBet");
        minusBetButton = normalBetObj.Need<Button>("SubButton");
        minusBetButton.Clicked = () => pressed(SlotEventType.TYPE_SPIN_UI_MINUS_BET, "SpinUiMinusBet");
        addBetMaxButton = normalBetObj.Need<Button>("AddBetMaxButton");
        addBetMaxButton.Clicked = OnAddBetMaxClick;
        addBetButton.Node.Whole = addBetMaxButton.Node.Whole = normalBetObj;

        // Going through free mode first hides the average mark in both groups; the second call
        // leaves the normal one visible.
        UpdateSpinUiState(isFreeSpin: true, isAverage: false);
        UpdateSpinUiState(isFreeSpin: false, isAverage: false);
    }

    public bool IsLocked { get; private set; }

    void OnAddBetMaxClick()
    {
        levelUpUnlockTipView.ShowTip();
        SoundManager.PlaySlotClickSound();
    }

    /// <summary>
    /// The flags are stored first because UpdateTotalBet and EnableBetChange read them. They and
    /// the buttons are refreshed even when the amount is the same.
    /// </summary>
    public void SetTotalBet(long totalBet, bool inIsMaxBet, bool inIsMinBet, bool lockBet)
    {
        isMinBet = inIsMinBet;
        isMaxBet = inIsMaxBet;
        IsLocked = lockBet;
        // The stored amount starts at 0, so the first bet other than 0 counts as a change and
        // reaches the callback.
        if (totalBet != totalBetNum)
        {
            totalBetNum = totalBet;
            UpdateTotalBet(lockBet);
            if (totalBetText != null)
                FlyUtils.Bump(totalBetText.Node);
            changed(totalBet);
            if (isMaxBet)
                HandlerMaxBetFxAnimator(isOpen: true);
        }
        if (!inIsMaxBet)
            HandlerMaxBetFxAnimator(isOpen: false);
        // Comes last, since it settles the maximum button that UpdateTotalBet may have set, and
        // covers a lock that changed without the amount.
        EnableBetChange(!lockBet);
    }

    public void UpdateTotalBet(bool isFreeSpin)
    {
        string text = totalBetNum.GetCommaFormat();
        if (totalBetText != null)
            totalBetText.Text = text;
        if (freeBetText != null)
            freeBetText.Text = text;
        if (maxBetButton != null)
            maxBetButton.Interactable = !isMaxBet && !IsLocked && !isFreeSpin;
    }

    /// <summary>At the highest bet the plus gives way to a button that tells why it goes no further.</summary>
    public void EnableBetChange(bool bEnable)
    {
        // A lock outranks the argument: true leaves the buttons off until SetTotalBet clears the
        // lock.
        bool allowed = bEnable && !IsLocked;
        if (maxBetButton != null)
            maxBetButton.Interactable = allowed && !isMaxBet;
        addBetButton.Interactable = allowed && !isMaxBet;
        minusBetButton.Interactable = allowed && !isMinBet;
        addBetButton.Node.Active = !isMaxBet;
        addBetMaxButton.Node.Active = isMaxBet;
    }

    public void HandlerMaxBetFxAnimator(bool isOpen)
    {
        if (maxBetFxAnimator is not { } effect)
            return;
        if (isOpen)
        {
            effect.Node.Active = true;
            // The group around the effect is hidden in free mode, and then nothing is played.
            if (effect.Node.ActiveInTree)
                effect.Play("Open");
        }
        else if (effect.Node.ActiveInTree && effect.State is "Open" or "Loop")
        {
            // Only a glow in one of these two states is switched off; in a hidden group the node's
            // own flag stays as it was.
            effect.Node.Active = false;
        }
    }

    /// <summary>Free mode or normal mode; free spins at an average bet show a mark in place of the bet.</summary>
    public void UpdateSpinUiState(bool isFreeSpin, bool isAverage)
    {
        freeBetObj.Active = isFreeSpin;
        normalBetObj.Active = !isFreeSpin;
        if (maxBetButton != null)
            maxBetButton.Node.Active = !isFreeSpin;
        if (isFreeSpin)
            Show(freeBetObj, isAverage, "FreeAverageBet", "FreeTotalBetImg", "FreeBetText");
        else
            Show(normalBetObj, isAverage, "AverageBet", "TotalBetImage", "BetText");
    }

    /// <summary>
    /// The mark replaces caption and sum together, and a child that the panel lacks is passed over.
    /// </summary>
    static void Show(Node bet, bool isAverage, string mark, string caption, string sum)
    {
        SetActive(bet, mark, isAverage);
        SetActive(bet, caption, !isAverage);
        SetActive(bet, sum, !isAverage);
    }

    static void SetActive(Node parent, string name, bool active)
    {
        if (parent.Find(name) is { } child)
            child.Active = active;
    }

    /// <summary>Shows the current free spin and their total; in a respin game inside free spins the counter is one lower.</summary>
    public void UpdateFreeSpinCountText(int leftCount, int totalCount, bool enterRoomFromLink)
    {
        // With 10 spins and 9 left this gives 10 - 9 + 1 = 2, so 2/10, or 1/10 from a respin game.
        // With 0 left the sum would be 11, and Min holds it at 10.
        int current = Math.Min(totalCount, totalCount - leftCount + (enterRoomFromLink ? 0 : 1));
        freeSpinCountTxt.Text = $"{current}/{totalCount}";
    }

    public void SetCountCaption(string caption)
    {
        if (freeBetObj.Find<Label>("FreeCaption") is { } label)
            label.Text = caption;
    }
}

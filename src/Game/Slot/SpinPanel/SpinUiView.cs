using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// The panel under the reels: spin, stop, bet and win. It decides nothing: presses go as events to the running step,
/// and the steps say what it shows.
/// </summary>
public class SpinUiView : SlotView
{
    const float IdealPortraitWidth = 1220;

    // Within this time, a press where STOP was means STOP.
    const double SecondPressTime = .5;

    protected readonly MaxBetTipView? maxBetTipView;
    readonly Button spinButton;
    readonly Button stopButton;
    readonly Button autoSpinStopButton;
    readonly Label autoSpinNumText;
    readonly Animator? spinButtonFxAnimator;
    readonly AutoSpinSelectView autoSpinSelectView;
    readonly BetView bet;
    readonly WinLabelView win;
    readonly IncreaseBetTip increaseBetTip;
    readonly TapToSpinGuide tapToSpin;
    readonly List<UIView> entrances;
    ISlotEventDispatcher eventDispatcher = null!;
    double stopPressed = double.NegativeInfinity;
    bool meansStop;

    public SpinUiView(Node node) : base(node)
    {
        spinButton = node.Need<Button>("Canvas/SpinButton");
        spinButton.Clicked = OnSpinButtonClick;
        spinButton.Node.GetOrAdd<HoldClickButton>().onLongClick = OnSpinButtonLongClick;
        var spinPresses = spinButton.Node.GetOrAdd<PointerEventCustomHandler>();
        spinPresses.BindingPointerDown(_ => OnSpinButtonDown());
        spinPresses.BindingPointerUp(_ => spinButtonFxAnimator?.Play("FxOff"));
        stopButton = node.Need<Button>("StopButton");
        stopButton.Clicked = () => Raise(SlotEventType.TYPE_SPIN_UI_STOP, "SpinUiStop");
        autoSpinStopButton = node.Need<Button>("AutoStopButton");
        autoSpinStopButton.Clicked = OnAutoStopClick;
        foreach (var button in (Button[])[stopButton, autoSpinStopButton])
            button.Node.GetOrAdd<PointerEventCustomHandler>().BindingPointerDown(_ => stopPressed = Launch.Stage.Clock.Time);
        foreach (var button in (Button[])[spinButton, stopButton, autoSpinStopButton])
        {
            button.Node.GetOrAdd<KeyPress>().Key = "Space";
            button.Node.Whole = node;
        }
        autoSpinNumText = node.Need<Label>("AutoStopButton/AutoSpinNumText");
        spinButtonFxAnimator = node.Find<Animator>("Canvas/SpinButtonFx");
        autoSpinSelectView = new AutoSpinSelectView(node.Need("AutoSpinSelectPanel"), OnAutoSpinChosen);

        bet = new BetView(node, OnBetButtonClick, OnBetChanged);
        maxBetTipView = node.Find("MaxBetTip") is { } tip ? new MaxBetTipView(tip) : null;
        win = new WinLabelView(node);
        increaseBetTip = new IncreaseBetTip(node.Need("BetTipAttachNode"));
        entrances = Entrances.Bind(node);
        // Nothing can be pressed before a step asks for it: a feature may go on from an earlier visit.
        ShowSpinButton(false);
        AdaptView();
        tapToSpin = new TapToSpinGuide(node.Need("Canvas"));
        tapToSpin.CheckAndInitializeTapToSpinGuide(spinButton.Node);
    }

    public void InitializedView(ISlotEventDispatcher dispatcher) => eventDispatcher = dispatcher;

    void AdaptView()
    {
        bool portrait = transform.Name.Contains("Vertical");
        if (portrait && ViewController.deviceReferenceResolution.X >= ViewController.designResolution.X)
            return;
        float scale = ViewController.GetViewAdaptScale(portrait ? IdealPortraitWidth : -1);
        transform.Scale = new Vector3(scale, scale, 1);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        tapToSpin.Destroy();
        increaseBetTip.Destroy();
        foreach (var entrance in entrances)
            entrance.Destroy();
    }

    void OnSpinButtonDown()
    {
        meansStop = Launch.Stage.Clock.Time - stopPressed < SecondPressTime;
        if (spinButton.Interactable && !meansStop)
            spinButtonFxAnimator?.Play("FxOn");
    }

    void OnSpinButtonClick()
    {
        if (meansStop)
            return;
        autoSpinSelectView.CheckAndHideSelectView();
        tapToSpin.CheckAndCleanTapToSpinGuide();
        Log.LogUiClickEvent("SpinUiSpin");
        SoundManager.Instance?.PlaySfx("Slot_ClickSpin");
        eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_SPIN);
    }

    void OnSpinButtonLongClick()
    {
        if (meansStop)
            return;
        spinButtonFxAnimator?.Play("FxOff");
        if (!tapToSpin.IsShown)
        {
            if (autoSpinSelectView.CheckAndShowSelectView())
                return;
            Log.LogUiClickEvent("SpinUiAutoSpin");
        }
        OnSpinButtonClick();
    }

    void OnAutoSpinChosen(int count) => eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN, count);

    void OnAutoStopClick()
    {
        Log.LogUiClickEvent("SpinUiAutoSpinStop");
        eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN_STOP);
    }

    void OnBetButtonClick(SlotEventType type, string record)
    {
        if (type != SlotEventType.TYPE_SPIN_UI_MINUS_BET)
        {
            EventBus.Dispatch(new EventUserIncreasedBet(true));
            increaseBetTip.Hide();
        }
        Raise(type, record);
    }

    void Raise(SlotEventType type, string record)
    {
        Log.LogUiClickEvent(record);
        SoundManager.PlaySlotClickSound();
        eventDispatcher.DispatcherEvent(type);
    }

    void OnBetChanged(long totalBet)
    {
        Log.LogStateEvent("BetChange", new() { ["TotalBet:"] = totalBet });
        eventDispatcher.BroadcastViewEvent(SlotEventType.TYPE_SLOT_BET_CHANGED);
        eventDispatcher.OnBetChanged();
    }

    /// <summary>Nothing covers the place of the button that starts and stops spins.</summary>
    public bool IsWithinReach => Launch.Stage.Pointer.HitOn(spinButton.Node)?.IsBelow(transform) == true;

    public void ShowSpinButton(bool interactable)
    {
        Show(spinButton, true, interactable);
        Show(stopButton, false, false);
        autoSpinStopButton.Node.Active = false;
        EnableBetChange(interactable);
    }

    public void ShowStopButton(bool interactable)
    {
        spinButton.Node.Active = false;
        Show(stopButton, true, interactable);
        autoSpinStopButton.Node.Active = false;
        EnableBetChange(false);
    }

    public void ShowAutoStopButton(bool interactable)
    {
        spinButton.Node.Active = false;
        stopButton.Node.Active = true;
        Show(autoSpinStopButton, true, interactable);
        EnableBetChange(false);
    }

    /// <summary>The reels have stopped, so a press on their stop button would do nothing. Auto spin's STOP stays.</summary>
    public void EndReelStop()
    {
        if (!autoSpinStopButton.Node.Active)
            ShowSpinButton(false);
    }

    static void Show(Button button, bool shown, bool interactable)
    {
        button.Node.Active = shown;
        button.Interactable = interactable;
    }

    /// <summary>A number below 0, as for endless spins, hides the counter.</summary>
    public void UpdateAutoSpinLeftCount(int leftCount)
    {
        autoSpinNumText.Node.Active = leftCount >= 0;
        if (leftCount >= 0)
            autoSpinNumText.Text = leftCount.ToString();
    }

    public void SetTotalBet(long totalBet, bool isMaxBet, bool isMinBet, bool lockBet) =>
        bet.SetTotalBet(totalBet, isMaxBet, isMinBet, lockBet);

    /// <summary>The player can't change the bet now.</summary>
    public bool IsBetLocked => bet.IsLocked;

    public void UpdateTotalBet(bool isFreeSpin) => bet.UpdateTotalBet(isFreeSpin);

    public void EnableBetChange(bool bEnable) => bet.EnableBetChange(bEnable);

    public void HandlerMaxBetFxAnimator(bool isOpen) => bet.HandlerMaxBetFxAnimator(isOpen);

    /// <summary>Free mode or normal mode; free spins at an average bet show a mark in place of the bet.</summary>
    public void UpdateSpinUiState(bool isFreeSpin, bool isAverage) => bet.UpdateSpinUiState(isFreeSpin, isAverage);

    /// <summary>Shows the current free spin and their total.</summary>
    public void UpdateFreeSpinCountText(int leftCount, int totalCount, bool enterRoomFromLink) =>
        bet.UpdateFreeSpinCountText(leftCount, totalCount, enterRoomFromLink);

    /// <summary>What is counted there: free spins, unless a machine says otherwise.</summary>
    public void SetCountCaption(string caption = "FREE SPINS") => bet.SetCountCaption(caption);

    /// <summary>Seconds until the running count-up, with the tail of a large win, is over.</summary>
    public float GetNumAnimationEndTime() => win.GetNumAnimationEndTime();

    public Vector3 GetWinLabelWorldPosition() => win.GetWinLabelWorldPosition();

    public void UpdateWinLabelChips(long winChips) => win.UpdateWinLabelChips(winChips);

    /// <summary>Counts the label up from what it shows; a large win in an enlarged display.</summary>
    public void UpdateWinLabelChipsWithAnimation(long winChips, float duration, bool winOutAni, string? audioName, string? stopAudioName) =>
        win.UpdateWinLabelChipsWithAnimation(winChips, duration, winOutAni, audioName, stopAudioName);

    /// <summary>Ends any count-up at once. With 0, the last win fades away.</summary>
    public void StopWinAnimation(long endWinCoinNum) => win.StopWinAnimation(endWinCoinNum);

    /// <summary>The player has jumped to the highest bet. The bet's glow says enough, so the usual panel shows no tip.</summary>
    public virtual void ShowMexBetTip() { }

    public void ShowIncreaseBetTip1() => increaseBetTip.Show("IncreaseBet", "ShowGuideBetIncreaseTip1", StepId.ID_BET_INCREASE_TIP_1);

    public void ShowIncreaseBetTip2() => increaseBetTip.Show("IncreaseBet2", "ShowGuideBetIncreaseTip2", StepId.ID_BET_INCREASE_TIP_2);

    public void CheckAndHideIncreaseBetTip() => increaseBetTip.Hide();
}

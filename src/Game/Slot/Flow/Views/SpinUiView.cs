/*
 * Turns presses on the spin panel into slot events, and shows the buttons, bet, free-spin count
 * and win that the flow's steps set. The constructor finds the parts, wires the buttons and leaves
 * everything locked; InitializedView then supplies the dispatcher, which must happen before a
 * press or a bet change. Button state comes from the Show methods together with the lock and limit
 * flags kept by SetTotalBet. The win part keeps a target amount and an end time, so steps can ask
 * how long a count-up still runs or cut it short. Guide and tip views are loaded on demand and
 * removed by the matching press.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>
/// The panel under the reels: spin, stop, bet and win. It decides nothing: presses go as events to the running step,
/// and the steps say which buttons show.
/// </summary>
public class SpinUiView : SlotView
{
    const float IdealPortraitWidth = 1220;
    /// <summary>
    /// Seconds added to the reported end time of a large win, beyond the count-up itself.
    /// </summary>
    const float LargeWinTail = 1;
    const float FadeTime = 1;
    const float FadeDelay = .5f;
    const float TipScaleTime = .25f;
    const float TipTime = 3;

    readonly Button spinButton;
    readonly Button stopButton;
    readonly Button autoSpinStopButton;
    /// <summary>
    /// May be missing from a panel, so each use checks for null.
    /// </summary>
    readonly Button? maxBetButton;
    readonly Button addBetButton;
    readonly Button addBetMaxButton;
    readonly Button minusBetButton;
    readonly Label? totalBetText;
    readonly Label? freeBetText;
    readonly Label winText;
    readonly Label largeWinText;
    readonly Label freeSpinCountTxt;
    readonly Label autoSpinNumText;
    readonly Node freeBetObj;
    readonly Node normalBetObj;
    readonly Animator? winAnimationAnimator;
    readonly Animator? spinButtonFxAnimator;
    readonly Animator? maxBetFxAnimator;
    readonly AutoSpinSelectView autoSpinSelectView;
    readonly TipView levelUpUnlockTipView;

    /// <summary>
    /// Stays null until InitializedView; presses and SetTotalBet both use it.
    /// </summary>
    ISlotEventDispatcher eventDispatcher = null!;
    /// <summary>
    /// This and the two limit flags keep what SetTotalBet was last told, so EnableBetChange can't
    /// open a locked bet.
    /// </summary>
    bool isBetLocked;
    bool isMaxBet;
    bool isMinBet;
    long totalBetNum;
    /// <summary>
    /// The amount the win label stands for. During a count-up it is already the target, not the
    /// number on show.
    /// </summary>
    long winCoinNum;
    /// <summary>
    /// A time on the stage clock, not a duration; 0 means that nothing runs.
    /// </summary>
    double numAnimationEnd;
    string? numAnimationStopAudioName;
    SoundSource? numAnimationAudioSource;
    Sequence? fadeSequence;
    /// <summary>
    /// Set from the constructor until the first spin press, and makes a long press count as a plain
    /// spin.
    /// </summary>
    UIView? guideTapSpin;
    UIView? increaseBetTip;

    public SpinUiView(Node node) : base(node)
    {
        // Wires a button that the panel must have; a missing one fails here with its path, not
        // later at a press.
        Button Press(string path, Action action)
        {
            var button = node.Find<Button>(path)
                ?? throw new InvalidDataException($"The spin panel '{node.Name}' has no button '{path}'.");
            button.Clicked = action;
            return button;
        }

        spinButton = Press("Canvas/SpinButton", OnSpinButtonClick);
        var hold = spinButton.Node.GetOrAdd<HoldClickButton>();
        hold.onLongClick = OnSpinButtonLongClick;
        spinButton.Node.GetOrAdd<PointerEventCustomHandler>().onPointerDownAction = _ => OnSpinButtonDown();
        stopButton = Press("StopButton", () => Raise(SlotEventType.TYPE_SPIN_UI_STOP, "SpinUiStop"));
        autoSpinStopButton = Press("AutoStopButton", OnAutoStopClick);
        foreach (var button in (Button[])[spinButton, stopButton, autoSpinStopButton])
            button.Node.GetOrAdd<KeyPress>().Key = "Space";
        maxBetButton = node.Find<Button>("MaxBetButton");
        if (maxBetButton != null)
            maxBetButton.Clicked = () => RaiseBet(SlotEventType.TYPE_SPIN_UI_MAX_BET, "SpinUiMaxBet");
        addBetButton = Press("NormalBet/AddButton", () => RaiseBet(SlotEventType.TYPE_SPIN_UI_ADD_BET, "SpinUiAddBet"));
        minusBetButton = Press("NormalBet/SubButton", () => Raise(SlotEventType.TYPE_SPIN_UI_MINUS_BET, "SpinUiMinusBet"));
        addBetMaxButton = Press("NormalBet/AddBetMaxButton", OnAddBetMaxClick);

        totalBetText = node.Find<Label>("NormalBet/BetText");
        freeBetText = node.Find<Label>("FreeBet/FreeBetText");
        freeSpinCountTxt = node.Find<Label>("FreeBet/FreeCountText")!;
        autoSpinNumText = node.Find<Label>("AutoStopButton/AutoSpinNumText")!;
        winText = node.Find<Label>("WinText")!;
        largeWinText = node.Find<Label>("WinAnimation/LargeWinText")!;
        freeBetObj = node.Find("FreeBet")!;
        normalBetObj = node.Find("NormalBet")!;
        winAnimationAnimator = node.Get<Animator>();
        spinButtonFxAnimator = node.Find<Animator>("Canvas/SpinButtonFx");
        maxBetFxAnimator = node.Find<Animator>("NormalBet/BetBg_fx");

        autoSpinSelectView = new AutoSpinSelectView(node.Find("AutoSpinSelectPanel")!, OnAutoSpinChosen);
        levelUpUnlockTipView = new TipView(node.Find("LevelUpUnlockBetTip")!);
        // Nothing can be pressed before a step asks for it: a feature may go on from an earlier visit.
        ShowSpinButton(false);
        // Runs once for each mode, so that the average-bet marks of both groups are hidden; the
        // second call leaves the panel in normal mode.
        UpdateSpinUiState(isFreeSpin: true, isAverage: false);
        UpdateSpinUiState(isFreeSpin: false, isAverage: false);
        AdaptView();
        CheckAndInitializeTapToSpinGuide();
    }

    public void InitializedView(ISlotEventDispatcher dispatcher) => eventDispatcher = dispatcher;

    void AdaptView()
    {
        bool portrait = transform.Name.Contains("Vertical");
        // A portrait panel keeps its size when the device is at least as wide as the design; only
        // a narrower one is scaled. Landscape panels always pass through the scaling.
        if (portrait && ViewController.deviceReferenceResolution.X >= ViewController.designResolution.X)
            return;
        float scale = ViewController.GetViewAdaptScale(portrait ? IdealPortraitWidth : -1);
        transform.Scale = new Vector3(scale, scale, 1);
    }

    // ---- what the buttons say ----

    void Raise(SlotEventType type, string record, params object[] args)
    {
        Log.LogUiClickEvent(record);
        SoundManager.PlaySlotClickSound();
        eventDispatcher.DispatcherEvent(type, args);
    }

    /// <summary>
    /// For presses that raise the bet: they also announce the increase and take away the tip that
    /// asks for it. The minus button goes straight to Raise.
    /// </summary>
    void RaiseBet(SlotEventType type, string record)
    {
        EventBus.Dispatch(new EventUserIncreasedBet(true));
        CheckAndHideIncreaseBetTip();
        Raise(type, record);
    }

    void OnSpinButtonDown()
    {
        // The press effect starts only on a button that can be used; the click and long-click
        // handlers end it.
        if (spinButton.Interactable)
            spinButtonFxAnimator?.Play("FxOn");
    }

    void OnSpinButtonClick()
    {
        spinButtonFxAnimator?.Play("FxOff");
        // A spin closes an open auto-spin panel and completes the guide before the event goes out.
        autoSpinSelectView.CheckAndHideSelectView();
        CheckAndCleanTapToSpinGuide();
        Log.LogUiClickEvent("SpinUiSpin");
        SoundManager.Instance?.PlaySfx("Slot_ClickSpin");
        eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_SPIN, []);
    }

    void OnSpinButtonLongClick()
    {
        spinButtonFxAnimator?.Play("FxOff");
        // While the guide shows, a long press spins once. Otherwise it opens the auto-spin panel,
        // and falls back to a single spin when that doesn't open.
        if (guideTapSpin == null)
        {
            if (autoSpinSelectView.CheckAndShowSelectView())
                return;
            Log.LogUiClickEvent("SpinUiAutoSpin");
        }
        OnSpinButtonClick();
    }

    void OnAutoSpinChosen(int count) => eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN, [count]);

    void OnAutoStopClick()
    {
        Log.LogUiClickEvent("SpinUiAutoSpinStop");
        eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN_STOP, []);
    }

    /// <summary>
    /// This button stands in for the add button at the highest bet, so it explains the limit and
    /// raises no bet event.
    /// </summary>
    void OnAddBetMaxClick()
    {
        levelUpUnlockTipView.ShowTip();
        SoundManager.PlaySlotClickSound();
    }

    // ---- which buttons show ----

    public void ShowSpinButton(bool interactable)
    {
        Show(spinButton, true, interactable);
        Show(stopButton, false, false);
        autoSpinStopButton.Node.Active = false;
        // The bet can be changed only while a spin can be started; the two methods below always
        // close it.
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
        // The stop button is made visible as well, and its interactable state is left as it was.
        stopButton.Node.Active = true;
        Show(autoSpinStopButton, true, interactable);
        EnableBetChange(false);
    }

    static void Show(Button button, bool shown, bool interactable)
    {
        button.Node.Active = shown;
        button.Interactable = interactable;
    }

    public void EnableBetChange(bool bEnable)
    {
        // A request to open the bet can't override the lock. At the highest bet the add button
        // also gives its place to addBetMaxButton, locked or not.
        bool allowed = bEnable && !isBetLocked;
        if (maxBetButton != null)
            maxBetButton.Interactable = allowed && !isMaxBet;
        addBetButton.Interactable = allowed && !isMaxBet;
        minusBetButton.Interactable = allowed && !isMinBet;
        addBetButton.Node.Active = !isMaxBet;
        addBetMaxButton.Node.Active = isMaxBet;
    }

    /// <summary>A number below 0, as for endless spins, hides the counter.</summary>
    public void UpdateAutoSpinLeftCount(int leftCount)
    {
        autoSpinNumText.Node.Active = leftCount >= 0;
        if (leftCount >= 0)
            autoSpinNumText.Text = leftCount.ToString();
    }

    // ---- bet ----

    public void SetTotalBet(long totalBet, bool inIsMaxBet, bool inIsMinBet, bool lockBet)
    {
        // The flags are stored before anything else, as UpdateTotalBet and the listeners of the
        // events below may depend on them.
        isMinBet = inIsMinBet;
        isMaxBet = inIsMaxBet;
        isBetLocked = lockBet;
        // The same amount again refreshes flags and buttons but sends no event. The number starts
        // at 0, so the first real bet counts as a change.
        if (totalBet != totalBetNum)
        {
            totalBetNum = totalBet;
            UpdateTotalBet(lockBet);
            Log.LogStateEvent("BetChange", new() { ["TotalBet:"] = totalBet });
            // Views hear of the change first, then the handler of the running step.
            eventDispatcher.BroadcastViewEvent(SlotEventType.TYPE_SLOT_BET_CHANGED, []);
            eventDispatcher.DispatcherEvent(SlotEventType.TYPE_SLOT_BET_CHANGED, []);
            if (isMaxBet)
                HandlerMaxBetFxAnimator(isOpen: true);
        }
        if (!inIsMaxBet)
            HandlerMaxBetFxAnimator(isOpen: false);
        // Comes last and so overrides what UpdateTotalBet set on the max button.
        EnableBetChange(!lockBet);
    }

    public void UpdateTotalBet(bool isFreeSpin)
    {
        string text = Extension.GetCommaFormat(totalBetNum);
        if (totalBetText != null)
            totalBetText.Text = text;
        if (freeBetText != null)
            freeBetText.Text = text;
        // Any reason to lock the bet may come in as isFreeSpin; SetTotalBet passes its lock here.
        if (maxBetButton != null)
            maxBetButton.Interactable = !isMaxBet && !isBetLocked && !isFreeSpin;
    }

    /// <summary>Free mode or normal mode; free spins at an average bet show a mark in place of the bet.</summary>
    public void UpdateSpinUiState(bool isFreeSpin, bool isAverage)
    {
        freeBetObj.Active = isFreeSpin;
        normalBetObj.Active = !isFreeSpin;
        if (maxBetButton != null)
            maxBetButton.Node.Active = !isFreeSpin;
        string[] bet = isFreeSpin ? ["FreeTotalBetImg", "FreeBetText"] : ["TotalBetImage", "BetText"];
        var shown = isFreeSpin ? freeBetObj : normalBetObj;
        foreach (string name in bet)
            Toggle(shown, name, !isAverage);
        Toggle(shown, isFreeSpin ? "FreeAverageBet" : "AverageBet", isAverage);
    }

    static void Toggle(Node parent, string name, bool active)
    {
        // Panels differ in their parts, so a missing child is skipped.
        if (parent.Find(name) is { } child)
            child.Active = active;
    }

    public void HandlerMaxBetFxAnimator(bool isOpen)
    {
        if (maxBetFxAnimator is not { } effect)
            return;
        if (isOpen)
        {
            effect.Node.Active = true;
            // The effect can be switched on under a hidden parent, as in free mode; then it isn't
            // played.
            if (effect.Node.ActiveInTree)
                effect.Play("Open");
        }
        else if (effect.Node.ActiveInTree && effect.State is "Open" or "Loop")
        {
            effect.Node.Active = false;
        }
    }

    // ---- win ----

    /// <summary>Seconds until the running count-up, with the tail of a large win, is over.</summary>
    public float GetNumAnimationEndTime() => (float)Math.Max(0, numAnimationEnd - Launch.Stage.Clock.Time);

    public Vector3 GetWinLabelWorldPosition() => winText.Node.WorldPosition;

    public void UpdateWinLabelChips(long winChips)
    {
        winCoinNum = winChips;
        // Stops a running fade or count-up on this label and restores full opacity, or the new
        // text could be faded or overwritten.
        Launch.Stage.Tweens.Stop(winText);
        winText.Color = new SKColorF(1, 1, 1, 1);
        // Zero shows as an empty label, not as "0".
        winText.Text = largeWinText.Text = winChips == 0 ? "" : Extension.GetCommaFormat(winChips);
    }

    /// <summary>Counts the label up from what it shows.</summary>
    public void UpdateWinLabelChipsWithAnimation(long winChips, float duration, bool winOutAni, string? audioName, string? stopAudioName)
    {
        // Nothing to count when there is no win or the target is already this amount.
        if (winChips <= 0 || winChips == winCoinNum)
            return;
        StopCounting();
        winText.Color = new SKColorF(1, 1, 1, 1);
        numAnimationAudioSource = null;
        var label = winOutAni ? largeWinText : winText;
        if (winOutAni)
            winAnimationAnimator?.Play("Start");
        // The former target, so a count-up that interrupts another goes on from that one's end
        // value, not from the number on show.
        long from = winCoinNum;
        // Halfway from 100 to 300 shows 200. At the end the exact amount is written, since a
        // double can't hold every long. The large label counts alone; the normal one gets its text
        // at the end.
        Launch.Stage.Tweens.Play(label, label.Node, duration, () => part =>
            label.Write($"{(part >= 1 ? winChips : from + (long)((winChips - from) * (double)part)):N0}"))
            .OnEnd(() =>
            {
                winText.Text = Extension.GetCommaFormat(winChips);
                if (winOutAni)
                    winAnimationAnimator?.Play("End");
                EndCountSound();
            });
        numAnimationEnd = Launch.Stage.Clock.Time + duration + (winOutAni ? LargeWinTail : 0);
        numAnimationStopAudioName = stopAudioName;
        if (!string.IsNullOrEmpty(audioName))
            numAnimationAudioSource = AudioUtil.Instance.PlayAudioFx(audioName);
        // Set now rather than at the end, so a repeated call with the same amount doesn't start
        // again.
        winCoinNum = winChips;
    }

    /// <summary>Ends any count-up at once. With 0, the last win fades away.</summary>
    public void StopWinAnimation(long endWinCoinNum)
    {
        StopCounting();
        // Read before "End" is played, as the fade below waits longer when the large display still
        // has to leave.
        bool large = winAnimationAnimator?.State is "Loop" or "Start";
        if (large)
            winAnimationAnimator!.Play("End");
        // Jumps to the full amount, since winCoinNum already holds the target. It also resets the
        // opacity, so it must come before the fade starts.
        UpdateWinLabelChips(winCoinNum);
        if (endWinCoinNum == 0)
            fadeSequence = Launch.Stage.Tweens.Sequence(winText.Node).Wait(large ? FadeDelay : 0).Then(winText.TweenAlpha(0, FadeTime));
        // Must come before the stop sound's name is cleared below, or the closing sound would be
        // lost.
        EndCountSound();
        numAnimationEnd = 0;
        numAnimationStopAudioName = null;
        // The next count-up starts from here: after a call with 0 it runs from 0, although the old
        // number may still be fading.
        winCoinNum = endWinCoinNum;
    }

    void StopCounting()
    {
        Launch.Stage.Tweens.Stop(winText);
        Launch.Stage.Tweens.Stop(largeWinText);
        fadeSequence?.Stop();
        fadeSequence = null;
    }

    void EndCountSound()
    {
        // The closing sound plays only when it cuts off a counting sound that is still heard.
        if (numAnimationAudioSource is { Playing: true } source)
        {
            source.Stop();
            if (!string.IsNullOrEmpty(numAnimationStopAudioName))
                AudioUtil.Instance.PlayAudioFx(numAnimationStopAudioName);
        }
        numAnimationAudioSource = null;
    }

    /// <summary>Which free spin of how many runs now; in a respin game inside free spins the counter stands one lower.</summary>
    public void UpdateFreeSpinCountText(int leftCount, int totalCount, bool enterRoomFromLink)
    {
        // With 10 spins and 7 left it shows 4/10, or 3/10 with the respin flag. The limit keeps 0
        // left at 10/10 instead of 11/10.
        int current = Math.Min(totalCount, totalCount - leftCount + (enterRoomFromLink ? 0 : 1));
        freeSpinCountTxt.Text = $"{current}/{totalCount}";
    }

    /// <summary>What is counted there: free spins, unless a machine says otherwise.</summary>
    public void SetCountCaption(string caption = "FREE SPINS")
    {
        if (freeBetObj.Find<Label>("FreeCaption") is { } label)
            label.Text = caption;
    }

    // ---- tips and guide ----

    public void ShowIncreaseBetTip1() => ShowIncreaseBetTip("IncreaseBet", "ShowGuideBetIncreaseTip1", StepId.ID_BET_INCREASE_TIP_1);

    public void ShowIncreaseBetTip2() => ShowIncreaseBetTip("IncreaseBet2", "ShowGuideBetIncreaseTip2", StepId.ID_BET_INCREASE_TIP_2);

    void ShowIncreaseBetTip(string address, string record, StepId step)
    {
        var tip = new UIView(address);
        tip.Load(transform.Find("BetTipAttachNode")!, callback: () =>
        {
            // Set only when loading is done, so the hide method never meets a tip without its
            // parts.
            increaseBetTip = tip;
            tip.transform.Scale = Vector3.Zero;
            tip.transform.TweenScale(1, TipScaleTime);
            tip.DelayCall(TipTime, CheckAndHideIncreaseBetTip);
            if (Client.ViewCtrl.IsPortrait && tip.transform.Find("AddButton_fx")?.Layout is { } effect)
                effect.Anchored = new Vector2(0, -30);
            Log.LogStateEvent(record, stepId: step);
        });
    }

    public void CheckAndHideIncreaseBetTip()
    {
        if (increaseBetTip is not { } tip)
            return;
        // Cleared first: the timer and a bet press may both ask to hide the tip, and the second
        // then does nothing.
        increaseBetTip = null;
        tip.transform.Find("Tip")?.TweenScale(0, TipScaleTime).OnEnd(tip.Destroy);
    }

    void CheckAndInitializeTapToSpinGuide()
    {
        if (Client.Get<FeatureGuide>()?.CheckNeedShowTapSpin() != true)
            return;
        var canvas = transform.Find("Canvas")!;
        // Stored before loading ends, so even an early press is taken as the answer to the guide.
        var guide = guideTapSpin = new UIView("TapSpinTip");
        guide.Load(canvas, spinButton.Node.Position, callback: () =>
        {
            // First among the canvas's children, which puts the hand behind the spin button.
            guide.transform.Index = 0;
            // Deferred rather than done inside the load callback.
            guide.DelayCall(0, () => Lift(canvas, true));
            Log.LogStateEvent("ShowGuideTapToSpin", stepId: StepId.ID_SHOW_GUIDE_TAP_TO_SPIN);
        });
    }

    void CheckAndCleanTapToSpinGuide()
    {
        if (guideTapSpin is not { } guide)
            return;
        // Cleared first, so the guide's steps are recorded for one press only.
        guideTapSpin = null;
        Lift(transform.Find("Canvas")!, false);
        if (Client.Get<FeatureGuide>() is { } steps)
        {
            // Both steps are marked done, but only the second asks for a sync, so one covers the
            // two.
            steps.UpdateGuideStepMap("GuideEnterRoom", true, syncToServer: false);
            steps.UpdateGuideStepMap("GuideTapToSpin", true, syncToServer: true);
        }
        guide.Destroy();
        Log.LogUiClickEvent("GuideSpinClicked", stepId: StepId.ID_GUIDE_SPIN_CLICK);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // Tips and guide are views of their own, so those still open are destroyed along with the
        // panel.
        guideTapSpin?.Destroy();
        increaseBetTip?.Destroy();
    }

    // The hand must lie above the reels' frame, the button above the hand.
    static void Lift(Node node, bool lifted)
    {
        if (node.Get<Canvas>() is not { } canvas)
            return;
        // Layer and order are set in both cases; SortsItself switches the canvas's own sorting on
        // and off.
        canvas.SortsItself = lifted;
        canvas.Layer = Layers.UI;
        canvas.Order = 10;
    }
}

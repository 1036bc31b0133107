using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// Moves a reel along a curve: start, steady run until the result is in and the reel's turn has come, stop. All ways
/// are counted in rows. As soon as the end is known so is the number of rows that still enter, and the reel feeds
/// exactly these, whatever the curve and the frame times: so it comes to rest on the result.
/// </summary>
public class CubicBezierReelSpinningUpdater : IReelSpinningUpdater
{
    protected enum SpinningModeType
    {
        TYPE_EASING_IN,
        TYPE_STEADY_LOOP,
        TYPE_STEADY,
        TYPE_STEADY_DRUM,
        TYPE_EASING_OUT,
    }

    const int NoTarget = -1;
    const double Tolerance = 1e-6;

    /// <summary>Rows a second that are too fast for the eye.</summary>
    const double RushingSpeed = 12;

    protected readonly PanelView? panelViewToControl;
    protected readonly ReelAnimationLogicHandler? reelAnimationLHControl;
    protected ReelView reelViewToControl = null!;

    protected Action<IReelSpinningUpdater>? onLeaveEasingInMode;
    protected Action<IReelSpinningUpdater>? onEnterEasingOutMode;
    protected Action<IReelSpinningUpdater>? onStartBounce;
    protected Action<IReelSpinningUpdater>? onSpinningEndCallback;

    protected bool updateEnabled;
    protected bool isSpinResultReceived;
    protected bool isEarlyStopTriggered;
    protected bool needWaitDrum;

    /// <summary>The provider was asked how many rows more the result needs.</summary>
    protected bool inFixSpinResultMode;

    protected CubicBezierSpinningEasingConfig easingConfig = null!;
    protected CubicBezier bezier = null!;
    protected SpinningModeType spinningMode;
    protected double easingModeSpeedMultiplier = 1;
    protected double steadyModeSpeedMultiplier = 1;
    protected double frameTime;

    /// <summary>What the end of a phase left of the frame.</summary>
    double spareTime;

    /// <summary>Time and way on the curve.</summary>
    protected double easingElapsedTime;
    protected double easingModeMoveStepY;

    /// <summary>What was left of the curve when the steady run began.</summary>
    protected double easingModeLeftStep;

    /// <summary>Rows a second, the way so far, and the way at which the steady run ends.</summary>
    protected double steadySpeed;
    protected double steadyModeMoveStepY;
    protected double steadyModeNeedMoveStepY;

    /// <summary>The rows that still enter the reel until it stands; below 0 while nobody knows.</summary>
    protected int leftStepToSpinning;

    /// <summary>So many rows must still come when the end is fixed, for the whole result to find its place.</summary>
    protected int leastStepForCorrectReplaceSpinResult;
    protected float symbolCellHeight;

    /// <summary>How far the reel hangs below its place, in its own units.</summary>
    protected double displacement;

    public CubicBezierReelSpinningUpdater(
        int updaterIndex, ReelView reelView, PanelView? panelView = null, ReelAnimationLogicHandler? reelAnimationLogicHandler = null)
    {
        panelViewToControl = panelView;
        reelAnimationLHControl = reelAnimationLogicHandler;
        UpdateViewToControl(updaterIndex, reelView);
    }

    public int UpdaterIndex { get; set; }
    public int PanelIndex { get; private set; }
    public int ReelIndex { get; private set; }
    public SpinningEasingType EasingType => SpinningEasingType.TYPE_CUBIC_BEZIER;

    public bool IsActive() => updateEnabled;

    public void UpdateViewToControl(int updaterIndex, ReelView reelView)
    {
        UpdaterIndex = updaterIndex;
        reelViewToControl = reelView;
        PanelIndex = reelView.PanelId;
        ReelIndex = reelView.ReelIndex;
        symbolCellHeight = reelView.SymbolCellHeight;
        leastStepForCorrectReplaceSpinResult = reelView.MaxSymbolHeight + reelView.ReelSymbolCount;
    }

    public void StartSpinning(ISpinningEasingConfig config, ReelSpinningEventsCallback eventCallback)
    {
        easingConfig = (CubicBezierSpinningEasingConfig)config;
        easingConfig.SetUpConfig();
        bezier = easingConfig.Bezier!;
        (onLeaveEasingInMode, onEnterEasingOutMode, onStartBounce, onSpinningEndCallback) = eventCallback;
        updateEnabled = true;
        RestStateToDefault();
    }

    public virtual void RestStateToDefault()
    {
        spinningMode = SpinningModeType.TYPE_EASING_IN;
        easingModeSpeedMultiplier = steadyModeSpeedMultiplier = 1;
        easingElapsedTime = easingModeMoveStepY = easingModeLeftStep = 0;
        steadySpeed = steadyModeMoveStepY = steadyModeNeedMoveStepY = 0;
        leftStepToSpinning = NoTarget;
        isSpinResultReceived = isEarlyStopTriggered = needWaitDrum = inFixSpinResultMode = false;
        displacement = reelViewToControl.Displacement;
    }

    public virtual void Update(double frameTime)
    {
        if (!updateEnabled)
            return;
        this.frameTime = frameTime;
        double way = Move();
        // The rest of the frame belongs to the next phase: the reel must not falter between the two.
        if (spareTime > Tolerance && updateEnabled)
        {
            this.frameTime = spareTime;
            way += Move();
        }
        reelViewToControl.Rushes = updateEnabled && way > RushingSpeed * frameTime;
    }

    double Move()
    {
        bool easing = spinningMode is SpinningModeType.TYPE_EASING_IN or SpinningModeType.TYPE_EASING_OUT;
        double way = easing ? GetDeltaYInEasingMode() : GetDeltaYInSteadyMode();
        displacement += way * symbolCellHeight;
        while (displacement > symbolCellHeight && leftStepToSpinning != 0)
        {
            CheckFixeSpinResultMode();
            AdvanceOneRow();
            displacement -= symbolCellHeight;
        }
        // A curve may overshoot by more than the one cell that waits above the window.
        reelViewToControl.UpdateSymbolDisplacement((float)Math.Min(displacement, symbolCellHeight));
        HandlerStateUpdate();
        return way;
    }

    void AdvanceOneRow()
    {
        reelViewToControl.AdvanceOneRow(leftStepToSpinning);
        if (leftStepToSpinning > 0)
            leftStepToSpinning--;
    }

    protected double GetDeltaYInEasingMode()
    {
        easingElapsedTime += easingModeSpeedMultiplier * frameTime;
        double end = spinningMode == SpinningModeType.TYPE_EASING_IN ? StartDuration : easingConfig.easingDuration;
        spareTime = Math.Max(0, easingElapsedTime - end) / easingModeSpeedMultiplier;
        easingElapsedTime = Math.Min(easingElapsedTime, end);
        double before = easingModeMoveStepY;
        easingModeMoveStepY = bezier.Solve(easingElapsedTime / easingConfig.easingDuration) * easingConfig.easingStep;
        return easingModeMoveStepY - before;
    }

    protected double GetDeltaYInSteadyMode()
    {
        double speed = steadyModeSpeedMultiplier * steadySpeed;
        double delta = speed * frameTime;
        if (spinningMode != SpinningModeType.TYPE_STEADY_LOOP)
            delta = Math.Min(delta, steadyModeNeedMoveStepY - steadyModeMoveStepY);
        spareTime = frameTime - delta / speed;
        steadyModeMoveStepY += delta;
        return delta;
    }

    double StartDuration => Math.Min(easingConfig.timeEnterSteady, easingConfig.easingDuration);

    protected void HandlerStateUpdate()
    {
        switch (spinningMode)
        {
            case SpinningModeType.TYPE_EASING_IN:
                HandleEasingInState();
                break;
            case SpinningModeType.TYPE_STEADY_LOOP:
                HandleSteadyLoopState();
                break;
            case SpinningModeType.TYPE_EASING_OUT:
                HandleEasingOutState();
                break;
            default:
                HandleSteadyState();
                break;
        }
    }

    void HandleEasingInState()
    {
        if (easingElapsedTime < StartDuration)
            return;
        spinningMode = SpinningModeType.TYPE_STEADY_LOOP;
        double meanSpeed = easingConfig.easingStep / easingConfig.easingDuration;
        steadySpeed = bezier.Slope(easingElapsedTime / easingConfig.easingDuration) * meanSpeed;
        // A curve that stands still or runs back here would never bring the reel on.
        if (!(steadySpeed > 0))
            steadySpeed = meanSpeed;
        easingModeLeftStep = easingConfig.easingStep - easingModeMoveStepY;
        Raise(ref onLeaveEasingInMode);
        CheckTriggerSpecialDrum();
    }

    protected virtual void HandleSteadyLoopState()
    {
        if (!isSpinResultReceived || needWaitDrum)
            return;
        double wait = easingConfig.steadyIncreaseStep * (UpdaterIndex + 1);
        double target = easingConfig.steadyLeastStep + wait;
        if (isEarlyStopTriggered)
            target = NextWholeStep;
        else if (steadyModeMoveStepY >= easingConfig.steadyLeastStep)
            target = Math.Floor(steadyModeMoveStepY) + wait;
        spinningMode = SpinningModeType.TYPE_STEADY;
        FixStopTarget(target);
    }

    protected virtual void HandleSteadyState()
    {
        double over = steadyModeMoveStepY - steadyModeNeedMoveStepY;
        if (over < 0)
            return;
        // With a long way to stop the question has not come up yet, and on the curve it would be too late.
        if (!inFixSpinResultMode && AskForExtraSteps())
            return;
        spinningMode = SpinningModeType.TYPE_EASING_OUT;
        easingModeMoveStepY += over;
        if (over > 0)
            easingElapsedTime = easingConfig.BezierY!.Solve(easingModeMoveStepY / easingConfig.easingStep) * easingConfig.easingDuration;
        Raise(ref onEnterEasingOutMode);
    }

    void HandleEasingOutState()
    {
        if (easingModeMoveStepY >= easingConfig.easingStep)
            Raise(ref onStartBounce);
        if (easingElapsedTime < easingConfig.easingDuration)
            return;
        while (leftStepToSpinning > 0)
            AdvanceOneRow();
        displacement = 0;
        reelViewToControl.UpdateSymbolDisplacement(0);
        Raise(ref onStartBounce);
        updateEnabled = false;
        onSpinningEndCallback?.Invoke(this);
    }

    void Raise(ref Action<IReelSpinningUpdater>? callback)
    {
        var once = callback;
        callback = null;
        once?.Invoke(this);
    }

    protected double NextWholeStep => Math.Floor(steadyModeMoveStepY) + 1;

    /// <summary>
    /// Ends the steady run there, or later where the result needs more rows, or a part of a row is missing for the
    /// reel to stand on its grid.
    /// </summary>
    protected void FixStopTarget(double target)
    {
        double total = target - steadyModeMoveStepY + easingModeLeftStep;
        double missing = leastStepForCorrectReplaceSpinResult - total;
        if (missing > 0)
        {
            target += Math.Ceiling(missing);
            total += Math.Ceiling(missing);
        }
        double rows = total + displacement / symbolCellHeight;
        leftStepToSpinning = (int)Math.Ceiling(rows - Tolerance);
        steadyModeNeedMoveStepY = target + leftStepToSpinning - rows;
    }

    void CheckFixeSpinResultMode()
    {
        if (!inFixSpinResultMode && leftStepToSpinning > 0 && leftStepToSpinning <= leastStepForCorrectReplaceSpinResult)
            AskForExtraSteps();
    }

    bool AskForExtraSteps()
    {
        inFixSpinResultMode = true;
        int extra = reelViewToControl.GetExtraSpinStepForFixSpinResult(leftStepToSpinning);
        if (extra < 1)
            return false;
        steadyModeNeedMoveStepY += extra;
        leftStepToSpinning += extra;
        return true;
    }

    public void OnSpinResultReceived(bool needWaitDrum)
    {
        // After an early stop nobody would release the reel.
        this.needWaitDrum = needWaitDrum && !isEarlyStopTriggered;
        isSpinResultReceived = true;
        if (spinningMode == SpinningModeType.TYPE_STEADY_LOOP)
            CheckTriggerSpecialDrum();
    }

    public void OnWaitDrumEnd() => needWaitDrum = false;

    public virtual void OnTriggerEarlyStop()
    {
        if (!updateEnabled)
            return;
        isEarlyStopTriggered = true;
        if (!isSpinResultReceived)
            return;
        needWaitDrum = false;
        easingModeSpeedMultiplier = steadyModeSpeedMultiplier = easingConfig.earlyStopSpeedMultiplier;
        // Reels that have no end yet find this one when they look for it.
        bool running = spinningMode is SpinningModeType.TYPE_STEADY or SpinningModeType.TYPE_STEADY_DRUM;
        if (running && !inFixSpinResultMode)
            FixStopTarget(NextWholeStep);
    }

    public virtual void EnterDrumMode()
    {
        if (isEarlyStopTriggered || spinningMode != SpinningModeType.TYPE_STEADY_LOOP)
            return;
        needWaitDrum = false;
        easingModeSpeedMultiplier = steadyModeSpeedMultiplier = easingConfig.drumSpeedMultiplier;
        spinningMode = SpinningModeType.TYPE_STEADY_DRUM;
        FixStopTarget(Math.Ceiling(steadyModeMoveStepY) + easingConfig.drumIncreaseStep);
    }

    /// <summary>No reel stops before the first one, so it starts its own wait, once the result says that it has one.</summary>
    void CheckTriggerSpecialDrum()
    {
        if (!isSpinResultReceived || isEarlyStopTriggered || panelViewToControl == null || reelAnimationLHControl == null
            || !panelViewToControl.IsFirstSpecialDrumReelIndex(ReelIndex))
            return;
        EnterDrumMode();
        reelAnimationLHControl.ShowDrum(panelViewToControl, reelViewToControl);
    }
}

using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// Moves a reel: it speeds up along a curve, runs steadily to its stop target, and slows down along the rest of the curve.
/// Distances are counted in rows. The stop target fixes how many rows still enter, and exactly these are fed whatever the
/// curve and the frame times, so the reel comes to rest on the result. That is why a subclass can change the target and the
/// position only through <see cref="FixStopTarget"/>, <see cref="TakeOverMotion"/> and the operations beside them.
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

    /// <summary>Above this speed, in rows a second, symbols are drawn with motion blur.</summary>
    const double BlurSpeed = 12;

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

    /// <summary>The provider has been asked, once a spin, how many extra rows the result needs.</summary>
    protected bool inFixSpinResultMode;

    protected CubicBezierSpinningEasingConfig easingConfig = null!;
    protected CubicBezier bezier = null!;
    protected SpinningModeType spinningMode;
    protected double easingModeSpeedMultiplier = 1;
    protected double steadyModeSpeedMultiplier = 1;
    protected double frameTime;

    /// <summary>The rest of the frame's time after a phase has ended.</summary>
    double spareTime;

    /// <summary>It has joined a reel whose result was entering already, and must run further unless it gets a new target.</summary>
    bool missedResultRows;

    /// <summary>Time and distance on the curve.</summary>
    protected double easingElapsedTime;
    protected double easingModeMoveStepY;

    /// <summary>What was left of the curve when the steady run began.</summary>
    protected double easingModeLeftStep;

    /// <summary>Rows a second in the steady run.</summary>
    protected double steadySpeed;

    /// <summary>The fewest rows that must enter after the stop target is set, so that the whole result fits in.</summary>
    protected int leastStepForCorrectReplaceSpinResult;
    protected float symbolCellHeight;


    public CubicBezierReelSpinningUpdater(
        int updaterIndex, ReelView reelView, PanelView? panelView = null, ReelAnimationLogicHandler? reelAnimationLogicHandler = null)
    {
        panelViewToControl = panelView;
        reelAnimationLHControl = reelAnimationLogicHandler;
        UpdateViewToControl(updaterIndex, reelView);
    }

    /// <summary>The distance of the steady run so far.</summary>
    protected double steadyModeMoveStepY { get; private set; }

    /// <summary>The stop target: the distance at which the steady run ends.</summary>
    protected double steadyModeNeedMoveStepY { get; private set; }

    /// <summary>The rows that still enter the reel until it rests; below 0 while it has no stop target.</summary>
    protected int leftStepToSpinning { get; private set; }

    /// <summary>How far the reel is below its resting place, in its own units.</summary>
    protected double displacement { get; private set; }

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
        isSpinResultReceived = isEarlyStopTriggered = needWaitDrum = inFixSpinResultMode = missedResultRows = false;
        displacement = reelViewToControl.Displacement;
    }

    public virtual void Update(double frameTime)
    {
        if (!updateEnabled)
            return;
        this.frameTime = frameTime;
        double distance = Move();
        // The next phase gets the rest of the frame, or the reel would stutter between the two.
        if (spareTime > Tolerance && updateEnabled)
        {
            this.frameTime = spareTime;
            distance += Move();
        }
        reelViewToControl.Blurred = updateEnabled && distance > BlurSpeed * frameTime;
    }

    double Move()
    {
        if (missedResultRows)
            FixStopTarget(steadyModeNeedMoveStepY);
        bool easing = spinningMode is SpinningModeType.TYPE_EASING_IN or SpinningModeType.TYPE_EASING_OUT;
        double distance = easing ? GetDeltaYInEasingMode() : GetDeltaYInSteadyMode();
        Roll(distance);
        HandlerStateUpdate();
        return distance;
    }

    void Roll(double rows)
    {
        displacement += rows * symbolCellHeight;
        while (displacement > symbolCellHeight && leftStepToSpinning != 0)
        {
            CheckFixeSpinResultMode();
            AdvanceOneRow();
            displacement -= symbolCellHeight;
        }
        // A curve may overshoot by more than the one cell that waits above the window.
        reelViewToControl.UpdateSymbolDisplacement((float)Math.Min(displacement, symbolCellHeight));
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
        // With a curve that is flat or falling here, the reel would never reach its target.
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
        if (steadyModeMoveStepY < steadyModeNeedMoveStepY - Tolerance)
            return;
        // The last chance to ask: the slow-down has a fixed length.
        if (!inFixSpinResultMode && AskForExtraSteps())
            return;
        OnStopTargetReached();
    }

    /// <summary>The reel waits at its target, and this is called again, until it slows down or gets a new target.</summary>
    protected virtual void OnStopTargetReached() => BeginEasingOut();

    /// <summary>Starts to slow down now. A reel that is a little short of its stop target catches up in the next frame.</summary>
    protected void BeginEasingOut()
    {
        if (spinningMode is not (SpinningModeType.TYPE_STEADY or SpinningModeType.TYPE_STEADY_DRUM))
            return;
        if (missedResultRows)
            FixStopTarget(steadyModeNeedMoveStepY);
        double over = steadyModeMoveStepY - steadyModeNeedMoveStepY;
        spinningMode = SpinningModeType.TYPE_EASING_OUT;
        easingModeMoveStepY += over;
        if (over > Tolerance)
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
        if (callback is not { } once)
            return;
        callback = null;
        once(this);
    }

    protected double NextWholeStep => Math.Floor(steadyModeMoveStepY) + 1;

    /// <summary>
    /// Sets or moves the stop target, at any time in the steady run. It is put further on where the result needs more rows
    /// to enter, and by the fraction of a row that the reel needs to rest on its grid.
    /// </summary>
    protected void FixStopTarget(double target)
    {
        missedResultRows = false;
        target = Math.Max(target, steadyModeMoveStepY);
        double total = target - steadyModeMoveStepY + easingModeLeftStep;
        double missing = leastStepForCorrectReplaceSpinResult - total - Tolerance;
        if (missing > 0)
        {
            target += Math.Ceiling(missing);
            total += Math.Ceiling(missing);
        }
        double rows = total + displacement / symbolCellHeight;
        leftStepToSpinning = (int)Math.Ceiling(rows - Tolerance);
        steadyModeNeedMoveStepY = target + leftStepToSpinning - rows;
    }

    /// <summary>Takes position, speed and stop target of another reel in its steady run, so that both move as one.</summary>
    protected void TakeOverMotion(CubicBezierReelSpinningUpdater other)
    {
        spinningMode = other.spinningMode;
        easingElapsedTime = other.easingElapsedTime;
        (easingModeMoveStepY, easingModeLeftStep) = (other.easingModeMoveStepY, other.easingModeLeftStep);
        (easingModeSpeedMultiplier, steadyModeSpeedMultiplier) = (other.easingModeSpeedMultiplier, other.steadyModeSpeedMultiplier);
        (steadySpeed, steadyModeMoveStepY, displacement) = (other.steadySpeed, other.steadyModeMoveStepY, other.displacement);
        (steadyModeNeedMoveStepY, leftStepToSpinning) = (other.steadyModeNeedMoveStepY, other.leftStepToSpinning);
        spareTime = 0;
        reelViewToControl.UpdateSymbolDisplacement((float)Math.Min(displacement, symbolCellHeight));
        missedResultRows = leftStepToSpinning != NoTarget && leftStepToSpinning < leastStepForCorrectReplaceSpinResult;
    }

    /// <summary>Runs one frame more, to catch up with a reel that is updated later in the same frame.</summary>
    protected void MoveExtraFrame(double time)
    {
        frameTime = time;
        Roll(GetDeltaYInSteadyMode());
        spareTime = 0;
    }

    /// <summary>Counts the steady run so far as another distance, without moving the reel or its stop target.</summary>
    protected void RecountSteadyRun(double moved)
    {
        steadyModeMoveStepY = moved;
        if (leftStepToSpinning != NoTarget)
            FixStopTarget(steadyModeNeedMoveStepY);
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
        // After an early stop no anticipation follows, so a waiting reel would spin for ever.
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
        // A reel without a stop target yet takes the early one in HandleSteadyLoopState.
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

    /// <summary>Anticipation normally starts when the previous reel stops. The first reel has none, so it starts its own.</summary>
    void CheckTriggerSpecialDrum()
    {
        if (!isSpinResultReceived || isEarlyStopTriggered || panelViewToControl == null || reelAnimationLHControl == null
            || !panelViewToControl.IsFirstSpecialDrumReelIndex(ReelIndex))
            return;
        EnterDrumMode();
        reelAnimationLHControl.ShowDrum(panelViewToControl, reelViewToControl);
    }
}

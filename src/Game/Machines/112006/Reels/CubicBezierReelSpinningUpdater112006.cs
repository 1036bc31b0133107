namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>A reel that doesn't slow down by itself: at its stop target it asks the controller whether to stop or to run on.</summary>
public class CubicBezierReelSpinningUpdater112006(int updaterIndex, ReelView reelView)
    : CubicBezierReelSpinningUpdater(updaterIndex, reelView)
{
    /// <summary>How the stop target differs from the usual one when the reel is released.</summary>
    public enum FixStepType { None = -1, WithNextReel = 1, AsSoonAsPossible = 2 }

    public Action<CubicBezierReelSpinningUpdater112006>? steadycallBack;
    public FixStepType fixStepType;

    /// <summary>What drum mode does to the reel once its present frame is over.</summary>
    bool speendChange, drumingFix;

    double drumSteadyMovedStep;
    double wholeFrameTime;

    /// <summary>It has reached its speed and is not slowing down yet.</summary>
    public bool UpdateEnabled => updateEnabled && spinningMode is not (SpinningModeType.TYPE_EASING_IN or SpinningModeType.TYPE_EASING_OUT);

    public override void RestStateToDefault()
    {
        base.RestStateToDefault();
        fixStepType = FixStepType.None;
        speendChange = drumingFix = false;
        drumSteadyMovedStep = 0;
    }

    public override void Update(double frameTime)
    {
        wholeFrameTime = frameTime;
        base.Update(frameTime);
        FinishFrame();
    }

    void FinishFrame()
    {
        if (speendChange)
            FixFrameMove();
        if (drumingFix)
            FixFrameDrumMove();
    }

    protected override void HandleSteadyLoopState()
    {
        base.HandleSteadyLoopState();
        if (spinningMode == SpinningModeType.TYPE_STEADY_LOOP || isEarlyStopTriggered)
            return;
        if (fixStepType == FixStepType.WithNextReel)
            SteadyContinue();
        else if (fixStepType == FixStepType.AsSoonAsPossible)
            FixStopTarget(Math.Max(easingConfig.steadyIncreaseStep, NextWholeStep));
        fixStepType = FixStepType.None;
    }

    protected override void OnStopTargetReached() => steadycallBack?.Invoke(this);

    public void SteadyBreak()
    {
        steadycallBack = null;
        BeginEasingOut();
    }

    public void SteadyContinue() => FixStopTarget(steadyModeNeedMoveStepY + easingConfig.steadyIncreaseStep);

    public void SteadyDrumContinue() => FixStopTarget(steadyModeNeedMoveStepY + easingConfig.drumIncreaseStep);

    /// <summary>It can speed up while it has a stop target, and first ends its frame at the old speed like its neighbours.</summary>
    public override void EnterDrumMode()
    {
        if (isEarlyStopTriggered || !UpdateEnabled)
            return;
        if (spinningMode == SpinningModeType.TYPE_STEADY_DRUM)
        {
            drumingFix = true;
            return;
        }
        speendChange = true;
        spinningMode = SpinningModeType.TYPE_STEADY_DRUM;
        AimAtEndOfDrum();
    }

    /// <summary>Switches to drum speed. Reels are level at the end of a frame, so those that aim then get the same target.</summary>
    public void FixFrameMove()
    {
        speendChange = false;
        easingModeSpeedMultiplier = steadyModeSpeedMultiplier = easingConfig.drumSpeedMultiplier;
        AimAtEndOfDrum();
    }

    void AimAtEndOfDrum()
    {
        drumSteadyMovedStep = steadyModeMoveStepY;
        FixStopTarget(Math.Round(steadyModeMoveStepY) + easingConfig.drumIncreaseStep);
    }

    /// <summary>Counts the run at drum speed as one at the usual speed, and adds another.</summary>
    void FixFrameDrumMove()
    {
        drumingFix = false;
        drumSteadyMovedStep += (steadyModeMoveStepY - drumSteadyMovedStep) / easingConfig.drumSpeedMultiplier;
        RecountSteadyRun(drumSteadyMovedStep);
        SteadyDrumContinue();
    }

    /// <summary>From now on both reels move as one.</summary>
    public void DrumFix(CubicBezierReelSpinningUpdater112006 other)
    {
        TakeOverMotion(other);
        (speendChange, drumingFix, drumSteadyMovedStep) = (other.speendChange, other.drumingFix, other.drumSteadyMovedStep);
    }

    /// <summary>Catches up after joining a reel that has yet to move in this frame.</summary>
    public void FixFramDrumMoved()
    {
        MoveExtraFrame(wholeFrameTime);
        FinishFrame();
    }

    /// <summary>The controller gives the target, with <see cref="FixEarlyStopMove"/>.</summary>
    public override void OnTriggerEarlyStop()
    {
        // In this mode the generic early stop leaves the target alone.
        inFixSpinResultMode = true;
        base.OnTriggerEarlyStop();
    }

    /// <summary>Shortens the way to the stop target, or joins a reel that has done so.</summary>
    public void FixEarlyStopMove(CubicBezierReelSpinningUpdater112006? other)
    {
        if (other != null)
        {
            TakeOverMotion(other);
            return;
        }
        spinningMode = SpinningModeType.TYPE_STEADY_DRUM;
        double whole = Math.Floor(steadyModeMoveStepY);
        FixStopTarget(whole + (steadyModeNeedMoveStepY - whole) % easingConfig.drumIncreaseStep);
    }

    public void ClearDicCache() => (reelViewToControl.SequenceProvider as SymbolSequenceProvider112006)?.ClearDicCache();
}

/*
 * Keeps the number of automatic spins left and counts it down once per paid round. The start of a
 * paid round sets a flag, and the end of a round spends one spin and clears it, so free rounds in
 * between use up nothing. Reaching 0 switches auto spin off, along with fast mode and the request
 * to keep the screen awake.
 */
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>Spins that start by themselves.</summary>
public class AutoSpinState(MachineState state) : SemiState(state)
{
    /// <summary>The options that mean endless spins.</summary>
    public const int Endless = -1;
    public const int EndlessFast = -2;

    public bool Enabled { get; set; }

    /// <summary>Paid spins still to start; below 0 without end.</summary>
    public int LeftCount { get; set; }
    public bool IsFastMode { get; set; }

    /// <summary>This round uses up one of the spins.</summary>
    public bool needUpdateAutoSpinCount { get; private set; } = true;

    public void OnSelectAutoSpin(int selectOption)
    {
        LeftCount = selectOption;
        if (selectOption is > 0 or Endless or EndlessFast)
        {
            IsFastMode = selectOption == EndlessFast;
            Enabled = true;
        }
        KeepAwake(true);
    }

    public void OnDisableAutoSpin()
    {
        Enabled = false;
        KeepAwake(false);
        IsFastMode = false;
        LeftCount = 0;
    }

    static void KeepAwake(bool awake) => Launch.Stage.Screen.Window?.KeepAwake(awake);

    public override void UpdateStateOnRoundStart()
    {
        if (!machineState.Bet.NextSpinNotCostBet && Enabled && LeftCount > 0)
            needUpdateAutoSpinCount = true;
    }

    public override void UpdateStateOnRoundEnd()
    {
        if (!needUpdateAutoSpinCount || !Enabled)
            return;
        needUpdateAutoSpinCount = false;
        // From 1 this reaches 0 and ends the run. The flag is true at first, so an endless run can
        // also pass here, going from -1 to -2, which doesn't end it.
        if (--LeftCount == 0)
            OnDisableAutoSpin();
    }
}

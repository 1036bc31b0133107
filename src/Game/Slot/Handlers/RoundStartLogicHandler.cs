/*
 * Announces the round, updates the machine state, deducts the bet and refreshes the spin controls,
 * all before the flow continues.
 */
namespace Hotfix.Slot;

/// <summary>Opens a round and takes the bet from the shown balance.</summary>
public class RoundStartLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        EventBus.Dispatch(new EventSpinRoundStart());
        MachineState.UpdateStateOnRoundStart();
        UpdateSpinUiViewTotalBet(true);
        CostSpinBet();
        UpdateView();
        continuation(null);
    }

    void CostSpinBet()
    {
        // The bet goes in with its sign turned: a total bet of 500 changes the balance by -500.
        if (!MachineState.Bet.NextSpinNotCostBet)
            UpdateBalanceWinChips(false, -MachineState.Bet.TotalBet);
    }

    protected virtual void UpdateView()
    {
        var autoSpin = MachineState.AutoSpin;
        // Free spins take this branch even with auto spin on, so the auto-spin count is left
        // alone.
        if (MachineState.FreeSpin.isFreeSpin || !autoSpin.Enabled)
            context.SpinUiView.ShowSpinButton(false);
        else if (autoSpin.needUpdateAutoSpinCount)
            context.SpinUiView.UpdateAutoSpinLeftCount(autoSpin.LeftCount - 1);
    }
}

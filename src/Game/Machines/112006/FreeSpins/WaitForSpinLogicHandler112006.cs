using System.Text.Json.Nodes;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>After scatters it waits for the choice of free spins in place of the spin button.</summary>
public class WaitForSpinLogicHandler112006(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    const float CloseDelay = .75f;

    /// <summary>Set from the opening of the choice until the flow goes on.</summary>
    FreeSpinBeginDialog112006? dialog;
    bool bClosedDialog;
    bool bRecvResult;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (!MachineState.Free().triggeredSelectGame)
        {
            base.HandleLogic(processType, continuation);
            return;
        }
        waitForSpinHandleEndCallback = continuation;
        bClosedDialog = bRecvResult = false;
        context.SpinUiView.ShowSpinButton(false);
        UpdateSpinUiViewTotalBet(lockBet: true);
        PlaySound("ChoiceOpen");
        dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog112006>("Slot_112006_FreeSpinBeginDialog")!;
        dialog.SetDelayTime(GetFreeNormalClickDelay(), GetFreeRandomClickDelay());
        dialog.InitCallBack(context.ResourceProvider, RequestSelectIndexSpin, MachineState.Free());
    }

    /// <summary>During the choice the spin panel starts nothing: the server would refuse a spin.</summary>
    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (dialog == null)
        {
            base.OnEvent(type, args);
        }
        else if (type == SlotEventType.TYPE_SPIN_RESULT_RECEIVED)
        {
            bRecvResult = true;
            GoToNext();
        }
    }

    protected virtual float GetFreeNormalClickDelay() => MachineState.Seconds("freeNormalClickDelay");

    protected virtual float GetFreeRandomClickDelay() => MachineState.Seconds("freeRandomClickDelay");

    void RequestSelectIndexSpin(int index)
    {
        context.GetSpinFromServer(null, new JsonObject { ["index"] = index });
        context.DelayCall(CloseDelay, () =>
        {
            bClosedDialog = true;
            dialog!.Close();
            GoToNext();
        });
    }

    void GoToNext()
    {
        if (!bRecvResult || !bClosedDialog)
            return;
        dialog = null;
        var free = MachineState.FreeSpin;
        if (!free.NextIsFreeSpin)
        {
            HandleLogic(ProcessType.TYPE_WAIT_FOR_SPIN, waitForSpinHandleEndCallback!);
            return;
        }
        // The scatters' round has ended on the screen, but its win is paid with the free spins.
        MachineState.WinChips.CurrentWinChips = free.finalWinChips;
        context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
        StartNextSpin();
    }
}

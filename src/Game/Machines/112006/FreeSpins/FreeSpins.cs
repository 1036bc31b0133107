/*
 * Keeps the server's offers for the choice of free spins and shapes how the free spins open and
 * close. FreeSpinState112006 copies the fields on entering the room and after each spin result;
 * triggeredSelectGame then tells the waiting step to open the choice. The two handlers replace
 * dialogs and cut scenes of the general flow.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>The offers of the choice, and the symbol that was chosen.</summary>
public class FreeSpinState112006(MachineState state) : FreeSpinState(state)
{
    public List<ExtraInfo112006.FreeSelectItem>? freeSpinDefaultChooseList;
    public ExtraInfo112006.FreeSelectItem? freeSpinRandomChoose;
    public int freeSpinSymbolId;

    /// <summary>The choice is waiting.</summary>
    public bool triggeredSelectGame;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        TakeChoice(roomEnterInfo.GetExtraInfo());
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        TakeChoice(spinResult.GetExtraInfo());
    }

    void TakeChoice(ExtraInfo? info)
    {
        // Without this machine's own info the earlier offers and the waiting flag stay as they
        // were.
        if (info is not ExtraInfo112006 extra)
            return;
        freeSpinDefaultChooseList = extra.freeSpinDefaultChooseList;
        freeSpinRandomChoose = extra.freeSpinRandomChoose;
        freeSpinSymbolId = extra.freeSpinSymbolId;
        // Worked out anew from each status, so the next result with another status ends the
        // waiting; nothing else here resets it.
        triggeredSelectGame = extra.linkStatus == ExtraInfo112006.LinkStatus.CHOOSE_FREE_SPIN_SYMBOL;
    }
}

/// <summary>The choice has taken the place of the opening dialog.</summary>
public class FreeSpinBeginLogicHandler112006(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    /// <summary>
    /// Goes directly to the cut scene, because the player has already pressed a button in the
    /// choice.
    /// </summary>
    protected override void ShowFreeSpinBegin() => ShowFreeSpinCutScene();

    protected override void PlayCutSceneAnimation(Action callback) => context.PlayGaze(callback);
}

public class FreeSpinEndLogicHandler112006(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    /// <summary>By the win of the free spins themselves, which is the sum that the dialog shows.</summary>
    protected override void ShowFreeSpinEndDialog()
    {
        // A total of zero gets its own dialog, which shows no sum. Its press answers with
        // AddFreeSpinWinChipsToBalance, so the ending goes on from there.
        if (MachineState.FreeSpin.totalWinChips > 0)
        {
            PlaySound("TotalWin");
            base.ShowFreeSpinEndDialog();
            return;
        }
        PlaySound("BetterLuck");
        SlotDialogUtil.Instance.ShowDialog<FreeSpinBetterNextTimeDialog112006>("Slot_112006_FreeBetterLuckDialog")!
            .InitializeWith(AddFreeSpinWinChipsToBalance);
    }

    /// <summary>
    /// The base handler fills and runs the dialog; only the type is changed here, for the sake of
    /// its closing animation.
    /// </summary>
    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address) =>
        SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112006>(address);

    protected override void PlayCutSceneAnimation(Action callback) => context.PlayGaze(callback);
}

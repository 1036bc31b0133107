/*
 * Keeps the count of lit marks and runs this machine's free spins, from the gems that bring them
 * to the dialog that ends them. The scatter state takes the count from the server's extra info,
 * and the handlers read it through LitMarks(). Outside free spins the scatter handler flies the
 * gems to the mark of that number on the rapid hit board; during them the gems only blink before
 * ExtraFreeSpin is called. The begin and end handlers override steps of their base classes to
 * choose dialogs and set the look, lamps and counters.
 */
using Parlune.Engine;
using SkiaSharp;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The gems of a spin, and the marks that their rounds have lit.</summary>
public class Slot111001ScatterGameState(MachineState state) : ScatterGameState(state)
{
    /// <summary>
    /// Counts lit marks, not spins: the spins come from FreeSpin.LeftCount and TotalCount. It is
    /// also the number, from 1, of the newest mark.
    /// </summary>
    public int freeSpinCount { get; private set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.GetExtraInfo() is Slot111001ExtraInfo extraInfo)
            freeSpinCount = extraInfo.freeSpinCount;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        // A negative count or a result without this extra info leaves the old value: after 4, a -1
        // keeps 4, while a 0 clears it.
        if (spinResult.GetExtraInfo() is Slot111001ExtraInfo { freeSpinCount: >= 0 } extraInfo)
            freeSpinCount = extraInfo.freeSpinCount;
    }
}

public class Slot111001FreeSpinBeginDialog(Node node) : FreeSpinBeginDialog(node)
{
    public override void OnStartClicked() => AnswerAfterClosing("Slot_111001_PopupEnd");
}

public class Slot111001FreeSpinEndDialog(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing("Slot_111001_PopupEnd");
}

public class Slot111001FreeSpinBeginLogicHandler(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        FadeOutMusic();
        return SlotDialogUtil.Instance.ShowDialog<Slot111001FreeSpinBeginDialog>(address);
    }

    protected override string GetFreeSpinBeginAddress() =>
        MachineState.FreeSpin.IsSuper ? "Slot_111001_FreeSuperBonus" : "Slot_111001_FreeBegin";

    /// <summary>
    /// The base step isn't called, so lamps, spin count, look and spin button all have to be set
    /// here.
    /// </summary>
    protected override void UpdateFreeSpinState()
    {
        var free = MachineState.FreeSpin;
        context.ActivePanelView.PlayWheelEffects("Normal");
        context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
        context.ShowFreeSpinLook();
        UpdateSpinViewUi(isAverage: MachineState.FreeSpin.IsSuper);
    }

    protected override void PlayCutSceneAnimation(Action callback) => context.PlayFreeSpinCutScene(callback);
}

public class Slot111001FreeSpinEndLogicHandler(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    const float DelayBeforeDialog = 2;

    /// <summary>
    /// Unlike on entering the room, the look is shown here without asking for isFreeSpin.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        base.HandleRestoreStateLogic(processType);
        context.ShowFreeSpinLook();
    }

    protected override void ShowFreeSpinEndDialog() => context.DelayCall(DelayBeforeDialog, base.ShowFreeSpinEndDialog);

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        FadeOutMusic();
        return SlotDialogUtil.Instance.ShowDialog<Slot111001FreeSpinEndDialog>(address);
    }

    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips != 0 ? "Slot_111001_FreeEnd" : "Slot_111001_FreeNext";

    protected override void PlayCutSceneAnimation(Action callback) => context.PlayFreeSpinCutScene(callback);

    /// <summary>
    /// During play the board only gains marks through IncreaseSignNode, so a count that has gone
    /// back to 0 has to be cleared here. With any other count the marks stay as they are.
    /// </summary>
    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        context.RapidHits().UpdateUnlockBet();
        if (MachineState.LitMarks() == 0)
            context.RapidHits().UpdateSignNode(0);
    }
}

/// <summary>Gems light a mark, or bring more free spins while some are running.</summary>
public class Slot111001ScatterGameLogicHandler(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    const float FlightDelay = .4f;
    const float FlightTime = .7f;
    const float GemScale = .8f;

    static readonly SKColor GemLight = SKColor.Parse("#60e0ff");

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // The flight runs beside the blinking and nobody waits for it; only the callbacks below
        // lead to the continuation.
        if (!MachineState.FreeSpin.isFreeSpin)
            FlyGemsToMark(MachineState.LitMarks());
        context.ActivePanelView.AnimationPlayController.PlayScatterAnimation(() => ExtraFreeSpin("Slot_111001_FreeExtraspins", () =>
        {
            // PlayScatterAnimation has set the lamps to "Win". Outside free spins they are put
            // back by the begin handler's UpdateFreeSpinState.
            if (MachineState.FreeSpin.isFreeSpin)
                context.ActivePanelView.PlayWheelEffects("Normal");
            continuation(null);
        }));
    }

    /// <summary>They arrive while the gems on the reels are still blinking.</summary>
    void FlyGemsToMark(int mark)
    {
        var board = context.RapidHits();
        // Mark 0 or one beyond the board has no position, so nothing flies and nothing lights.
        if (board.GetSignPosition(mark) is not { } target)
            return;
        var look = new FlightLook(context.SymbolSprite(SymbolId.SYMBOL_ID_SCATTER), GemLight, GemScale);
        foreach (var cell in MachineState.ScatterGame.scatters ?? [])
        {
            var from = context.ActivePanelView.GetPanelCellPosition(cell.col, cell.row);
            Flight.Play(context, "Slot_111001_Fiy", from, target, FlightTime, FlightDelay, look: look);
        }
        // The mark opens as the gems land, .4 + .7 = 1.1 after the start. This is one call for all
        // gems, made even if the list of scatters is empty.
        context.DelayCall(FlightDelay + FlightTime, () => board.IncreaseSignNode(mark));
    }
}

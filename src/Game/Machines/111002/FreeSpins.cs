/*
 * Leads the machine from base game to battle and back. At the start a dialog closes, the curtains
 * play, and the battle gets its queue of enemies before the flow goes on. At the end the dialog
 * depends on whether anything was won, and the curtains play again. The UpdateFreeSpinState
 * methods of the two handlers mirror each other: one hides the jackpots and sets the battle's
 * scene and frame, the other restores the normal ones and resets the battle.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>The curtains that close while the machine changes between base game and battle.</summary>
public class CutSceneAnimationView111002(Node node) : AnimationView(node)
{
    /// <summary>The time that a dialog has to go before they close.</summary>
    public const float Delay = .6f;

    /// <summary>
    /// The view switches itself off before it calls back, so whatever follows starts with the
    /// curtains already gone.
    /// </summary>
    public void Play(Action ended)
    {
        PlaySound("Curtains");
        transform.Show("Transition", () =>
        {
            SetActive(false);
            ended();
        });
    }
}

public class FreeSpinBeginLogicHandler111002(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // No curtains play on this path, so the queue is built directly. Otherwise
        // PlayCutSceneAnimation builds it.
        if (!MachineState.FreeSpin.IsTriggered)
            InitFreeSpinState();
    }

    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        // The dialog may be null, and null is then handed on to the caller; the sound plays either
        // way.
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog111002>(address);
        dialog?.PlayOpenDialog();
        PlaySound("FreeStart");
        return dialog;
    }

    protected override void PlayCutSceneAnimation(Action callback)
    {
        PlaySound("PopupEnd");
        // The queue has to exist before the callback lets the flow go on.
        context.DelayCall(CutSceneAnimationView111002.Delay, () => context.Curtains().Play(() =>
        {
            InitFreeSpinState();
            callback();
        }));
    }

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        context.ShowScene(FreeScene);
        context.Jackpots().SetActive(false);
        context.ShowFrame(FreeFrame);
    }

    /// <summary>A battle has no set number of spins, so the spin panel keeps its usual form.</summary>
    protected override void UpdateSpinViewUi(bool isAverage)
    {
    }

    void InitFreeSpinState()
    {
        // Each call makes a new queue from the enemies that the server named for the start.
        var battle = MachineState.Battle();
        battle.Queue = new BattleQueue(context, battle.initKillList);
        PlaySound("FreeBorn");
    }
}

public class FreeSpinEndLogicHandler111002(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    /// <summary>The win of the spin that began the battle doesn't count: the dialog would celebrate a sum of 0.</summary>
    bool HasWon => MachineState.FreeSpin.totalWinChips != 0;

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // The end is still to be shown here, so the jackpots stay hidden until UpdateFreeSpinState
        // brings them back.
        base.HandleRestoreStateLogic(processType);
        context.Jackpots().SetActive(false);
    }

    /// <summary>
    /// OpenFreeSpinEndDialog makes the same choice by HasWon. The two must agree, as only the first
    /// address is opened as a BonusDialog111002.
    /// </summary>
    protected override string GetFreeSpinEndAddress() => HasWon ? "Slot_111002_BonusDialog" : "Slot_111002_FreeSpinNextDialog";

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        FadeOutMusic();
        if (!HasWon)
            return base.OpenFreeSpinEndDialog(address);
        var dialog = SlotDialogUtil.Instance.ShowDialog<BonusDialog111002>(address);
        // IsDefeat has to be read now, before UpdateFreeSpinState resets the battle.
        dialog?.ShowEnding(MachineState.Battle().IsDefeat);
        PlaySound("FreeWin");
        return dialog;
    }

    protected override void AddFreeSpinWinChipsToBalance()
    {
        PlaySound("PopupEnd");
        base.AddFreeSpinWinChipsToBalance();
    }

    protected override void PlayCutSceneAnimation(Action callback) => context.DelayCall(CutSceneAnimationView111002.Delay, () =>
    {
        FadeOutMusic();
        context.Curtains().Play(callback);
    });

    protected override void UpdateFreeSpinState()
    {
        // First of all, as only the day's scene has the normal look.
        context.ShowScene(NormalScene);
        base.UpdateFreeSpinState();
        MachineState.Battle().reset();
        context.Jackpots().SetActive(true);
        context.ShowFrame(NormalFrame);
        // Puts out the effect that the reels lit when the clash was announced.
        context.Reels().Transform.Need("wheelEffect").Active = false;
    }
}

public class FreeSpinBeginDialog111002(Node node) : FreeSpinBeginDialog(node)
{
    public void PlayOpenDialog() => Transform.Show("Slot_111002_FreeSpinBeginDialogOpen");

    /// <summary>
    /// Close is handed over as the callback, so that the dialog goes only when its animation has
    /// ended.
    /// </summary>
    public override void OnClose() => Transform.Show("Close", Close);
}

/// <summary>What the battle has won.</summary>
public class BonusDialog111002(Node node) : FreeSpinEndDialog(node)
{
    public void ShowEnding(bool defeat)
    {
        // Just one of the two headings is visible: victory or defeat.
        Transform.Need("UI/Head").Active = !defeat;
        Transform.Need("UI/DefeatHead").Active = defeat;
    }

    public override void OnClose() => Transform.Show("Close", Close);
}

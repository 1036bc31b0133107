/*
 * Takes the free spins from their opening dialog to the return to the normal game. The begin
 * handler locks reels, plays CoachRide and has GoldClocks turn the winning clocks to gold; the
 * scatter handler does the same for further wins, without the ride. The reel locks, the clocks in
 * Locks(), the meter's mask and dicDropIndexs outlast single spins, so the end handler has to
 * clear them.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>After the cut scene, the clocks that have won turn to gold.</summary>
public class FreeSpinBeginLogicHandler111007(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // IsTriggered means that the clocks have not been morphed yet, so they come back as silver
        // ones. Otherwise the feature is already running, and the gold clocks and the meter's mask
        // are restored.
        if (MachineState.FreeSpin.IsTriggered)
            GoldClocks.RestoreSymbols(context);
        else
            RestoreGoldClocks();
        context.BackgroundView?.UpdateSceneBackground(true);
        GoldClocks.LockFullReels(context);
    }

    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        FadeOutMusic();
        PlaySound("FreeStart");
        context.Meter().FreeMask(true);
        return SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog111007>(address);
    }

    protected override void PlayCutSceneAnimation(Action callback)
    {
        GoldClocks.LockFullReels(context);
        // The morph waits for the ride to end. Without clocks to turn, Morph calls back at once,
        // so the callback is still reached.
        CoachRide.Play(context, () => GoldClocks.Morph(context, MachineState.Extra().scatterGolds, "morphDurning", callback));
    }

    void RestoreGoldClocks()
    {
        context.Meter().FreeMask(true);
        foreach (var cell in MachineState.Extra().scatterGolds)
        {
            context.ShowSymbol(cell, GoldClock);
            // A cell that already has a clock is skipped there, so a repeated restore adds no
            // second one.
            context.Locks().ShowGoldClock(cell, context.CellAt(cell).Transform.WorldPosition);
        }
    }
}

/// <summary>Clocks that win more free spins turn to gold too.</summary>
public class ScatterGameLogicHandler111007(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        PlaySound("ScatterWin");
        // Only new spins won inside a running feature count here. With IsTriggered set, or a
        // NewCount of 0, the caller's continuation is passed on unchanged.
        bool retriggers = MachineState.FreeSpin is { IsTriggered: false, NewCount: > 0 };
        base.HandleLogic(processType, retriggers ? _ => Retrigger(continuation) : continuation);
    }

    void Retrigger(Action<IProcessArgs?> continuation)
    {
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeRetriggerDialog111007>("Slot_111007_ExtraGames")!;
        dialog.InitializeWith(MachineState.FreeSpin.NewCount);
        FadeOutMusic();
        PlaySound("FreeStart");
        context.DelayCall(MachineState.Seconds("panelFreeRetriggerShowDelay"), () =>
        {
            dialog.Close();
            GoldClocks.LockFullReels(context);
            // Morphs only the clocks added by this spin. The round goes on from the callback, so
            // it waits for the dialog's delay and the morph time.
            GoldClocks.Morph(context, MachineState.Extra().addScattetGolds, "retriggerMorphDurning", () =>
            {
                continuation(null);
                FadeInMusic();
            });
        });
    }
}

public class FreeSpinEndLogicHandler111007(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    protected override bool IsQuietAfterBigWin => false;

    protected override void ShowFreeSpinEndDialog()
    {
        // With nothing won, the other dialog has to be given OnFreeSpinEnd itself, or the feature
        // would not end.
        if (MachineState.FreeSpin.totalWinChips != 0)
            base.ShowFreeSpinEndDialog();
        else
            SlotDialogUtil.Instance.ShowDialog<FreeBetterNextTimeDialog111007>("Slot_111007_BetterLuck")!.InitializeWith(OnFreeSpinEnd);
        context.Meter().FreeMask(false);
        // These are the symbols that stopped under gold clocks. Left in place, they would be shown
        // again at the start of a later feature's rounds.
        MachineState.Panel().dicDropIndexs.Clear();
    }

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        PlayMusic(MusicType.Normal);
        FadeOutMusic();
        PlaySound("FreeWin");
        return SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog1110007>(address);
    }

    protected override void PlayCutSceneAnimation(Action callback)
    {
        context.ActivePanelView.ReelViews.ForEach(reel => reel.IsLocked = false);
        CoachRide.Play(context, callback);
    }

    protected override void UpdateFreeSpinState()
    {
        ScatterPlayNormal();
        base.UpdateFreeSpinState();
        // Also empties the view's record of clocks; otherwise the next feature would take those
        // cells as covered and add none.
        context.Locks().HideAllClock();
    }

    void ScatterPlayNormal()
    {
        foreach (var cell in context.ActivePanelView.AllCells)
            cell.StopAnimation();
    }
}

/// <summary>The cut scene into free spins and out of them. Nothing can be pressed while it plays.</summary>
static class CoachRide
{
    const float Time = 2.7f;
    const int DialogGrey = 200;

    public static void Play(ISlotLogicContext context, Action end)
    {
        SlotDialogUtil.Instance.SetGrayMaskState(true, 0);
        var scene = context.AddToMachine("Slot_111007_Transition_Prefab");
        PlaySound("FreeChange");
        scene.Play("Slot_111007_NewTransition");
        // The mask and the scene are gone before end runs, because the next step may start a morph
        // or hand control on.
        context.DelayCall(Time, () =>
        {
            SlotDialogUtil.Instance.SetGrayMaskState(false, DialogGrey);
            scene.Destroy();
            end();
        });
    }
}

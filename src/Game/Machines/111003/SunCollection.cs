/*
 * Plays the step after suns have landed. Depending on the free spin state and the sun count it
 * fills the banner's counter, sweeps the banner for super free spins, or shows the retrigger
 * dialog. The effects run on timers counted from the start of the step, and each path passes End
 * to just one of them or to one animation, so the continuation isn't called twice.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>Suns that win free spins fly into the banner's counter; during free spins they bring more of them.</summary>
public class Slot111003ScatterGameLogicHandler(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    // Seconds into the step.
    const float GlowAt = 1;
    /// <summary>
    /// The flight lasts from 1.6 to 2.2 seconds, so the counter reacts at 2.4, shortly after the
    /// suns arrive.
    /// </summary>
    const float FlightAt = 1.6f;
    const float LandingAt = 2.4f;
    const float SweepAt = 3;

    const float GlowTime = .7f;
    const float FlightTime = .6f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        void End() => continuation(null);

        var free = MachineState.FreeSpin;
        int suns = MachineState.Extra().FreeSpinCount;
        // The count is the one after this spin, and the bet must be high enough to collect.
        bool collects = free.IsTriggered && suns > 0 && MachineState.BetCollectsSuns();
        if (collects)
            PlaySCCollectAnime(suns);

        if (collects && suns >= Slot111003TopBannerView.SunPlaces)
        {
            // No callback here: the sweep ends the step, not the symbols' animation.
            PlayScatterAnimation(null);
            ShowSuperFreeAnime(End);
        }
        else if (!free.IsTriggered && free.IsReTriggered)
        {
            PlayScatterAnimation(() => ShowRetrigger(End));
        }
        else
        {
            PlayScatterAnimation(End);
        }
    }

    void PlayScatterAnimation(Action? end)
    {
        PlaySound("FreeRing");
        context.ActivePanelView.AnimationPlayController.PlayScatterAnimation(end);
    }

    void PlaySCCollectAnime(int suns)
    {
        var effects = context.Effects();
        // All suns of the spin fly to one place, that of the new count.
        var target = context.Banner().SunPlace(suns);
        foreach (var cell in MachineState.ScatterGame.scatters!)
        {
            var sun = context.ActivePanelView.GetSymbolContainerView(cell.col, cell.row).Transform;
            context.DelayCall(GlowAt, () => effects.ShowEffect("Slot_111003_SunCollectFX", sun, GlowTime));
            context.DelayCall(FlightAt, () => effects.ShowStarEffect("Slot_111003_SunFlyParticle", sun, target, FlightTime));
        }

        // Outside the loop, so the counter moves once however many suns landed.
        context.DelayCall(LandingAt, () => context.BannerHandler().AddSunAnime(suns));
    }

    void ShowSuperFreeAnime(Action end)
    {
        float sweep = MachineState.Seconds("superBonusSweepFXDuring");
        context.DelayCall(SweepAt, () => context.Banner().ShowSuperBonusEffect(sweep));
        // With a sweep of 2 seconds the step ends at 5.
        context.DelayCall(SweepAt + sweep, end);
    }

    void ShowRetrigger(Action end)
    {
        float delay = MachineState.Seconds("panelFreeRetriggerOutDelay");
        // The same delay serves the dialog's leaving and the wait after the click. If no dialog
        // opens, the step ends at once, since no click could end it.
        if (SlotDialogUtil.Instance.ShowDialog<Slot111003FreeRetriggerDialog>("Slots_111003_PanelFreeRetrigger") is { } dialog)
            dialog.InitializeWith(MachineState.FreeSpin.NewCount, delay, () => context.DelayCall(delay, end));
        else
            end();
    }
}

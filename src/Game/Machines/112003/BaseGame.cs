namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>Sends a player who comes back straight into the game that he left.</summary>
public class EnterRoomLogicHandler112003(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    ProcessType? StepToResume =>
        MachineState.Step().HasPickGame() ? ProcessType.TYPE_BONUS_GAME
        : MachineState.Step().HasChooseGame() ? ProcessType.TYPE_SCATTER_GAME
        : MachineState.Step().HasLinkGame() ? ProcessType.TYPE_LINK_GAME
        : MachineState.FreeSpin.IsAwardRound ? ProcessType.TYPE_FREE_SPIN_END
        : MachineState.FreeSpin.NextIsFreeSpin ? ProcessType.TYPE_FREE_SPIN_BEGIN
        : null;

    protected override void OnHandleLogic(Action callback)
    {
        context.Title().RestPot();

        // Only now is the bet known by which the coins show their values.
        context.ActivePanelView.UpdateSymbolSequence(((PanelState112003)MachineState.Panels[0]).Trigger?.Panel);

        if (StepToResume is { } step)
            ResumeIn(step);
        else
            callback();
    }
}

public class WaitForSpinLogicHandler112003(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    protected override float GetNextSpinInterval() =>
        (MachineState.FreeSpin.IsTriggered ? 0 : MachineState.Seconds("freeSpinInterval")) + context.SpinUiView.GetNumAnimationEndTime();
}

/// <summary>The music of the respins plays on from one to the next.</summary>
public class SubRoundStartLogicHandler112003(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    protected override void UpdateBackgroundMusicVolume()
    {
        if (!MachineState.LinkGame.IsLinkNotEnd)
            base.UpdateBackgroundMusicVolume();
    }
}

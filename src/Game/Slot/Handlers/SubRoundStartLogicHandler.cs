namespace Hotfix.Slot;

/// <summary>Sends the spin request and picks the reel strips.</summary>
public class SubRoundStartLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.UpdateStateOnSubRoundStart();
        context.GetSpinFromServer();
        UpdateBackgroundMusicVolume();
        if (context.ActivePanelView?.PanelState is { } panel && panel.IsHaveReelSymbolSeqConfig())
        {
            panel.SetReelSymbolSeqConfig(MachineState.LinkGame.IsLinkNotEnd ? 2 : MachineState.FreeSpin.NextIsFreeSpin ? 1 : 0);
            panel.CalculateSimulateReelIndex();
        }
        continuation(null);
    }

    protected virtual void UpdateBackgroundMusicVolume() =>
        AudioUtil.Instance.PlayMusic(MachineState.FreeSpin.NextIsFreeSpin ? MusicType.Free : MusicType.Normal, loop: true);
}

/*
 * Starts a sub-round: it updates the state, requests the spin, picks the music and, where the
 * panel has strip configuration, selects the strips. The flow continues without waiting for the
 * result here.
 */
namespace Hotfix.Slot;

/// <summary>Sends the spin request and picks the reel strips.</summary>
public class SubRoundStartLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.UpdateStateOnSubRoundStart();
        context.GetSpinFromServer();
        UpdateBackgroundMusicVolume();
        var panel = context.ActivePanelView.PanelState;
        if (panel.IsHaveReelSymbolSeqConfig())
        {
            panel.SetReelSymbolSeqConfig(GetStripSet());
            panel.CalculateSimulateReelIndex();
        }
        continuation(null);
    }

    /// <summary>
    /// An unfinished link game is tested first, so it keeps its own strips even when the next spin
    /// is free.
    /// </summary>
    protected virtual int GetStripSet() => MachineState.LinkGame.IsLinkNotEnd ? PanelState.LinkGameStrips
        : MachineState.FreeSpin.NextIsFreeSpin ? PanelState.FreeSpinStrips
        : PanelState.NormalStrips;

    protected virtual void UpdateBackgroundMusicVolume() =>
        MachineAudio.PlayMusic(MachineState.FreeSpin.NextIsFreeSpin ? MusicType.Free : MusicType.Normal);
}

/*
 * Pays out the held pearls and leads back from the link panel. ShowCheckReward collects them in a
 * timed sequence that ends in a dialog with the total. Closing that dialog asks the server for a
 * spin, and its answer starts BackToGame. The link state is cleared only near the end, because the
 * pearls' values are read from it while they are collected.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Pearldeep.Machine112002;

namespace Hotfix.Slot.Machines.Pearldeep;

// After the last respin: the pearls are collected one by one, and the machine goes back to its base panel.
public partial class LinkGameLogicHandler112002
{
    const string CollectEffect = "Slot_112002_LinkUI_End";
    const float PearlTime = .7f, PearlGap = .1f;
    const float PearlCountTime = .6f, PearlFlightTime = .3f;
    const float PauseBeforeEndDialog = 1;

    // The waits of the way back, one after the other.
    const float UntilTransitionBack = .5f;
    const float UntilPanelChangeBack = 1;
    const float UntilHandOver = 2;

    void ShowCheckReward()
    {
        foreach (var reel in jackpotReels)
            reel.HideDrumMode();
        // One effect node serves all the pearls; it is hidden between two of them and destroyed
        // after the last.
        var effect = context.AddToMachine(CollectEffect, context.UICanvas[0]);
        effect.Active = false;
        var sequence = NewSequence();
        // A pearl takes .7 + .1 = .8 seconds, so five take 4, and the dialog follows 1 second
        // later. The count of .6 and the flight of .3 both fit into a pearl's .7.
        foreach (var (col, row, view) in pearls.All)
            sequence.Do(() => CollectPearl(col, row, view, effect)).Wait(PearlTime).Do(() => effect.Active = false).Wait(PearlGap);
        sequence.Do(effect.Destroy).Wait(PauseBeforeEndDialog).Do(PopupBonusEnd);
    }

    void CollectPearl(int col, int row, SymbolView view, Node effect)
    {
        PlaySound("LinkBonusCollect");
        view.PlayAnimation("Over", visibleOutside: true);
        AddWin(linkGameState.GetCurrentWinChips(col, row), PearlCountTime);
        effect.Replay(CollectEffect);
        var winLabel = context.SpinUiView.GetWinLabelWorldPosition();
        Flight.Play(context, "Slot_112002_Fly", view.Transform.WorldPosition, winLabel, PearlFlightTime);
    }

    void PopupBonusEnd()
    {
        FadeOutMusic();
        PlaySound("RespinEnd");
        SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112002>("Slot_112002_BonusEnd")!
            .InitializeWith(totalWinChips, freeCount: 0, delayTime: 0, () => context.GetSpinFromServer(BackToGame));
    }

    /// <summary>
    /// Counted from the start, the transition plays at .5 seconds, the panels change at 1.5 and the
    /// game is handed over at 3.5.
    /// </summary>
    void BackToGame() => NewSequence()
        .Do(() =>
        {
            foreach (var reel in jackpotReels)
                reel.CloseTitle();
            linkUiView.Close();
        })
        .Wait(UntilTransitionBack)
        .Do(() =>
        {
            linkUiView.SetActive(false);
            PlayTransition(isReverse: true);
        })
        .Wait(UntilPanelChangeBack)
        .Do(ShowBasePanel)
        .Wait(UntilHandOver)
        .Do(OnCheckRewardEnd);

    void ShowBasePanel()
    {
        SetPanelActive(BasePanel);
        context.Lagoon().PlayMerMaidMoveIn(needAnim: true);
        // Without a recorded trigger grid the base panel keeps the symbols it has.
        if (MachineState.StepSpin.stepSpinInfo?.triggerSymbolPanels is not [var trigger, ..])
            return;
        context.ActivePanelView.UpdateSymbolSequence(trigger.Panel);
        // The state gets the same grid as the view, so that both agree on what lies on the reels.
        context.ActivePanelView.PanelState.UpdateState(new PanelInfo { panel = trigger.Panel });
    }

    void OnCheckRewardEnd()
    {
        pearls.Clear();
        // The next game adds to this field, so it has to start from zero.
        totalWinChips = 0;
        MachineState.Jackpot.LockJackpot(false);
        linkGameState.ClearLinkState();
        PlayMusic(MusicType.Normal);
        ShowBonusWinEffect(HandOver, isAfterNeedQuiet: true);
    }

    /// <summary>
    /// Free spins come before auto spin: if both are on, the plain stop button is shown.
    /// </summary>
    void HandOver()
    {
        if (MachineState.FreeSpin.NextIsFreeSpin)
            context.SpinUiView.ShowStopButton(false);
        else if (MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowAutoStopButton(true);
        else
            context.SpinUiView.ShowSpinButton(false);
        OnLinkHandleEnd();
    }
}

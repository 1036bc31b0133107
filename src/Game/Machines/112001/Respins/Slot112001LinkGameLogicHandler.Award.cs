/*
 * Pays out the held coins once the respins are over and then restores normal play. Full panels
 * first get their doubling effect, then the coins of the panels in play are queued, and each coin
 * sends its beam, adds its chips and starts the next one through delayed calls. An empty queue
 * leads to the end dialog, a request to the server, the transition and the removal of the coins.
 * The steps form one chain of callbacks, so a step that fails to call the next one stops the
 * machine there.
 */
using System.Numerics;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot.Machines.Coinscale;

// After the last respin: the coins are collected one by one, and the machine goes back to its reels.
public partial class Slot112001LinkGameLogicHandler
{
    const float PauseAfterDoubling = .1f;
    const float UntilBeam = .3f, LeastTimeBetweenBeams = .4f;
    const float JackpotCountTime = 2;
    const float PauseBeforeEndDialog = 1, PauseBeforeWinEffect = 3;

    /// <summary>The beam's template is so many units long and points down.</summary>
    const float BeamLength = 5.4f;

    /// <summary>A beam that would be shorter than this starts a little higher.</summary>
    const float ShortBeam = 2, ShortBeamRise = .3f;

    /// <summary>The coins that are still to be collected, the one in turn first.</summary>
    readonly Queue<(int PanelId, Slot112001LinkSymbolView View)> collectSymbolNodes = [];

    protected override void ProcessLinkGameReward()
    {
        if (linkGameState.isTriggerDoublePanel)
            ShowExtraWinMultiAnimation(UpperPanel, () => ShowExtraWinMultiAnimation(MainPanel, PlayCheckRewardAnimation));
        else
            ShowExtraWinMultiAnimation(MainPanel, PlayCheckRewardAnimation);
    }

    /// <summary>
    /// Counts the held coin views, so it gives the right answer only until OnCheckRewardEnd clears
    /// the lists.
    /// </summary>
    bool IsFull(int panelId) => lockedSymbolNodes[panelId].Count >= FULL_SYMBOL_COUNT;

    /// <summary>Only a show: the server's rewards are doubled already.</summary>
    void ShowExtraWinMultiAnimation(int panelId, Action callback)
    {
        // A panel with a gap has nothing to show, and the chain goes on at once without a pause.
        if (!IsFull(panelId))
        {
            callback();
            return;
        }

        PlaySound("AllWins");
        var panel = context.PanelViews[panelId].Transform;
        var effect = context.AddToMachine("Slot_112001_AllwinsX2", panel.Need("UICanvas/ConentLayer"));
        effect.WorldPosition = panel.Need("PanelReelContainer").WorldPosition;
        AnimationUtil.PlayAnimation(effect, "Normal", () =>
        {
            effect.Destroy();
            context.DelayCall(PauseAfterDoubling, callback);
        });
    }

    void PlayCheckRewardAnimation()
    {
        if (linkGameState.isTriggerDoublePanel)
            QueueCoins(UpperPanel);
        QueueCoins(MainPanel);
        PlayCollectChipAnimation();
    }

    void QueueCoins(int panelId)
    {
        // Reel by reel from the left, the highest row first: (0,2), (0,1), (0,0), then (1,2).
        var inOrder = lockedSymbolNodes[panelId]
            .OrderBy(view => view.linkSymbolConfig.Col)
            .ThenByDescending(view => view.linkSymbolConfig.Row);
        foreach (var view in inOrder)
            collectSymbolNodes.Enqueue((panelId, view));
    }

    void PlayCollectChipAnimation()
    {
        // Each call takes one coin; AddCurrentWinChips calls again after the coin is counted,
        // until the queue is empty.
        if (!collectSymbolNodes.TryDequeue(out var next))
        {
            context.DelayCall(PauseBeforeEndDialog, ShowCheckReward);
            return;
        }
        next.View.Play("Win");
        context.DelayCall(UntilBeam, () => PlayCollectFlyAnimation(next.PanelId, next.View));
    }

    void PlayCollectFlyAnimation(int panelId, Slot112001LinkSymbolView view)
    {
        float beamTime = MachineState.Seconds("effectsIntervalTime");
        bool doubled = IsFull(panelId);
        PlaySound(doubled ? "BonusLinkWin2" : "BonusLinkWin");
        FlyOneCoinToSpinUI(view, beamTime);

        // On a full panel this is also the gap between the two beams: with a beam of .5 s and an
        // interval of .8 s the difference of .3 is raised to .4. Otherwise the chips are counted
        // halfway through the single beam.
        float untilCounted = doubled
            ? Math.Max(MachineState.Seconds("x2EffectsIntervalTime") - beamTime, LeastTimeBetweenBeams)
            : beamTime / 2;
        context.DelayCall(untilCounted, () =>
        {
            // Runs once even when two beams fly, because the coin's reward already includes the
            // doubling.
            OnCoinFlyOver(panelId, view.linkSymbolConfig);
            if (doubled)
                FlyOneCoinToSpinUI(view, beamTime);
        });
    }

    /// <summary>Stretches a beam from the coin to the spin panel's win.</summary>
    void FlyOneCoinToSpinUI(Slot112001LinkSymbolView view, float duration)
    {
        var beam = context.AddToMachine("Slot_112001_BNlinkFly2");
        var start = view.Transform.Position;
        // Placing the beam on the win label first lets the target be read back as a Position, to
        // be compared with the coin's. Taking over the coin's Z keeps the beam flat.
        beam.WorldPosition = context.SpinUiView.GetWinLabelWorldPosition();
        var target = beam.Position with { Z = start.Z };
        if (Vector3.Distance(start, target) < ShortBeam)
            start.Y += ShortBeamRise;

        // The template points down, so a way of (0, -5.4) gives angle 0 and scale 1, while (3, -3)
        // gives 45 degrees. The beam sits at the midpoint, since it is stretched to both sides
        // from there.
        var way = target - start;
        beam.Position = start + way / 2;
        beam.Rotation = float.RadiansToDegrees(MathF.Atan2(way.X, -way.Y));
        beam.Scale = new Vector3(way.Length() / BeamLength);
        context.DelayCall(duration, beam.Destroy);
    }

    void OnCoinFlyOver(int panelId, LinkSymbolConfig coin)
    {
        // A cell without a reward gives 0, and the chain still goes on to the next coin.
        long chips = linkGameState.GetCurrentWinChips(panelId, coin.Col, coin.Row);
        if (JackpotOf(coin.Param) is not { } jackpot)
        {
            AddCurrentWinChips(chips);
            return;
        }

        PlaySound("Jackpot");
        var dialog = SlotDialogUtil.Instance.ShowDialog<Slot112001FreeSpinEndDialog>("Slot_112001_JackpotEnd")!;
        dialog.ShowJackpot(context.ResourceProvider, jackpot);
        dialog.Transform.Need("UI/Doubled").Active = IsFull(panelId);
        // The chips are added, and the next coin is started, only when the dialog calls back.
        dialog.InitializeWith(chips, freeCount: 0, JackpotCountTime, () => AddCurrentWinChips(chips));
    }

    void AddCurrentWinChips(long chips)
    {
        AddWinChipsToSpinUiView(chips, withAudio: false, withAutoAni: false);
        // The beam's time is taken off the interval: .6 less .4 waits .2 s. If nothing is left,
        // the wait comes from the other setting, so it isn't negative.
        float rest = MachineState.Seconds("linkRewardFlyIntervalTime") - MachineState.Seconds("effectsIntervalTime");
        context.DelayCall(rest > 0 ? rest : MachineState.Seconds("lightningLinkWin"), PlayCollectChipAnimation);
    }

    void ShowCheckReward()
    {
        FadeOutMusic();
        // The total comes from the answer and is not summed up from the coins.
        SlotDialogUtil.Instance.ShowDialog<Slot112001FreeSpinEndDialog>("Slot_112001_BonusEnd")!
            .InitializeWith(linkGameState.linkTotalWinChips, freeCount: 0, delayTime: 0, GetSpinStepResult);
    }

    void GetSpinStepResult() => context.GetSpinFromServer(BackToGame);

    void BackToGame()
    {
        bool isFreeSpin = MachineState.FreeSpin.isFreeSpin;
        // The views are swapped after this delay, while the transition started below is playing.
        context.DelayCall(MachineState.Seconds("panelLinkChangeDelay"), OnCheckRewardEnd);
        context.PlayTransition(() => PlayMusic(isFreeSpin ? MusicType.Free : MusicType.Normal));

        MachineState.Jackpot.LockJackpot(false);
        foreach (var panel in MachineState.Panels)
        {
            for (int col = 0; col < COL_COUNT; col++)
                panel.SetColumnOverlapStatus(col, false);
        }
    }

    void OnCheckRewardEnd()
    {
        handleRestoreStateLogic = false;
        ShowLinkViews(false);
        // Views are destroyed before their lists are emptied; coins left in a list would count
        // towards a full panel in the next respins.
        foreach (var coins in lockedSymbolNodes)
        {
            coins.ForEach(coin => coin.DestroyView());
            coins.Clear();
        }
        context.PanelViews[MainPanel].UpdatePanelBackground(MachineState.FreeSpin.isFreeSpin);
        context.BackgroundView!.UpdateSceneBackground(MachineState.FreeSpin.isFreeSpin);
        context.DelayCall(PauseBeforeWinEffect, () => ShowBonusWinEffect(HandOver));
    }

    void HandOver()
    {
        OnLinkHandleEnd();
        linkGameState.UpdateStateOnRoundEnd();
    }
}

/*
 * Pays the prizes of the respins one after another, then returns the machine to its normal look.
 * AwardReSpin starts at the first prize, and PlayCollectChipAnimation takes the next from
 * Link.respinRewards; each way of paying has to lead back to it, or the payout stands still. When
 * the list is used up the sum is shown, the server is asked for the next step, and
 * OnCheckRewardEnd clears the board. The steps are chained by delayed callbacks, with
 * collectChipIndex and spinningController as their shared state.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

// The payout, block by block: narrow ones burst into a coin, wide ones wait for a tap and spin their prize reel.
public partial class LinkGameLogicHandler111004
{
    /// <summary>Coins and prize reels lie just under the block that breaks over them.</summary>
    const int UnderBlock = -3;
    const float BreakTime = 2.66f;
    const float CountTime = 1;
    const float FlightTime = .5f;
    const float PauseAfterPrize = 1;
    const float JackpotShowTime = 3;
    const float WinEffectDelay = 2.3f;

    /// <summary>
    /// Null until the first wide block; each prize reel then puts its own controller here, and
    /// OnLogicUpdate drives it.
    /// </summary>
    PanelSpinningController? spinningController;
    int collectChipIndex;

    public override void OnLogicUpdate(ProcessType processType) => spinningController?.OnUpdate();

    void AwardReSpin()
    {
        collectChipIndex = 0;
        // A full board ends the respins early.
        linkUiView.UpdateReSpinCount(0);
        PlayCollectChipAnimation();
    }

    void PlayCollectChipAnimation()
    {
        if (collectChipIndex >= Link.respinRewards.Count)
        {
            context.DelayCall(MachineState.Seconds("lightningLinkWin"), ShowCheckReward);
            return;
        }

        // The index moves on before the prize is paid, so whichever callback comes back here finds
        // the next one.
        var prize = Link.respinRewards[collectChipIndex++];
        var block = Link.FindBlock(prize.col, prize.row);
        // A narrow shape pays a coin. A wide one waits for a tap on its block, or spins its reel
        // at once when no block is found there.
        if (!ShapeKind.Of(prize.backGroundId).HasPrizeReel)
        {
            PlaySound("Fire");
            PlayExplodeAnimation(block, () => PayCoin(prize));
        }
        else if (block != null)
        {
            AwaitTap(block, prize);
        }
        else
        {
            CreatePanelView(prize);
        }
    }

    void AwaitTap(Node block, RewardInfo prize)
    {
        block.PlayBoth("Click");
        var tap = block.Need("Tap");
        tap.Active = true;
        tap.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ =>
        {
            // The node's active state doubles as the guard: the first tap clears it, and later
            // ones do nothing.
            if (!tap.Active)
                return;
            tap.Active = false;
            PlaySound("JackpotBonusBroke");
            // The hiding has its own delay, because the reel is created by the burst below, whose
            // time comes from the machine's settings.
            context.DelayCall(BreakTime, () => block.Active = false);
            PlayExplodeAnimation(block, () =>
            {
                block.PlayOuter("Empty");
                CreatePanelView(prize);
            });
        });
    }

    void PlayExplodeAnimation(Node? block, Action burst)
    {
        block.PlayBoth("Win");
        // The burst follows a set time, not the end of the animation.
        context.DelayCall(MachineState.Seconds("piggyExplodeOverTime"), burst);
    }

    void PayCoin(RewardInfo prize)
    {
        var coin = Link.MakeSymbol(ShapeKind.Of(prize.backGroundId).ChipSymbolId);
        coin.GetBelow<Label>(hidden: true)?.Text = prize.reward.winChips.GetAbbreviationFormat();
        Link.PutOnLinkLayer(coin, "Coins", prize.col, prize.row, UnderBlock);
        Link.linkCoinsArray.Add(coin);
        // The next prize starts without waiting for this coin's flight or count, so payouts of
        // narrow blocks overlap.
        PlayCollectChipAnimation();
        Pay(prize, coin);
    }

    void Pay(RewardInfo prize, Node from)
    {
        Flight.Play(context, "Slot_111004_FlyingCoin", from.WorldPosition, context.SpinUiView.GetWinLabelWorldPosition(), FlightTime);
        CollectPrize(prize.reward.winChips, CountTime);
    }

    void CreatePanelView(RewardInfo prize)
    {
        Panel.PlayPanelBackgroundAnimation("Win");
        int panelId = ShapeKind.Of(prize.backGroundId).PanelId;
        var node = context.AddToMachine($"Slot_111004_Wheel_{panelId}", Link.LinkLayer);
        Link.PutOnLinkLayer(node, "Wheel", prize.col, prize.row, UnderBlock);
        var view = new PanelView(node, hasLinkLayer: false);
        context.AddView(view);
        Link.linkWheelArray.Add(view);

        var state = (PanelConffinState111004)MachineState.Panels[panelId];
        // The prize is known beforehand: the state is aimed at it before the panel is built from
        // that state.
        state.Aim(prize.reward);
        view.BuildPanel<ReelView>(state, new SymbolSequenceProvider111004(context.SubjectId, state, context.ResourceProvider),
            new PanelAnimationPlayController(context, "SlotSymbol"));
        view.UpdateSymbolSequence(null);

        spinningController = new PanelSpinningController(view, ReelAnimation);
        spinningController.StartSpinning(OnOnePanelSpinningEnd, 0);
        // Has to be set before the reel stops, since OnOnePanelSpinningEnd reads from it what to
        // pay.
        Link.nowConffinRewardInfo = prize;
        PlaySound("JackpotReel");
        // Nothing is awaited from the server here; the delay is how long the reel spins before it
        // is told to stop.
        context.DelayCall(MachineState.Seconds("jackpotReelSpinTime"), spinningController.OnSpinResultReceived);
    }

    void OnOnePanelSpinningEnd(PanelView reel)
    {
        Panel.PlayPanelBackgroundAnimation("Win");
        if (Link.nowConffinRewardInfo is not { } prize)
            return;
        reel.PlayPanelBackgroundAnimation("Win");
        // A negative rate marks a jackpot, -1 to -4; its dialog takes over both the payment and
        // the going on.
        if (prize.reward.winRate < 0)
        {
            context.DelayCall(MachineState.Seconds("jackpotPopUpDelay"), () => ShowJackPot(prize, reel.Transform));
            return;
        }
        Pay(prize, reel.Transform);
        GoOnAfterPause();
    }

    void GoOnAfterPause() => context.DelayCall(PauseAfterPrize, PlayCollectChipAnimation);

    void ShowJackPot(RewardInfo prize, Node reel)
    {
        PlaySound("JackpotWin");
        var dialog = OpenDialog<JackpotDialog111004>("Slot_111004_JackPotDialog");
        dialog?.ChangeJackpotLevelPic(context, prize.reward.winRate);
        dialog?.InitializeWith(prize.reward.winChips, CountTime, GoOnAfterPause);
        context.DelayCall(JackpotShowTime, () =>
        {
            Pay(prize, reel);
            // One of the two ways continues the payout: closing the dialog calls GoOnAfterPause,
            // and without a dialog it is called here.
            if (dialog != null)
                dialog.CloseDialog();
            else
                GoOnAfterPause();
        });
    }

    void ShowCheckReward()
    {
        FadeOutMusic();
        context.DelayCall(MachineState.Seconds("dialogDelayTime"), () =>
        {
            PlaySound("BounsWin");
            // Without a dialog there is no button to wait for, so the server is asked at once.
            if (OpenDialog<EndDialog111004>(EndDialog111004.Address) is not { } dialog)
            {
                GetSpinStepResult();
                return;
            }
            dialog.InitializeWith(Link.linkTotalWinChips, freeCount: 0, delayTime: 0, GetSpinStepResult);
            dialog.ChangeDialogContent(context, isFree: false);
        });
    }

    void GetSpinStepResult() => context.GetSpinFromServer(BackToGame);

    void BackToGame()
    {
        // This delay, not the end of the cut scene, brings the board back, which is why the scene
        // gets an empty callback.
        context.DelayCall(MachineState.Seconds("panelLinkChangeOutDelay"), OnCheckRewardEnd);
        PlayCutSceneAnimation(() => { });
    }

    void OnCheckRewardEnd()
    {
        // Stops OnLogicUpdate from driving the last prize reel any further.
        spinningController = null;
        Link.ResetLightingLinkData();
        ShowLinkLook(false);
        // Blocks and locks go first, so that the trigger grid is put back on a free panel.
        UnlockReels();
        RestoreTriggerGrid(Panel);
        MachineState.Jackpot.LockJackpot(false);
        PlayMusic(MusicType.Normal);
        context.DelayCall(WinEffectDelay, () => ShowBonusWinEffect(OnLinkHandleEnd));
    }

    void UnlockReels()
    {
        Panel.ClearAllLinkCells();
        Panel.SetAllSymbolStatus(true);
        foreach (var reel in Panel.ReelViews)
        {
            // The lock exists twice, on the reel as a whole and on each of its cells, and both
            // have to be lifted.
            reel.IsLocked = false;
            for (int row = 0; row < Rows; row++)
                reel.SetLinkCellLocked(row, false);
        }
    }
}

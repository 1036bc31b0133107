using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>
/// What a full meter starts. The step sends its own requests and follows the phase of each answer until the feature is over.
/// This file has the map and the way in and out.
/// </summary>
public partial class LinkGameLogicHandler111007 : LinkGameLogicHandler
{
    const float CoinCountTime = 2, MapHideDelay = .5f;

    readonly ExtraInfoState111007 extraInfoState;

    /// <summary>The coach drives to a heart when the map is open and the answer is in, whichever comes last.</summary>
    bool animeReady;

    public LinkGameLogicHandler111007(ISlotLogicContext context) : base(context)
    {
        extraInfoState = MachineState.Extra();
        blockers = AllPresentations;
    }

    LinkInfo Link => extraInfoState.LinkInfo;
    int Position => extraInfoState.MapInfo.position;

    /// <summary>In free spins it only makes the next one wait for the win's presentation.</summary>
    public override bool HasLogicToHandle(ProcessType processType) => extraInfoState.HasLinkGame || MachineState.FreeSpin.isFreeSpin;

    public override void OnBlockerRemoved(ProcessBlockType blockType)
    {
        if (blockType == ProcessBlockType.TYPE_WIN_LINE_ANIMATION)
            context.ActivePanelView.AnimationPlayController.PlayWinLineOneByOne();
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        if (!extraInfoState.IsLinkNotEnd && !extraInfoState.IsInWheelReward)
            return;
        MachineState.Jackpot.LockJackpot(true);
        context.Map().RewardShowFeature(null);
        ShowReconnectPickView();
    }

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (!extraInfoState.HasLinkGame)
        {
            continuation(null);
            return;
        }
        onLinkGameEndCallback = continuation;
        context.SpinUiView.ShowSpinButton(false);
        context.Meter().ShowCollectEmptyAnime();
        ShowAverageBet();
        switch (extraInfoState.linkGameType)
        {
            case LinkGameType.COIN_REWARD: StartCoinReward(); break;
            case LinkGameType.START: StartPickGame(); break;
            case LinkGameType.WHEEL: ProcessPickWheel(); break;
            case LinkGameType.WHEELREWARD: ShowWheelResultDialog(); break;
            case LinkGameType.REWARD: ProcessPickGameAward(); break;
            case LinkGameType.FINISH: FinishPickGame(); break;
            case LinkGameType.COIN_FINISH: EndFeature(); break;
        }
    }

    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (type != SlotEventType.TYPE_SPIN_RESULT_RECEIVED)
            return;
        switch (extraInfoState.linkGameType)
        {
            case LinkGameType.COIN_FINISH: ShowCoinEffect(); break;
            case LinkGameType.PICK or LinkGameType.WHEEL or LinkGameType.REWARD: ProcessPickGameLink(); break;
            case LinkGameType.WHEELREWARD: wheelView?.OnReciveResult(Link.jackpotLevel); break;
            case LinkGameType.FINISH: FinishPickGame(); break;
        }
    }

    /// <summary>Prizes and jackpots go by the average of the bets that filled the meter.</summary>
    void ShowAverageBet()
    {
        MachineState.Bet.TotalBet = MachineState.StepSpin.TotalBet;
        UpdateSpinUiViewTotalBet(lockBet: true);
    }

    void StartCoinReward()
    {
        animeReady = false;
        context.GetSpinFromServer();
        context.Map().RewardShowFeature(() =>
        {
            animeReady = true;
            ShowCoinEffect();
        });
    }

    void ShowCoinEffect()
    {
        if (!animeReady || extraInfoState.linkGameType != LinkGameType.COIN_FINISH)
            return;
        long reward = MachineState.StepSpin.TotalWinChips;
        context.Map().ShowCoinEffect(Position, reward,
            paid: () =>
            {
                CollectPrize(reward, CoinCountTime, large: true);
                UpdateBalanceWinChips(true, 0);
            },
            ended: () => context.DelayCall(context.Map().RewardFinishHideFeature(MapHideDelay), EndFeature));
    }

    void StartPickGame()
    {
        MachineState.Jackpot.LockJackpot(true);
        context.Map().RewardShowFeature(() => context.Map().ShowHighLight(Position, () =>
        {
            SlotDialogUtil.Instance.ShowDialog<LinkGameBeginDialog111007>("Slot_111007_Pick_Begin")!.InitializeWith(ShowPickView);
            PlaySound("PickStart");
        }));
    }

    void FinishPickGame()
    {
        context.Map().InitPos(Position);
        ShowWinEffect(MachineState.StepSpin.winInfo, () =>
        {
            MachineState.Jackpot.LockJackpot(false);
            AudioUtil.Instance.PlayMusic(MusicType.Normal, loop: true);
            EndFeature();
        }, isAfterNeedQuiet: false);
    }

    void EndFeature()
    {
        bool freeSpinsFollow = MachineState.FreeSpin.IsTriggered;
        MachineState.Bet.RestoreTotalBet();
        UpdateSpinUiViewTotalBet(lockBet: true);
        if (MachineState.AutoSpin.Enabled && !freeSpinsFollow)
            context.SpinUiView.ShowAutoStopButton(true);
        OnLinkHandleEnd();
    }
}

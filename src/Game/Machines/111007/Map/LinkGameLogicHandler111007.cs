/*
 * Drives the feature that a full meter starts, either a coin reward or the pick game with its
 * wheel. HandleLogic keeps the continuation and enters at the current phase; from then on,
 * requests lead to answers in OnEvent, and the map, board and wheel report back through
 * OnFeatureShowAnimeCallBack. Both kinds of feature finish in EndFeature, which restores the bet
 * before it ends the step. The bet and the jackpot lock are changed on the way in, so each way out
 * has to undo what its way in has set.
 */
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>What the map, the pick board and the wheel report to the step.</summary>
public enum SettleAnimeEnum111007
{
    /// <summary>
    /// OnFeatureShowAnimeCallBack has no case for this value, so reporting it does nothing.
    /// </summary>
    Undefine,
    ShowSpinWinMoney,
    CoinAnimeEndToNext,
    ShowPickDialog,
    PickItemSpin,
    ShowPickSettleDialog,
    RequestJackpot,
    ShowWheelResultDialog,
}

/// <summary>
/// What a full meter starts. The step sends its own requests and follows the phase of each answer until the feature is over.
/// This file has the map and the way in and out.
/// </summary>
public partial class LinkGameLogicHandler111007 : LinkGameLogicHandler
{
    const float CoinCountTime = 2, MapHideDelay = .5f;

    readonly ExtraInfoState111007 extraInfoState;

    public LinkGameLogicHandler111007(ISlotLogicContext context) : base(context)
    {
        extraInfoState = MachineState.Extra();
        blockers = AllPresentations;
    }

    /// <summary>
    /// Read anew at each use, so a delayed callback works with the state as it is when it runs, not
    /// as it was when it was scheduled.
    /// </summary>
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
        // Only a pick game under way or a wheel prize not yet shown needs the board back; for
        // other phases HandleLogic is enough.
        if (!extraInfoState.IsLinkNotEnd && !extraInfoState.IsInWheelReward)
            return;
        // Takes the same lock as StartPickGame, which a restored game may not pass through;
        // FinishPickGame releases it.
        MachineState.Jackpot.LockJackpot(true);
        context.Map().ShowPanel();
        ShowReconnectPickView();
    }

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // A heart that has paid before the player came back has nothing more to show.
        if (!extraInfoState.HasLinkGame || extraInfoState.IsCoinFinish)
        {
            continuation(null);
            return;
        }
        // Kept instead of called, because the feature runs on over several answers and animations.
        onLinkGameEndCallback = continuation;
        context.SpinUiView.ShowSpinButton(false);
        context.Meter().ShowCollectEmptyAnime();
        ShowAverageBet();
        // The first matching phase wins. If none matches, nothing is started here; a restored
        // board that waits for a pick, for instance, goes on with the player's tap.
        if (extraInfoState.IsCoinReward)
            StartCoinReward();
        else if (extraInfoState.IsLinkStart)
            StartPickGame();
        else if (extraInfoState.IsLinkFinish)
            FinishPickGame();
        else if (extraInfoState.IsLinkWheel)
            ProcessPickWheel();
        else if (extraInfoState.IsInWheelReward)
            ShowWheelResultDialog();
        else if (extraInfoState.IsInAward)
            ProcessPickGameAward();
    }

    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (type != SlotEventType.TYPE_SPIN_RESULT_RECEIVED)
            return;
        // The tests look at the phase that the new answer has brought, not at the request that was
        // sent. The coin reward's answer gives the map its amount; the map's later reports then
        // lead to PayCoinReward and EndCoinReward.
        if (extraInfoState.IsCoinFinish)
            context.Map().SetData(Position, MachineState.StepSpin.TotalWinChips.GetAbbreviationFormat(2), OnFeatureShowAnimeCallBack);
        else if (extraInfoState.IsLinkNotEnd)
            ProcessPickGameLink();
        else if (extraInfoState.IsLinkFinish)
            FinishPickGame();
        else if (extraInfoState.IsInWheelReward)
            ProcessPickWheelAward();
    }

    void OnFeatureShowAnimeCallBack(SettleAnimeEnum111007 valueType)
    {
        // The board reports PickItemSpin and ShowPickSettleDialog, the wheel RequestJackpot and
        // ShowWheelResultDialog. The map is given this same callback through SetData.
        switch (valueType)
        {
            case SettleAnimeEnum111007.ShowSpinWinMoney: PayCoinReward(); break;
            case SettleAnimeEnum111007.CoinAnimeEndToNext: EndCoinReward(); break;
            case SettleAnimeEnum111007.ShowPickDialog: ShowPickDialog(); break;
            case SettleAnimeEnum111007.PickItemSpin: SendPick(); break;
            case SettleAnimeEnum111007.ShowPickSettleDialog: ShowPickSettleDialog(); break;
            case SettleAnimeEnum111007.RequestJackpot: context.GetSpinFromServer(); break;
            case SettleAnimeEnum111007.ShowWheelResultDialog: ShowWheelResultDialog(); break;
        }
    }

    /// <summary>Prizes and jackpots go by the average of the bets that filled the meter.</summary>
    void ShowAverageBet()
    {
        // Replaces the player's bet for the length of the feature; EndFeature puts it back with
        // RestoreTotalBet.
        MachineState.Bet.TotalBet = MachineState.StepSpin.TotalBet;
        UpdateSpinUiViewTotalBet(lockBet: true);
    }

    void StartCoinReward()
    {
        // Cleared before the request goes out, as the map gets its data only with the answer,
        // through SetData in OnEvent.
        context.Map().dataReady = false;
        context.GetSpinFromServer();
        context.Map().RewardShowFeature(pickGame: false);
    }

    void PayCoinReward()
    {
        CollectPrize(MachineState.StepSpin.TotalWinChips, CoinCountTime, large: true);
        UpdateBalanceWinChips(true, 0);
    }

    /// <summary>
    /// RewardFinishHideFeature returns the time to wait, so the step ends only after the map has
    /// had that long to go.
    /// </summary>
    void EndCoinReward() => context.DelayCall(context.Map().RewardFinishHideFeature(MapHideDelay), EndFeature);

    /// <summary>
    /// Sends no request itself: the begin dialog leads to ShowPickView, and the first request goes
    /// out when a gift is tapped.
    /// </summary>
    void StartPickGame()
    {
        MachineState.Jackpot.LockJackpot(true);
        context.Map().SetData(Position, OnFeatureShowAnimeCallBack);
        context.Map().RewardShowFeature(pickGame: true);
    }

    void ShowPickDialog()
    {
        SlotDialogUtil.Instance.ShowDialog<LinkGameBeginDialog111007>("Slot_111007_Pick_Begin")!.InitializeWith(ShowPickView);
        PlaySound("PickStart");
    }

    /// <summary>
    /// Reached from OnEvent when the last answer arrives, or from HandleLogic when the feature is
    /// already in its finished phase.
    /// </summary>
    void FinishPickGame()
    {
        context.Map().InitPos(Position);
        ShowBonusWinEffect(() =>
        {
            MachineState.Jackpot.LockJackpot(false);
            PlayMusic(MusicType.Normal);
            EndFeature();
        });
    }

    void EndFeature()
    {
        bool freeSpinsFollow = MachineState.FreeSpin.IsTriggered;
        MachineState.Bet.RestoreTotalBet();
        UpdateSpinUiViewTotalBet(lockBet: true);
        // HandleLogic has hidden the spin button. The auto-stop button comes back only if auto
        // spin goes on and no free spins were triggered.
        if (MachineState.AutoSpin.Enabled && !freeSpinsFollow)
            context.SpinUiView.ShowAutoStopButton(true);
        // Comes last, so the bet and the buttons are already back in place when the step ends.
        OnLinkHandleEnd();
    }
}

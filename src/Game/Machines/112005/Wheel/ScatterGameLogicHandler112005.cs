/*
 * Plays the wheel bonus as a chain of delayed callbacks. A tap on the full-screen box leads to
 * BeginRollWheel, which sets the wheel turning and asks the server where it shall land;
 * EndWheelSpin then counts the roll, and the reward flies to the tally, with a dialog for a
 * jackpot. GoOn closes the circle by arming the next tap, or leaves through HandleEndCallback.
 * After a restore, HandleRestoreStateLogic rebuilds the screen first, and HandleLogic only arms
 * the tap.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The wheel game: up to five rolls, each a request of its own, until one leads into the free spins.</summary>
public partial class ScatterGameLogicHandler112005(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    const float SpinTime = 1.3f;
    const float FrameTime = 2;
    const float UpTime = 3;
    const float NewPrizesDelay = 1;
    const int GrandLevel = 1;

    /// <summary>
    /// HandleLogic sets it and GoOn calls it when the rolls are over. HandleRestoreStateLogic
    /// doesn't set it, so HandleLogic must still run after a restore.
    /// </summary>
    Action<IProcessArgs?> HandleEndCallback = null!;

    ScatterGameState112005 Game => MachineState.Wheel();
    CircleWheelView112005 Wheel => MachineState.Panel().circleWheel;
    PanelView112005 Panel => context.Reels();
    Node Tally => Panel.BonusPanel.Need("Slot_112005_WheelBottomPanel");

    public override bool HasLogicToHandle(ProcessType processType) =>
        !MachineState.FreeSpin.isFreeSpin && (Game.isReConnect || Game.HasScatterGame());

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        HandleEndCallback = continuation;
        if (Game.isReConnect)
        {
            // Cleared as it is taken up, so that the next call plays the scatter animation again.
            Game.isReConnect = false;
            AddAllScreenBox();
        }
        else
        {
            Panel.AnimationPlayController.PlayScatterAnimation(OnEnterScatterGame);
        }
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        var progress = MachineState.Free().freeWheelInfo!;
        PlayMusic(MusicType.Scatter);
        context.SpinUiView.ShowStopButton(false);
        context.BackgroundView!.UpdateSceneBackground(true);
        (Game.isReConnect, Game.wheelRollNumbers) = (true, progress.wheelCount);
        Panel.BonusPanel.Active = true;
        // The tally adds what it is given, so a restore passes the whole sums so far; isReconnect
        // keeps them out of CountWin.
        ChangeBonusPanelData(progress.collectGoldRhinoCount, MachineState.StepSpin.TotalWinChips, isReconnect: true);
        MachineState.Jackpot.LockJackpot(true);
        SetScatterGameInitDisplay(isReconnect: true);
        ShowSpinButton(animated: true);
        Game.ChangeCircleWheelContext();
    }

    void ShowSpinButton(bool animated)
    {
        Wheel.SetPanelSpinState(true, animated);
        Wheel.PlayAnimation("Loop");
    }

    /// <summary>A tap anywhere rolls the wheel.</summary>
    void AddAllScreenBox()
    {
        var box = Panel.Transform.Need("allScreenBox");
        box.Active = true;
        box.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ =>
        {
            // Hidden before the delay starts, or a second tap within it would send a second
            // request.
            box.Active = false;
            Wheel.ClickEffect(WheelEffect.Spin);
            context.DelayCall(SpinTime, BeginRollWheel);
        });
    }

    void BeginRollWheel()
    {
        Wheel.SetPanelSpinState(isSpinState: false, isNeedAnimation: false);
        Wheel.PlayAnimation("Normal");
        Wheel.BeginFastRollWheel();
        PlaySound("WheelSpin");
        // The wheel already turns while the request is under way. The reward index is read inside
        // the callback because it isn't known earlier.
        context.GetSpinFromServer(() => Wheel.HandlerRollWheelResult(Game.wheelRewardInfo!.rewardIndex));
    }

    void EndWheelSpin()
    {
        // Kept in a local, so the delayed steps pay this roll's reward even if the state has a new
        // one by then.
        var reward = Game.wheelRewardInfo!;
        Wheel.EndSpinHandler();
        // Counted before GoOn compares it with MostRolls, so the last permitted roll ends the
        // game.
        Game.wheelRollNumbers++;
        PlaySound("WheelFan");
        context.DelayCall(FrameTime, () =>
        {
            FlyReward(reward);
            // Without a jackpot GoOn starts together with the flight, and the tally changes on
            // arrival. With one, both wait for the dialog's answer.
            if (reward.jackpotWinInfo is { } jackpot)
                ShowJackpot(jackpot, reward);
            else
                GoOn(reward);
        });
    }

    void FlyReward(WheelRewardInfo reward)
    {
        // Chips take precedence: a reward with both chips and rhinos flies once, as coins, and
        // Arrive books both. With neither, nothing flies and the tally stays as it is.
        bool coins = reward.rewardWinChips > 0;
        if (!coins && reward.goldRhinoCount == 0)
            return;
        var target = Tally.Need(coins ? "UI/win_Num" : "UI/rhino_Num");
        void Arrive()
        {
            // A jackpot is booked by ShowJackpot's callback; booking it here as well would count
            // it twice.
            if (reward.jackpotWinInfo == null)
                ChangeBonusPanelData(reward.goldRhinoCount, reward.rewardWinChips, isReconnect: false);
        }
        Flight.Play(context, coins ? "Slot_112005_CircleWheel_Fly" : "Slot_112005_GoldRhino_Fly",
            Wheel.PrizePoint.WorldPosition, target.WorldPosition, MachineState.Seconds("wheelTrailFlyTime"), arrived: Arrive);
    }

    void ShowJackpot(JackpotWinInfo jackpot, WheelRewardInfo reward)
    {
        string address = jackpot.jackpotLevel == GrandLevel ? "Slot_112005_Jackpot_Win_Grand" : "Slot_112005_Jackpot_Win_Major";
        PlaySound("JackpotUI");
        SlotDialogUtil.Instance.ShowDialog<JackpotDialog112005>(address)!.InitializeWith(jackpot.winChips, () =>
        {
            ChangeBonusPanelData(reward.goldRhinoCount, reward.rewardWinChips, isReconnect: false);
            GoOn(reward);
        });
    }

    /// <summary>On to the next stage, or to the free spins.</summary>
    void GoOn(WheelRewardInfo reward)
    {
        if (reward.isTriggerFreeSpin || Game.wheelRollNumbers >= ScatterGameState112005.MostRolls)
        {
            Wheel.HideAllWheelEffect();
            HandleEndCallback(null);
            return;
        }
        Wheel.ClickEffect(WheelEffect.Up);
        // The prizes change one second into the three-second move, and the tap comes back at its
        // end. NewPrizesDelay must stay below UpTime, or the button would return over the old
        // prizes.
        context.DelayCall(NewPrizesDelay, Game.ChangeCircleWheelContext);
        context.DelayCall(UpTime, () =>
        {
            Wheel.HideAllWheelEffect();
            ShowSpinButton(animated: false);
            AddAllScreenBox();
        });
    }

    void ChangeBonusPanelData(int rhinos, long winChips, bool isReconnect)
    {
        // Both counters are running sums: with 3 rhinos so far, a reward of 2 writes "*5".
        Game.clientRhinos += rhinos;
        Game.clientRhinosWinChips += winChips;
        Tally.Write("UI/rhino_Num", $"*{Game.clientRhinos}");
        Tally.Write("UI/win_Num", Game.clientRhinosWinChips.GetAbbreviationFormat(2));
        if (winChips > 0 && !isReconnect)
            context.CountWin(winChips);
    }
}

/*
 * Runs the duel from its trigger to its end in one chain of callbacks. The panel is built hidden,
 * the first answer is fetched, and OnStartBonusGame opens the panel with its wheel. Fights then go
 * round a loop: StartBigGridWheel times the show, the stopped wheel calls OnOnePanelSpinningEnd, a
 * prize is collected, and ShowBigWinAnimation either asks the server for the next fight or ends
 * the duel. The answer is in the duel state before the wheel stops, so the display must hold back
 * what it tells. HandlerOverGameState takes everything down and only then runs the continuation.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>A whole duel in one step, which asks the server for each fight itself.</summary>
public class BonusGameLogicHandler111002(ISlotLogicContext context) : BonusGameLogicHandler(context)
{
    const float ANIINTRODELAYTIME = .7f;
    const float ChallengerDelay = .1f;
    const float QuickFadeTime = .1f;
    const int TriggerLift = 100;
    const float FirstFightDelay = 1.3f;

    // From the start of a fight.
    const float WheelStart = .8f, Attack = 1.5f, WheelStop = 1.8f, EnemyDrop = 2.2f;

    const float VictorySoundDelay = .8f;
    const float CountTime = 1;
    const float BowDelay = 1, BowTime = .4f, CloseTime = .4f;

    Action<IProcessArgs?>? onBonusEndCallback;
    PanelSpinningController? spinningController;

    /// <summary>The opening fight of a fresh duel, whose wheel turns as soon as it is seen.</summary>
    bool isFirstVS = true;

    BonusGameState111002 Duel => MachineState.Duel();
    FeatureView111002 View => context.GetView<FeatureView111002>()!;

    /// <summary>
    /// A restored duel has its enemy and wheel brought in by StartBigGridWheel, as in later fights,
    /// and not while the panel opens.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType) => isFirstVS = false;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onBonusEndCallback = continuation;
        OnEnterBonusGame();
    }

    public override void OnLogicUpdate(ProcessType processType) => spinningController?.OnUpdate();

    void OnEnterBonusGame()
    {
        DimReels(true);
        context.BetTips().HideBetTips();
        InitializeFeaturePanelView();
        // In a duel already under way the trigger animation is skipped and the next fight is
        // fetched at once.
        if (MachineState.StepSpin.IsStepSpin)
            context.GetSpinFromServer(OnStartBonusGame);
        else
            PlayBonusWinAnimation();
    }

    void InitializeFeaturePanelView()
    {
        context.AddView(new FeatureView111002(context.AddToMachine("Slot_111002_FeaturePanel"), context));
        View.SetActive(false);
    }

    void DimReels(bool dim) => context.Reels().Transform.Need("PanelReelContainer/blackLayer").Active = dim;

    void PlayBonusWinAnimation()
    {
        AudioUtil.Instance.FadeMusicTo(0, QuickFadeTime, FromCurrentVolume);
        PlaySound("Free_Ring");
        context.DelayCall(ChallengerDelay, () => Duel.vsSymbolPositions.ForEach(cell => Lift(cell.col, cell.row, "TriggerFeature")));
        Duel.cavalierPositions.ForEach(cell => Lift(cell.col, cell.row, "BaseVS"));
        context.DelayCall(MachineState.Seconds("bonusBlinkDuration"), () => context.GetSpinFromServer(OnStartBonusGame));
    }

    void Lift(int col, int row, string state)
    {
        var cell = context.Reels().GetSymbolContainerView(col, row);
        cell.PlayAnimation(state, visibleOutside: true);
        cell.UpdateSortingOrder(cell.sortingGroup.Order + TriggerLift);
    }

    void OnStartBonusGame()
    {
        MachineState.Jackpot.LockJackpot(true);
        PlayMusic(MusicType.Bonus);
        // What moves behind the duel would have to be drawn for nothing.
        View.Transform.Show("Open", () => context.BackgroundView!.SetActive(false));
        context.DelayCall(ANIINTRODELAYTIME, () => (Duel.cavalierNode = View.AddHero()).Show("Intro"));
        View.ShowFightsLeft(FightsLeftBeforeResult);
        AddFeaturePanelWheel();
    }

    /// <summary>The answer has counted a fight that the wheel is yet to win; showing it now would give the result away.</summary>
    int FightsLeftBeforeResult => Duel.leftVsGameTimes - (Duel.rewardValue <= WheelValues.Fight ? 1 : 0);

    void AddFeaturePanelWheel()
    {
        var (wheel, state) = (View.Wheel, MachineState.Panels[1]);
        context.AddView(wheel);
        wheel.BuildPanel<FeatureReelView111002>(state,
            new SymbolSequenceProvider111002(context.SubjectId, state, context.ResourceProvider, MachineState),
            new PanelAnimationPlayController(context, "SlotSymbol"));
        wheel.UpdateSymbolSequence(null);
        if (isFirstVS)
        {
            LoadEnemy();
            BeginWheelSpinning();
        }
        context.DelayCall(FirstFightDelay, StartBigGridWheel);
    }

    /// <summary>
    /// The old enemy goes at once and the new one comes .7 seconds later, in time for the blow at
    /// 1.5 and the drop at 2.2.
    /// </summary>
    void LoadEnemy()
    {
        Duel.npcNode?.Destroy();
        Duel.npcNode = null;
        context.DelayCall(ANIINTRODELAYTIME, () => Duel.npcNode = View.AddEnemy(Duel.vsSymbolId));
    }

    void BeginWheelSpinning()
    {
        // One controller serves the whole duel. It is bound to this duel's wheel, which is why the
        // end sets it to null.
        spinningController ??= new PanelSpinningController(View.Wheel, ReelAnimation);
        spinningController.StartSpinning(OnOnePanelSpinningEnd, 0);
        View.ClearWheelEffect();
    }

    void StartBigGridWheel()
    {
        PlaySound("VsWheel");
        // In the first fight of a fresh duel the wheel has been turning for 1.3 seconds already;
        // otherwise the enemy is called now and the wheel starts at .8.
        if (!isFirstVS)
        {
            LoadEnemy();
            context.DelayCall(WheelStart, BeginWheelSpinning);
        }
        isFirstVS = false;
        context.DelayCall(Attack, () =>
        {
            Duel.cavalierNode?.Show("Attack");
            // The delays of 1.5 and .8 make 2.3 seconds, so the victory sound follows just behind
            // the drop at 2.2.
            if (Duel.isOverVsGame)
                context.DelayCall(VictorySoundDelay, () => PlaySound("VsWin"));
        });
        // The answer came before the fight began, but the controller hears of it only now, so the
        // wheel can't settle before the blow has started.
        context.DelayCall(WheelStop, () =>
        {
            spinningController!.OnSpinResultReceived();
            spinningController.OnEarlyStopClicked();
        });
        context.DelayCall(EnemyDrop, () =>
        {
            Duel.npcNode?.Show("Drop");
            PlaySound("EnemyDrop");
        });
    }

    void OnOnePanelSpinningEnd(PanelView wheel)
    {
        // A positive value is paid as chips at once. Otherwise ShowCheckReward tells a jackpot,
        // which has a dialog and a prize, from a result with nothing to collect.
        bool chips = Duel.rewardValue > 0;
        View.ShowResultEffect(tall: !chips);
        // With 3 fights left in the answer, a wheel that wins a fight showed 2 until now and goes
        // up to 3; other results leave the number alone.
        View.ShowFightsLeft(Duel.leftVsGameTimes);
        if (chips)
            CollectReward();
        else
            context.DelayCall(MachineState.Seconds("vsPopupJackpotDelayTime"), ShowCheckReward);
    }

    void ShowCheckReward()
    {
        if (!WheelValues.IsJackpot(Duel.rewardValue))
        {
            ShowBigWinAnimation();
            return;
        }
        var dialog = SlotDialogUtil.Instance.ShowDialog<JackpotDialog111002>("Slot_111002_JackPotDialog")!;
        dialog.changeJackpotLevelPic(context, Duel.rewardValue);
        PlaySound("JackpotWin");
        dialog.InitializeWith(Duel.rewardWinChips, CountTime, () =>
        {
            PlaySound("PopupEnd");
            CollectReward();
        });
    }

    void CollectReward()
    {
        CollectPrize(Duel.rewardWinChips, CountTime, large: true);
        context.DelayCall(CountTime, ShowBigWinAnimation);
    }

    void ShowBigWinAnimation()
    {
        if (!Duel.isOverVsGame)
        {
            context.GetSpinFromServer(OnNextFight);
            return;
        }
        FadeOutMusic();
        ShowBonusWinEffect(OnBonusGameEnd);
    }

    void OnNextFight()
    {
        View.ResetResultEffect();
        View.ShowFightsLeft(FightsLeftBeforeResult);
        StartBigGridWheel();
    }

    void OnBonusGameEnd()
    {
        Duel.cavalierNode?.Show("Victory");
        context.DelayCall(BowDelay, () => Duel.cavalierNode?.Show("NormalClose"));
        context.DelayCall(BowDelay + BowTime, () =>
        {
            // The background was switched off once the panel was open, so it must be back before
            // the panel closes and uncovers it.
            context.BackgroundView!.SetActive(true);
            View.Close();
        });
        context.DelayCall(BowDelay + BowTime + CloseTime, HandlerOverGameState);
    }

    void HandlerOverGameState()
    {
        MachineState.Jackpot.LockJackpot(false);
        // Forgotten here, or LoadEnemy would destroy a node of the finished duel when the next one
        // starts.
        Duel.cavalierNode = Duel.npcNode = null;
        isFirstVS = true;
        spinningController = null;
        // View looks the panel up among the registered views, so the wheel must be released and
        // removed while the panel is still there.
        View.Wheel.ReleaseSymbols();
        context.RemoveView(View.Wheel);
        context.RemoveView(View);
        PlayMusic(MusicType.Normal);
        AudioUtil.Instance.FadeMusicTo(1, QuickFadeTime, 0);
        DimReels(false);
        // The duellists go down to the other symbols, or they would seem to belong to the lines that blink now.
        context.Reels().AnimationPlayController.StopAllBlinkAnimation();
        onBonusEndCallback?.Invoke(null);
    }
}

/*
 * Runs the pick round from the scatters' celebration to the return to the reels. HandleLogic keeps
 * the continuation, and delayed calls and dialog callbacks then carry control through celebration,
 * intro, transition and PickView112007 to a second transition, whose end invokes the continuation.
 * In between, a tap goes through OnPicked, the server's answer, the badge's flight and OnFlyEnd,
 * until an answer has finishPick set. A pick resumed on entering the room skips the celebration
 * and the first transition, and starts from the dialog with the button.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>The pick: each bubble that the player taps is one request, and holds free games or more picks.</summary>
public class BonusGameLogicHandler112007 : LogicHandler
{
    const float MusicFadeTime = .5f;
    const float CelebrationTime = 3.6f, IntroTime = 3, OpenTime = 3.5f;
    const float FinalDelay = 2, FinalTime = 4;

    /// <summary>Seconds into the transition, when its curtains hide the machine.</summary>
    const float CoveredTime = 2;
    const float OutOfSight = 10000;

    Action<IProcessArgs?>? onBonusEndCallback;
    PickView112007 view = null!;
    /// <summary>
    /// True from a tap until its answer, so one request runs at a time. It clears before the badge
    /// lands, so a second pick can start while the first badge still flies.
    /// </summary>
    bool awaitsAnswer;
    /// <summary>
    /// Taken from finishPick with each answer. It refuses further taps, and tells OnFlyEnd that the
    /// round is over.
    /// </summary>
    bool dontCanClick;
    bool showEnd;

    // As shown: they change when a badge lands, later than the server's.
    int currentFreeGameCount, currentPickCount, currentPickTotalCount;

    public BonusGameLogicHandler112007(ISlotLogicContext context) : base(context) =>
        blockers = [ProcessBlockType.TYPE_WIN_LINE_ANIMATION, ProcessBlockType.TYPE_SPECIAL_GAME];

    /// <summary>
    /// Looked up on each use, because a received result puts a new object into the state and a kept
    /// reference would go stale.
    /// </summary>
    PickInfos Pick => MachineState.Pick().pickExtraInfo!;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.HasPickGame();

    public override void HandleRestoreStateLogic(ProcessType processType) => SetSpinUIViewOffset(OutOfSight);

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onBonusEndCallback = continuation;
        EnterPickGame();
    }

    void EnterPickGame()
    {
        // Flags left over from an earlier pick would refuse taps or suppress the ending.
        showEnd = dontCanClick = false;
        currentFreeGameCount = Pick.currentFreeSpinCount;
        currentPickCount = Pick.pickIndex;
        currentPickTotalCount = Pick.currentPickCount;
        FadeOutMusic(MusicFadeTime);
        if (MachineState.Pick().isEnterRoomTriggered)
        {
            AskToStart(() =>
            {
                StartPickGame(restored: true);
                context.BackgroundView!.SetActive(false);
            });
            return;
        }
        ShowBonusEffect();
        context.DelayCall(CelebrationTime, ShowIntro);
    }

    void ShowBonusEffect()
    {
        var panel = context.ActivePanelView;
        for (int col = 0; col < Columns; col++)
        {
            for (int row = 0; row < Rows; row++)
            {
                if (panel.PanelState.At(col, row) != SymbolId.SYMBOL_ID_SCATTER)
                    continue;
                var cell = panel.GetSymbolContainerView(col, row);
                cell.UpdateSortingLayer("UI");
                cell.PlayAnimation("Win", visibleOutside: true, () => cell.UpdateSortingLayer("SlotSymbol"));
            }
        }
        PlaySound("Free_Ring");
    }

    /// <summary>During free spins the pick begins by itself.</summary>
    void ShowIntro()
    {
        context.Field().OnEnterBonusGame();
        if (!MachineState.FreeSpin.isFreeSpin)
        {
            AskToStart(LeaveReels);
            return;
        }
        var dialog = SlotDialogUtil.Instance.ShowDialog<PickBeginDialog112007>("Slot_112007_FreespinBegin")!;
        dialog.InitializeWith(Pick);
        context.DelayCall(IntroTime, () =>
        {
            dialog.Close();
            LeaveReels();
        });
    }

    void AskToStart(Action start) =>
        SlotDialogUtil.Instance.ShowDialog<PickBeginRetriggerDialog112007>("Slot_112007_FreeRetrigger")!.InitializeWith(Pick, start);

    void LeaveReels()
    {
        context.PlayTransition();
        StartPickGame(restored: false);
        // The swap waits for 2 s of the 4 s transition, so the reels vanish behind closed
        // curtains.
        context.DelayCall(CoveredTime, () =>
        {
            SetSpinUIViewOffset(OutOfSight);
            context.BackgroundView!.SetActive(false);
        });
    }

    void StartPickGame(bool restored)
    {
        view = new PickView112007(context.AddToMachine("Slot_112007_PickGames"), context, OnPicked);
        context.AddView(view);
        view.UpdateAllText(currentFreeGameCount, currentPickCount, currentPickTotalCount);
        PlayMusic(MusicType.Bonus);
        AudioUtil.Instance.FadeInMusic(MusicFadeTime, 0);
        if (!restored)
            view.Play("Open");
        // A restored pick plays no Open animation, so its bubbles have nothing to wait for.
        context.DelayCall(restored ? 0 : OpenTime, view.StartBubbles);
    }

    void OnPicked(SymbolView bubble)
    {
        if (dontCanClick || awaitsAnswer)
            return;
        awaitsAnswer = true;
        PickView112007.Open(bubble);
        PlaySound("pick_click");
        // By the time of the answer the bubble may be back in its pool.
        var place = bubble.Transform.Position;
        context.GetSpinFromServer(() =>
        {
            // Copied now, since a later answer can replace Pick before this badge lands.
            int value = Pick.pickValue;
            (dontCanClick, awaitsAnswer) = (Pick.finishPick, false);
            view.Fly(place, value, () => OnFlyEnd(value));
        });
    }

    void OnFlyEnd(int value)
    {
        // A positive value is free games, and a negative one is picks: with 5 granted, -2 makes 7.
        // Zero leaves both totals alone but still counts as a pick made.
        if (value > 0)
            currentFreeGameCount += value;
        else
            currentPickTotalCount -= value;
        currentPickCount++;
        view.Play(value > 0 ? "FreeWin" : "PickWin");
        view.UpdateAllText(currentFreeGameCount, currentPickCount, currentPickTotalCount);
        PlaySound("pick_numberChange");
        // Two badges may be in the air when the last answer comes. The first to land then starts
        // the ending, and showEnd keeps the second from starting it again, so that one only
        // updates the counters.
        if (!dontCanClick || showEnd)
            return;
        showEnd = true;
        view.ClearObjects();
        context.DelayCall(FinalDelay, ShowGamesWon);
    }

    void ShowGamesWon()
    {
        view.Play("Free");
        PlaySound("free_start");
        FadeOutMusic(MusicFadeTime);
        context.DelayCall(FinalTime, OnPickGameEnd);
    }

    void OnPickGameEnd()
    {
        FadeOutMusic(0);
        // BackToGame runs at 2 s and the transition ends at 4 s, so the reels are back in place
        // before the continuation lets the game go on.
        context.DelayCall(CoveredTime, BackToGame);
        context.PlayTransition(() =>
        {
            FadeInMusic(0);
            onBonusEndCallback?.Invoke(null);
        });
    }

    void BackToGame()
    {
        // The badges were added to the machine and not to the view, so they are destroyed
        // separately.
        view.ClearFlyObjects();
        context.RemoveView(view);
        SetSpinUIViewOffset(0);
        context.SpinUiView.ShowSpinButton(false);
        context.BackgroundView!.SetActive(true);
        context.BackgroundView.PlayBackgroundAnimation(MachineState.FreeSpin.isFreeSpin ? "Free" : "FreeToNormal");
    }

    void SetSpinUIViewOffset(float x)
    {
        // Only X changes, so the panel keeps the height that SlotContextInitializer112007 gave it.
        foreach (var node in (Node[])[context.SpinUiView.Transform, context.ActivePanelView.Transform])
            node.Position = node.Position with { X = x };
    }
}

/// <summary>Tells how many picks are left.</summary>
public class PickBeginDialog112007(Node node) : SlotDialog(node)
{
    public void InitializeWith(PickInfos pick)
    {
        // Picks granted less picks made: 5 and 2 show 3.
        Transform.Need<Label>("UI/PickNumTxt").Text = Digits(pick.currentPickCount - pick.pickIndex);
        PlaySound("pick_start");
    }
}

/// <summary>The same with a start button.</summary>
public class PickBeginRetriggerDialog112007(Node node) : PickBeginDialog112007(node)
{
    public void InitializeWith(PickInfos pick, Action callback)
    {
        InitializeWith(pick);
        Transform.Need<Button>("UI/StartBtn").Clicked = () =>
        {
            Close();
            callback();
        };
    }
}

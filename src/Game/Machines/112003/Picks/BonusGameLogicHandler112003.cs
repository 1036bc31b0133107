/*
 * Runs the pick game from the opening pot to the return to the reels. Each press goes through Pick
 * to the server and comes back in OnPicked, which turns the card and either frees the board for
 * the next press or starts the ending. The ending is a chain of delayed steps: the winning cards,
 * the remaining ones, the jackpot dialog, then a cut scene. The cards' levels live in
 * picks.hasPickInfos, which the ending still reads, so it is reset only when the board goes.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The pot opens, and the player turns cards until three show the same jackpot. Each card is a request.</summary>
public class BonusGameLogicHandler112003 : LogicHandler
{
    const float OpeningTime = 4.6f;
    const float UntilWin = 1, UntilReveal = 1.5f;
    const float CountTime = .1f;
    const float UntilBoardGoes = 1;

    readonly BonusGameState112003 picks;
    readonly JackpotView112003 jackpots;
    Action<IProcessArgs?> onBonusEndCallback = null!;
    PickView112003 board = null!;

    /// <summary>A request is on its way, or the game is over.</summary>
    bool dontCanClick;

    public BonusGameLogicHandler112003(ISlotLogicContext context) : base(context)
    {
        blockers = [ProcessBlockType.TYPE_WIN_LINE_ANIMATION, ProcessBlockType.TYPE_SPECIAL_GAME];
        picks = MachineState.Picks();
        jackpots = context.GetView<JackpotView112003>()!;
    }

    public override bool HasLogicToHandle(ProcessType processType) => picks.HasBonusGame();

    /// <summary>
    /// The lock is released in CloseBoard, when the game is over.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType) => MachineState.Jackpot.LockJackpot(true);

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onBonusEndCallback = continuation;
        // A player who comes back has seen the pot open already, so the board appears at once.
        if (picks.isEnterRoomTriggered)
        {
            StartPickGame();
            return;
        }
        FadeOutMusic(0);
        PlaySound("match3trigger");
        MachineState.Special().isOpening = true;
        context.Title().OpenPot();
        context.DelayCall(OpeningTime, StartPickGame);
    }

    void StartPickGame()
    {
        MachineState.Special().isOpening = dontCanClick = false;
        PlayMusic(MusicType.Bonus);
        context.SpinUiView.Transform.SetShown(false);

        var node = context.AddToMachine("Slot_112003_PickGame");
        board = new PickView112003(node, context.ResourceProvider, Pick);
        context.AddView(board);
        AnimationUtil.PlayAnimation(node, picks.isEnterRoomTriggered ? "Ready" : "Default");
        // After a return to the room, cards turned earlier are shown open again; in a new game all
        // are hidden and nothing is turned.
        foreach (var (position, level) in picks.hasPickInfos.Index().Where(card => card.Item != BonusGameState112003.Hidden))
            board.Turn(position, level, "SelectedLoop");
    }

    void Pick(int position)
    {
        if (dontCanClick)
            return;
        // Locked before the request goes out, so a second press cannot start another one while the
        // first is under way.
        dontCanClick = true;
        context.GetSpinFromServer(() => OnPicked(position), new JsonObject { ["posIndex"] = position });
    }

    void OnPicked(int position)
    {
        // Stored before anything else, because the win animation later finds the winning cards by
        // searching this array.
        picks.hasPickInfos[position] = picks.pickValue;
        board.Turn(position, picks.pickValue, "Selected");
        PlaySound("pick");
        // Frees the board for the next card, or keeps it locked for good once the game is
        // finished.
        dontCanClick = picks.pickIsFinish;
        if (!picks.pickIsFinish)
            return;

        PlaySound("jackpot_ring");
        // The pot is spent: both levels go to 0, including the one kept for restoring.
        MachineState.Special().collectLevel = MachineState.Special().restoreCollectLevel = 0;
        context.DelayCall(UntilWin, OnBonusPickEnd);
    }

    void OnBonusPickEnd()
    {
        board.PlayWinAnimation(PositionsOf(picks.pickValue), picks.pickValue);
        jackpots.ShowWin(picks.pickValue);
        context.DelayCall(UntilReveal, DarkLeftItems);
    }

    void DarkLeftItems()
    {
        // Hidden cards get the levels still missing from three of each kind. With three Grand, two
        // Mini and one Minor turned, one Mini, two Minor and three Major remain, just enough for
        // the six hidden cards. Shuffling keeps them from lying in order of level.
        var shuffled = picks.LeftValues().OrderBy(_ => Launch.Stage.Random.Next());
        // These levels are only drawn on the board and not stored in hasPickInfos, so the search
        // for hidden positions stays valid while the loop runs.
        foreach (var (position, level) in PositionsOf(BonusGameState112003.Hidden).Zip(shuffled))
            board.Turn(position, level, "Disabled");
        context.DelayCall(MachineState.Seconds("match3ShowTime"), OnPickGameEnd);
    }

    IEnumerable<int> PositionsOf(int level) => picks.hasPickInfos.Index().Where(card => card.Item == level).Select(card => card.Index);

    void OnPickGameEnd()
    {
        // A missing jackpot is carried on as a win of 0 chips, so the game still reaches its end.
        var jackpot = MachineState.Special().jackpotWinInfo;
        FadeOutMusic(0);
        board.HideShade();
        EndDialog112003.ShowBonusEnd(context, jackpot, BackToGame);
        CollectPrize(jackpot?.winChips ?? 0, CountTime, large: true);
    }

    /// <summary>
    /// Hands two steps to the cut scene: CloseBoard clears the pick game away, and HandOver returns
    /// control to the machine.
    /// </summary>
    void BackToGame()
    {
        PlaySound("animation_star");
        CutScene.ChangeBehind(context, "pick game end", UntilBoardGoes, CloseBoard,
            end => CutScene.Play(context, "Slot_112003_LinkTransition2", end), HandOver);
    }

    void CloseBoard()
    {
        context.Title().RestPot();
        jackpots.HideWin();
        // Every card goes back to -1, or the next game would open with the old cards turned.
        picks.ResetInitData();
        context.RemoveView(board);
        context.SpinUiView.Transform.SetShown(true);
        MachineState.Jackpot.LockJackpot(false);
    }

    void HandOver()
    {
        FadeInMusic(0);
        // The continuation is called only after the win effect, so the next step does not start
        // over it.
        ShowBonusWinEffect(() => onBonusEndCallback(null));
    }
}

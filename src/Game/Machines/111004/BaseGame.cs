/*
 * Tells which part of the feature a player is in and leads him back into it. The step state reads
 * the type of the current step: a waiting choice, or respins that came from masks or from the
 * choice. The room handler uses it on entry to resume the choice or the respins, or else lets the
 * normal flow go on. The other handlers work during play: one updates the respin counter as a
 * round starts, the other animates what lands on a stopped reel.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

public class StepSpinState111004(MachineState state) : StepSpinState(state)
{
    const int WaitingChoice = -1, RespinsFromMasks = 1, RespinsFromChoice = 2;

    /// <summary>The player has come back to a choice that was waiting.</summary>
    public bool EnterTriggerScatterGame { get; private set; }

    /// <summary>
    /// Without step info the type is null, which matches no pattern, so this and HasLinkGame are
    /// both false.
    /// </summary>
    public bool HasChooseGame() => stepSpinInfo?.typeId is WaitingChoice;

    public bool HasLinkGame() => stepSpinInfo?.typeId is RespinsFromMasks or RespinsFromChoice;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        EnterTriggerScatterGame = HasChooseGame();
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        // A new result ends the resumed state; otherwise ScatterGameLogicHandler111004 would go on
        // taking its turn and skipping the scatter animation.
        EnterTriggerScatterGame = false;
    }
}

/// <summary>Takes a player who comes back to his waiting choice or his respins.</summary>
public class EnterRoomLogicHandler111004(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        var steps = MachineState.Steps();
        if (steps.HasChooseGame())
            RestoreTriggerGrid(context.ActivePanelView);
        // Comes after the trigger grid is restored, since it picks its cells by the symbols that
        // lie in them now.
        context.ActivePanelView.LoopScatters();

        if (steps.HasChooseGame() || steps.HasLinkGame())
        {
            ResumeIn(steps.HasChooseGame() ? ProcessType.TYPE_SCATTER_GAME : ProcessType.TYPE_LINK_GAME);
            // The callback is not called here: ResumeIn has taken over the flow.
            return;
        }

        if (MachineState.FreeSpin.NextIsFreeSpin)
            context.ChangeToFreeSceneBackground();
        callback();
    }
}

/// <summary>Counts the respins down, and leaves their music playing.</summary>
public class SubRoundStartLogicHandler111004(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    readonly LinkUIView111004? counter = context.GetView<LinkUIView111004>();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // The round that starts now is already taken off: 3 left shows 2.
        counter?.UpdateReSpinCount(MachineState.LinkGame.LeftCount - 1);
        context.ActivePanelView.SetAllSymbolStatus(true);
        base.HandleLogic(processType, continuation);
    }

    protected override void UpdateBackgroundMusicVolume()
    {
        if (!MachineState.LinkGame.IsLinkNotEnd)
            base.UpdateBackgroundMusicVolume();
    }
}

/// <summary>Masks ring as they land; in the respins each becomes a block of one cell.</summary>
public class ReelAnimationLogicHandler111004(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    const float AppearTime = .8f;

    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        var link = MachineState.Link();
        int col = reelView.ReelIndex;
        bool landed = false;
        for (int row = reelView.RowCount - 1; row >= 0; row--)
        {
            // Extra results belong to the main panel. Prize reels have panels of their own, whose
            // columns and rows mean other cells.
            if (panelView.panelId == 0 && link.IsInLinkGame && link.GetReceivedExtraSpinResult(col, row) != null)
            {
                PlaceBlock(col, row);
                landed = true;
            }
            if (panelView.PanelState.At(col, row) == MaskSymbol)
            {
                reelView.GetContainerByLogicIndex(row).GetSymbolGameObject().PlayInner("Appear");
                landed = true;
            }
        }
        // One sound for the reel, however many symbols landed on it.
        if (landed)
            PlaySound("BonusAppear");
        // Goes on at once, without waiting for the appear animations.
        continuation();
    }

    void PlaceBlock(int col, int row)
    {
        var block = MachineState.Link().AddLockLinkSymbol(col, row, ShapeKind.Single.BlockSymbolId);
        block.PlayOuter("Appear");
        context.DelayCall(AppearTime, () => block.PlayInner("Loop"));
    }
}

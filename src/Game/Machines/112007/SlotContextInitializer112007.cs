/*
 * Assembles the machine: which handler plays each step, which states hold its data, and which
 * views show it. Handlers, steps and panel setup start from the base class's defaults, which are
 * then replaced, removed or adjusted. Other classes of the machine count on the exact types and
 * positions chosen here, so a change has to be checked against the helpers in Machine112007.
 */
using System.Numerics;
using Hotfix.Slot.Machines.Driftbloom;

namespace Hotfix.Slot;

/// <summary>
/// Driftbloom: bubbles sink over the reels and make cells wild. Scatters open a pick among falling bubbles, which decides the
/// free spins. In this machine's names "PaoPao" and "Sakura" both stand for a bubble, and "Explore" for its burst.
/// </summary>
public class SlotContextInitializer112007(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    /// <summary>
    /// X has to stay 0, because the pick moves the panel aside and brings it back to an X of 0.
    /// </summary>
    static readonly Vector3 PanelPlace = new(0, -.9f, 0);

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_ROUND_START] = context => new RoundStartLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new SpinningLogicHandler112007(context);
        // Field() in Machine112007 casts the handler under this key to this type, and the
        // spinning, pick and win code all go through it.
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_ROUND_END] = context => new RoundEndLogicHandler112007(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler112007(context);
        // SubRoundSteps leaves out the same two steps, so keep both in agreement. Its Except also
        // drops repeated steps, so a step listed twice would run once.
        handlers.Remove(LogicHandlerType.TYPE_SCATTER_GAME);
        handlers.Remove(LogicHandlerType.TYPE_LINK_GAME);
        return handlers;
    }

    /// <summary>The scatters lead to the pick, which the bonus step plays.</summary>
    protected override List<ProcessType> SubRoundSteps() =>
        [.. base.SubRoundSteps().Except([ProcessType.TYPE_SCATTER_GAME, ProcessType.TYPE_LINK_GAME])];

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        // Machine112007 casts the bonus, special game and step spin states to their types here.
        // With the plain base states those casts would throw.
        state.Add(new BonusGameState112007(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState112007(state));
        state.Add(new PanelState112007(state, 0));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState112007(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// BonusGameState112007 looks for this extra info type. With another, a player who comes back
    /// into a running pick would have no pick data.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo112007>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo112007>();

    public override void InitializePanelView(SlotContext context)
    {
        base.InitializePanelView(context);
        context.ActivePanelView.Transform.Position = PanelPlace;
    }

    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<ReelView112007>(
        state,
        new SymbolSequenceProvider(SubjectId, state, context.ResourceProvider),
        new PanelAnimationPlayController112007(context));

    /// <summary>
    /// The plates lie under the panel, so it has to exist first, and they move away with it during
    /// a pick.
    /// </summary>
    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView112007(context.ActivePanelView.Transform.Need("Slot_112007_Jackpot")));

    public override void InitializeAnimationView(SlotContext context)
    {
        var view = new AnimationView(context.AddToMachine("Slot_112007_Transition"));
        view.SetActive(false);
        // PlayTransition switches on the animation view at index 0, so this one has to be the
        // first added.
        context.AddView(view);
    }
}

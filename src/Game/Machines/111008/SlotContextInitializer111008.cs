/*
 * Sets up the Boltbelly machine for the engine. It puts the machine's own steps into the base
 * table of handlers, registers its states, and then builds the reels, the jackpot display and the
 * foreman. The states tie the parts together, since the handlers and views look them up through
 * the context. The reels have to be the active panel before the jackpot view is made, because its
 * node is sought beneath them.
 */
using Hotfix.Slot.Machines.Boltbelly;

namespace Hotfix.Slot;

/// <summary>Boltbelly: free spins with locked wilds, and respins whose robots are small slot machines.</summary>
public class SlotContextInitializer111008 : SlotContextInitializer
{
    /// <summary>
    /// Indexes of the two panel states. The reels start as the active panel; the mini slots share
    /// the second index.
    /// </summary>
    const int ReelPanel = 0, MiniSlotPanel = 1;

    public SlotContextInitializer111008(int _) : base(111008)
    {
    }

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Steps that are not set below keep their base handler.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new SpinningLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler111008(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        base.InitializeMachineState(state);
        state.Replace<LinkGameState>(new LinkGameState111008(state));
        state.Replace<FreeSpinState>(new FreeSpinState111008(state));
        state.Add(new PanelState111008(state, ReelPanel));
        // One state serves every mini slot: each MiniSlotView writes its own grid and wild into it
        // while being built, so it holds those of the latest.
        state.Add(new PanelConffinState111008(state, MiniSlotPanel));
    }

    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    /// <summary>Only the reels are built here. A mini slot is built when its robot opens.</summary>
    public override void InitializePanelView(SlotContext context)
    {
        var view = new PanelView(context.AddToMachine("Slot_111008_Wheel_0"), hasLinkLayer: true);
        context.AddView(view);
        BuildPanel(context, view, context.MachineState.Get<PanelState111008>()!);
        view.UpdateSymbolSequence(null);
        context.SetActivePanelView(ReelPanel);
    }

    /// <summary>
    /// Mini slots do not come through here; they build themselves with classic reels.
    /// </summary>
    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<ReelView>(
        state,
        new SymbolSequenceProvider111008(SubjectId, state, context.ResourceProvider),
        new PanelAnimationPlayController(context, "SlotSymbol"));

    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView111008(context.ActivePanelView.Transform.Need("Slot_111008_Jackpot")));

    public override void InitializeCustomView(SlotContext context) =>
        context.AddView(new ForemanView(context.AddToMachine("Slot_111008_Foreman")));

    /// <summary>
    /// The type argument here and in GetSpinResult must stay ExtraInfo111008: LinkGameState111008
    /// casts with "as", and another type would leave its robot lists null.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111008>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111008>();
}

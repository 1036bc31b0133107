/*
 * Puts the machine together by telling the general slot code which handlers, states, result types
 * and views to use. The states are registered here and the views are built in a set order, because
 * later views hang on nodes of the reels, and the lookups in Machine111002 expect certain types
 * and places. The steps of a round put the battle after the line wins and the duel after the win
 * effect.
 */
using Hotfix.Slot.Machines.Plumepaw;

namespace Hotfix.Slot;

/// <summary>Plumepaw: duels on a wheel of prizes and jackpots, and free spins that are a battle against a queue of enemies.</summary>
public class SlotContextInitializer111002 : SlotContextInitializer
{
    /// <summary>
    /// The argument is ignored: the machine's number is fixed.
    /// </summary>
    public SlotContextInitializer111002(int _) : base(111002)
    {
    }

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Starts from the general handlers and replaces those that this machine changes. Steps not
        // named here keep the general one.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_END] = context => new SubRoundEndLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler111002(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler111002(context);
        return handlers;
    }

    /// <summary>
    /// The types matter as much as the entries: Duel() and Battle() cast to the classes added here,
    /// and would throw with the general ones.
    /// </summary>
    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        state.Add(new BonusGameState111002(state));
        state.Add(new ScatterGameState(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState111002(state));
        // The numbers are places in Panels: 0 is the reels, 1 the duel's wheel.
        // BonusGameState111002 writes the wheel's result into Panels[1], so the two can't be
        // swapped.
        state.Add(new PanelState111002(state, 0));
        state.Add(new PanelFeatureState111002(state, 1));
        state.Add(new JackpotState111002(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState111002(state));
    }

    /// <summary>Line wins are shown first here, so that the battle doesn't keep them waiting.</summary>
    protected override List<ProcessType> SubRoundSteps() =>
    [
        ProcessType.TYPE_SUB_ROUND_START,
        ProcessType.TYPE_SPIN,
        ProcessType.TYPE_WIN_LINK_BLINK,
        ProcessType.TYPE_PANEL_WIN_UPDATE,
        ProcessType.TYPE_SPECIAL_GAME,
        ProcessType.TYPE_SHOW_WIN_EFFECT,
        ProcessType.TYPE_BONUS_GAME,
        ProcessType.TYPE_SCATTER_GAME,
        ProcessType.TYPE_LINK_GAME,
        ProcessType.TYPE_SUB_ROUND_END,
    ];

    /// <summary>
    /// The type argument decides what the extra data is read into. BonusGameState111002 passes over
    /// any other type, and a duel under way would then be lost on entering the room.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111002>();

    /// <summary>
    /// Needs the same type as the room's data, as both go through the same Take.
    /// </summary>
    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111002>();

    /// <summary>
    /// The reels come before the jackpots and the bet tips, since both of these look for their
    /// nodes inside PanelViews[0].
    /// </summary>
    public override void InitializeSlotView(SlotContext context)
    {
        InitializeUiCanvas(context);
        InitializeTitleView(context);
        InitializeSpinView(context);
        InitializePanelView(context);
        InitializeSceneBackground(context);
        InitializeJackpotView(context);
        InitializeAnimationView(context);
        InitializeBetVsTitleView(context);
    }

    /// <summary>Only the reels: each duel builds its own wheel.</summary>
    public override void InitializePanelView(SlotContext context)
    {
        var view = new PanelView(context.AddToMachine("Slot_111002_Wheel_0"), hasLinkLayer: false);
        context.AddView(view);
        var state = context.MachineState.Panels[0];
        var provider = new SymbolSequenceProviderBase111002(SubjectId, state, context.ResourceProvider);
        // The panel has to be built before it can be given its first symbols. They come from the
        // provider that also feeds the turning reels.
        view.BuildPanel<ReelView>(state, provider, new PanelAnimationPlayController(context, "SlotSymbol"));
        view.UpdateSymbolSequence(provider.GetValidSequence());
    }

    public override void InitializeSceneBackground(SlotContext context) => context.ShowScene(Machine111002.NormalScene);

    /// <summary>
    /// Jackpots() takes the first jackpot view and casts it to this type.
    /// </summary>
    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView111002(context.PanelViews[0].Transform.Need("jackpotTitle"), context));

    /// <summary>
    /// The only animation view added here, and so the one that Curtains() finds at place 0.
    /// </summary>
    public override void InitializeAnimationView(SlotContext context) =>
        context.AddView(new CutSceneAnimationView111002(context.AddToMachine("Slot_111002_Transition")));

    /// <summary>
    /// BetTips() finds this view by its type, so unlike the curtains it depends on no place in a
    /// list.
    /// </summary>
    static void InitializeBetVsTitleView(SlotContext context) =>
        context.AddView(new BetVsTitleView111002(context.PanelViews[0].Transform.Need("betVsTitle"), context));
}

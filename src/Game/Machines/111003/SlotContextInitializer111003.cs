/*
 * Assembles the machine: it names the handler for each step of a round, the states that read the
 * server's answers, and the views that are put on the scene. Handlers are registered as factories
 * that receive the context, so none is created here. States must exist before the views, because
 * the panel is built from the first panel state. The typed lookups in Machine111003 depend on the
 * types and slots chosen here.
 */
using System.Numerics;
using Hotfix.Slot.Machines.PepperNoon;

namespace Hotfix.Slot;

/// <summary>Pepper Noon: chili respins that end in picks and a jackpot ladder, and suns that lead to super free spins.</summary>
public class SlotContextInitializer111003 : SlotContextInitializer
{
    /// <summary>
    /// The three places share one depth, .23, and differ only in x and y: the banner lies above the
    /// reels, the ladder to their right.
    /// </summary>
    static readonly Vector3 PanelPlace = new(-1.57f, -.28f, .23f);
    static readonly Vector3 LadderPlace = new(2.8f, -2.36f, .23f);
    static readonly Vector3 BannerPlace = new(-1.55f, 2.72f, .23f);

    /// <summary>
    /// The argument is ignored; the subject is 111003 whatever is passed.
    /// </summary>
    public SlotContextInitializer111003(int _) : base(111003)
    {
    }

    /// <summary>
    /// Starts from the base's table and replaces entries by key, so a step not listed here keeps
    /// its common handler.
    /// </summary>
    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new Slot111003EnterRoomLogicHandler(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new Slot111003WaitForSpinLogicHandler(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new Slot111003FreeSpinBeginLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new Slot111003SubRoundStartLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new Slot111003SpinningLogicHandler(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new Slot111003ReelAnimationLogicHandler(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new Slot111003BonusGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new Slot111003ScatterGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new Slot111003LinkGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new Slot111003FreeSpinEndLogicHandler(context);
        // The two custom slots hold the ladder's and the banner's handlers, which other steps
        // fetch through LadderHandler and BannerHandler and cast to these very types.
        handlers[LogicHandlerType.TYPE_CUSTOM_ONE] = context => new Slot111003JakcPotLogicHandler(context);
        handlers[LogicHandlerType.TYPE_CUSTOM_TWO] = context => new Slot111003TopBannerLogicHandler(context);
        return handlers;
    }

    /// <summary>
    /// Common states stand beside the machine's own ones. The link state reads the bonus state and
    /// the first panel state, so all three have to be present.
    /// </summary>
    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new Slot111003LinkGameState(state));
        state.Add(new Slot111003BonusGameState(state));
        state.Add(new ScatterGameState(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState(state));
        state.Add(new Slot111003PanelState(state));
        state.Add(new Slot111003JackPotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState(state));
        state.Add(new Slot111003ExtraInfoState(state));
    }

    /// <summary>
    /// The sub-rounds go on for as long as the link game has respins or picks that keep it from its
    /// end.
    /// </summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    /// <summary>
    /// The type argument decides how the extra part of the answer is parsed.
    /// Slot111003ExtraInfoState tests for exactly this type, and on entering the room falls back to
    /// an empty one if it finds another. GetSpinResult must use the same type.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<Slot111003ExtraInfo>();

    public override SpinResult GetSpinResult() => new SpinResult<Slot111003ExtraInfo>();

    public override void InitializeSceneBackground(SlotContext context)
    {
        var town = context.AddToMachine("Slot_111003_Background", context.GetBackgroundTransform());
        context.AddView(new Slot111003SceneBackgroundView(town));
    }

    public override void InitializeSpinView(SlotContext context)
    {
        base.InitializeSpinView(context);
        var view = new Slot111003SpinUIWinView(context.AddToMachine(Slot111003SpinUIWinView.Address, context.UICanvas[0]));
        // Hidden from the start, so the coins don't show before a win calls for them.
        view.SetActive(false);
        context.AddView(view);
    }

    public override void InitializePanelView(SlotContext context)
    {
        var view = new Slot111003PanelView(context.AddToMachine("Slot_111003_Wheel_0", PanelPlace));
        var state = context.MachineState.Panels[0];
        context.AddView(view);
        // The reels exist only after this call; filling them with symbols and ordering their
        // covers both walk over them and must come later.
        view.BuildPanel<Slot111003ReelView>(state, new Slot111003SymbolSequenceProvider(SubjectId, state, context.ResourceProvider),
            new PanelAnimationPlayController(context, "SlotSymbol"));
        view.UpdateSymbolSequence(null);
        // Gives lower rows a higher order: on a reel of four rows the top cover gets 29003 and the
        // bottom one 29000.
        view.ResetBlockOrder();
        // Steps such as the sun collection work on the active panel, so the only one is made
        // active here.
        context.SetActivePanelView(0);
    }

    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new Slot111003JackPotView(context.AddToMachine("Slot_111003_JackPot", LadderPlace)));

    public override void InitializeCustomView(SlotContext context)
    {
        // The effects view has no template of its own; it sits on the context's transform and adds
        // effects to the machine when asked.
        context.AddView(new Slot111003EffectShowView(context));
        context.AddView(new Slot111003TopBannerView(context.AddToMachine("Slot_111003_TopBanner", BannerPlace), context));
    }
}

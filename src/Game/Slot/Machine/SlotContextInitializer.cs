/*
 * Supplies the parts that SlotContext.InitializeContext asks for, one overridable method per part.
 * The context calls them in a fixed order: configuration, states, resources, views, scale,
 * handlers, process tree, and last the binding of handlers to steps. Each stage may read what
 * earlier ones stored in the context, but not what later ones will store. After the start the
 * context comes back for empty result objects and to ask whether a round is complete.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// Builds a machine: its configuration, state, views, handlers and process tree. On its own it builds a plain one;
/// a machine's subclass, found by its name, changes what is different there.
/// </summary>
public class SlotContextInitializer(int inSubjectId)
{
    const float IdealWidth = 1220;

    public int SubjectId { get; } = inSubjectId;

    /// <summary>The handlers in the order in which they are made; each takes the machine context.</summary>
    public virtual Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor() => new()
    {
        [LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler(context),
        [LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler(context),
        [LogicHandlerType.TYPE_ROUND_START] = context => new RoundStartLogicHandler(context),
        [LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler(context),
        [LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler(context),
        [LogicHandlerType.TYPE_SPIN] = context => new SpinningLogicHandler(context),
        [LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler(context),
        [LogicHandlerType.TYPE_SHOW_WIN_EFFECT] = context => new ShowWinEffectLogicHandler(context),
        [LogicHandlerType.TYPE_PANEL_WIN_UPDATE] = context => new PanelWinLogicHandler(context),
        [LogicHandlerType.TYPE_WIN_LINK_BLINK] = context => new WinLineBlinkLogicHandler(context),
        [LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler(context),
        [LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler(context),
        [LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler(context),
        [LogicHandlerType.TYPE_SUB_ROUND_END] = context => new SubRoundEndLogicHandler(context),
        [LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler(context),
        [LogicHandlerType.TYPE_ROUND_END] = context => new RoundEndLogicHandler(context),
        [LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler(context),
    };

    /// <summary>
    /// Runs the constructors one after another. The context stores the dictionary only when this
    /// returns, so a handler that asks the context for another handler in its constructor gets
    /// null.
    /// </summary>
    public virtual Dictionary<LogicHandlerType, IProcessLogicHandler> RegisterLogicHandler(SlotContext context)
    {
        var handlers = new Dictionary<LogicHandlerType, IProcessLogicHandler>();
        foreach (var (type, make) in GetLogicHandlerConstructor())
            handlers.Add(type, make(context));
        return handlers;
    }

    /// <summary>Each step takes the handler of its own name.</summary>
    public virtual Dictionary<ProcessType, IProcessLogicHandler?> BindingLogicAndProcess(SlotContext context)
    {
        var binder = new Dictionary<ProcessType, IProcessLogicHandler?>();
        // The two enums are matched by name: TYPE_SPIN gives LogicHandlerType.TYPE_SPIN and so the
        // SpinningLogicHandler. A step in this range without a namesake there makes Enum.Parse
        // throw; a namesake without a registered handler binds null. The lookup reads the
        // context's stored handlers, so it must run after RegisterLogicHandler.
        for (var step = ProcessType.TYPE_ENTER_ROOM; step <= ProcessType.TYPE_ROUND_END; step++)
            binder.Add(step, context.GetLogicHandler(Enum.Parse<LogicHandlerType>(step.ToString())));
        return binder;
    }

    /// <summary>
    /// Room entry stands outside the loops. The outer loop holds one round from waiting to round
    /// end, the inner one the steps of a single spin or respin. The handlers are bound only after
    /// this returns, so asking the context for a step's handler while building gives null.
    /// </summary>
    public virtual SequenceProcessController BuildProcessStructure(IProcessContext context)
    {
        Process Step(ProcessType type) => new(context, type);
        return new SequenceProcessController().Add(
            Step(ProcessType.TYPE_ENTER_ROOM),
            new LoopProcessController().Add(
                Step(ProcessType.TYPE_WAIT_FOR_SPIN),
                Step(ProcessType.TYPE_FREE_SPIN_BEGIN),
                Step(ProcessType.TYPE_ROUND_START),
                new LoopProcessController().Add([.. SubRoundSteps().Select(Step)]),
                Step(ProcessType.TYPE_FREE_SPIN_END),
                Step(ProcessType.TYPE_ROUND_END)));
    }

    /// <summary>The steps of one spin or respin, in their order.</summary>
    protected virtual List<ProcessType> SubRoundSteps() =>
    [
        ProcessType.TYPE_SUB_ROUND_START,
        ProcessType.TYPE_SPIN,
        ProcessType.TYPE_SPECIAL_GAME,
        ProcessType.TYPE_SHOW_WIN_EFFECT,
        ProcessType.TYPE_WIN_LINK_BLINK,
        ProcessType.TYPE_PANEL_WIN_UPDATE,
        ProcessType.TYPE_BONUS_GAME,
        ProcessType.TYPE_SCATTER_GAME,
        ProcessType.TYPE_LINK_GAME,
        ProcessType.TYPE_SUB_ROUND_END,
    ];

    /// <summary>Whether the round is complete; machines with respins say no while those run.</summary>
    public virtual bool IsSubRoundLoopFinish(MachineState state) => true;

    /// <summary>
    /// A missing configuration ends the start here, because the states and views built next read it
    /// without a check.
    /// </summary>
    public virtual MachineConfig InitializeMachineConfig(ISlotResourceProvider resourceProvider) =>
        resourceProvider.GetMachineConfig() ?? throw new InvalidDataException($"Machine {SubjectId} has no configuration.");

    /// <summary>
    /// Runs before InitializeMachineState, so a subclass that replaces the states there still has
    /// auto spin, and has it first.
    /// </summary>
    public virtual void AddBasicMachineState(MachineState state) => state.Add(new AutoSpinState(state));

    /// <summary>Adds the states in the order in which they receive a round's events.</summary>
    public virtual void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        state.Add(new BonusGameState(state));
        state.Add(new ScatterGameState(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState(state));
        // One state per panel, with ids from 0: two panels give 0 and 1. InitializePanelView later
        // takes the state for a panel from Panels by the same id.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Add(new PanelState(state, i));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// Makes an empty object that the context fills with Parse. A subclass returns one with its own
    /// extra data.
    /// </summary>
    public virtual RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo>();

    /// <summary>
    /// Called for every answer, so each result is parsed into a fresh object.
    /// </summary>
    public virtual SpinResult GetSpinResult() => new SpinResult<ExtraInfo>();

    /// <summary>
    /// Needs the configuration in the machine state, and comes before the views so that the symbol
    /// pools are filled when the panels are built.
    /// </summary>
    public virtual void PrepareResource(SlotContext context) =>
        context.ResourceProvider.PrepareResource(context.MachineState.machineConfig.GetSymbolsConfigs());

    /// <summary>
    /// The canvas must come first, since the title and the spin panel are hung below UICanvas[0].
    /// The rest of the order also decides the order in which the views are updated and get
    /// broadcast events.
    /// </summary>
    public virtual void InitializeSlotView(SlotContext context)
    {
        InitializeUiCanvas(context);
        InitializeSceneBackground(context);
        InitializeTitleView(context);
        InitializeSpinView(context);
        InitializePanelView(context);
        InitializeJackpotView(context);
        InitializeAnimationView(context);
        InitializeCustomView(context);
    }

    public virtual void InitializeUiCanvas(SlotContext context)
    {
        var root = context.GetBackgroundTransform();
        context.UICanvas.Add(root.Find("UICanvas")!);
        context.DialogCanvas = root.Find("DialogCanvas")!;
    }

    public virtual void InitializeSceneBackground(SlotContext context)
    {
        // The background is optional: for subject 12 the name is Slot_12_BackGround, and if there
        // is no such template, BackgroundView stays null.
        if (context.ResourceProvider.GetOptionalPrefab($"Slot_{SubjectId}_BackGround") is not { } node)
            return;
        node.SetParent(context.GetTransform());
        context.AddView(new SceneBackgroundView(node));
    }

    public virtual void InitializeTitleView(SlotContext context)
    {
        var config = context.MachineState.machineConfig;
        // An address in the configuration wins, and an empty one counts as none; otherwise the
        // orientation chooses, so a portrait machine gets GameTitleUIVertical.
        string address = !string.IsNullOrEmpty(config.TitleViewAddress) ? config.TitleViewAddress
            : config.IsPortrait ? "GameTitleUIVertical" : "GameTitleUI";
        // A machine can run without its title, so a missing template only skips the view.
        if (context.ResourceProvider.GetSlotPrefab(address) is not { } node)
            return;
        node.SetParent(context.UICanvas[0], keepWorld: false);
        context.AddView(new SlotTitleView(node));
    }

    public virtual void InitializeSpinView(SlotContext context)
    {
        var config = context.MachineState.machineConfig;
        // Unlike the title, this panel is required: the context reads SpinUiView without a null
        // check, for example in IsWithinReach.
        var node = context.ResourceProvider.GetSpinUI(config.SpinViewAddress ?? (config.IsPortrait ? "SlotSpinUIVertical" : "SlotSpinUI"))
            ?? throw new InvalidDataException($"Machine {SubjectId} has no spin panel.");
        node.SetParent(context.UICanvas[0], keepWorld: false);
        var view = new SpinUiView(node);
        // The view is set up before it is added, so the context's SpinUiView is still null during
        // this call.
        view.InitializedView(context);
        context.AddView(view);
    }

    public virtual void InitializePanelView(SlotContext context)
    {
        for (int panelId = 0; panelId < context.MachineState.machineConfig.GetPanelCount(); panelId++)
        {
            var node = context.ResourceProvider.GetSpinPanel(panelId)
                ?? throw new InvalidDataException($"Machine {SubjectId} has no panel {panelId}.");
            node.SetParent(context.GetTransform());
            var view = MakePanelView(node, panelId);
            // Added in the order of the ids, which makes the index in PanelViews equal to the
            // panel id that SetActivePanelView expects. BuildPanel already finds the view in the
            // context.
            context.AddView(view);
            BuildPanel(context, view, context.MachineState.Panels[panelId]);
            // Comes after BuildPanel, which gives the view its state and its sequence provider.
            view.UpdateSymbolSequence(null);
        }
        // Chosen here already, so that the jackpot, animation and custom views that follow can use
        // ActivePanelView.
        context.SetActivePanelView(0);
    }

    /// <summary>
    /// A machine that needs the link layer or its own kind of panel view overrides this; the loop
    /// in InitializePanelView then stays as it is.
    /// </summary>
    protected virtual PanelView MakePanelView(Node node, int panelId) => new(node, hasLinkLayer: false);

    /// <summary>Gives a panel its kind of reels, what feeds them, and its win presentation.</summary>
    protected virtual void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<ReelView>(
        state,
        new SymbolSequenceProvider(SubjectId, state, context.ResourceProvider),
        new PanelAnimationPlayController(context, "SlotSymbol"));

    /// <summary>
    /// A plain machine has no jackpot views. A subclass makes its own here and hands each to
    /// AddJackpotView.
    /// </summary>
    public virtual void InitializeJackpotView(SlotContext context)
    {
    }

    /// <summary>
    /// Gives the view its subject and state before the context knows it, so no update or event
    /// reaches it unprepared.
    /// </summary>
    protected void AddJackpotView(SlotContext context, JackpotView view)
    {
        view.InitializeView(SubjectId, context.MachineState);
        context.AddView(view);
    }

    public virtual void InitializeAnimationView(SlotContext context)
    {
    }

    public virtual void InitializeCustomView(SlotContext context)
    {
    }

    /// <summary>
    /// Runs once all views are built and scales their common parent, so views hung below it are
    /// scaled together. Width and height get the same factor and depth stays at 1: a factor of 0.8
    /// gives (0.8, 0.8, 1).
    /// </summary>
    public virtual void AdaptSlotContextView(SlotContext context)
    {
        float scale = ViewController.GetViewAdaptScale(IdealWidth);
        context.GetTransform().Scale = new Vector3(scale, scale, 1);
    }
}

/*
 * Tells the engine what this machine is made of: the handlers for its steps, the states that hold
 * its data, the type of the server's extra data, and the views built at the start. Panel 0 is the
 * main set of reels, and each further panel is a prize reel. Handlers later look up the views
 * added here, and the states read the extra data by its type.
 */
using System.Numerics;
using Hotfix.Slot.Machines.QueenNereb;

namespace Hotfix.Slot;

/// <summary>Queen Nereb: a choice of free spins with tall wilds, or respins in which masks merge into blocks with prize reels.</summary>
public class SlotContextInitializer111004(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    static readonly Vector3 panelPosition = new(0, -.35f, 0);

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Steps that are not replaced below keep their base handler. The values are functions, so
        // a handler is made only when one is called; the respin handler fetches its
        // LinkUIView111004 at that moment, and the view must have been added by then.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler111004(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler111004(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState111004(state));
        state.Add(new BonusGameState(state));
        state.Add(new ScatterGameState111004(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState111004(state));
        // The panel index also picks the block size: PanelConffinState111004 looks for the
        // ShapeKind with that PanelId, so index 6 gives "3x3". An index above 8 would find none
        // and throw.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Add(i == 0 ? new PanelState(state, i) : new PanelConffinState111004(state, i));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState111004(state));
        state.Add(new WinChipsState(state));
    }

    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111004>();

    /// <summary>
    /// With another type argument the link state would fall back to empty extra data, and the wild
    /// state would take over no piles.
    /// </summary>
    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111004>();

    /// <summary>Blocks and prizes are pooled when they are first needed.</summary>
    public override void PrepareResource(SlotContext context) =>
        context.ResourceProvider.PrepareResource(context.MachineState.Panels[0].GetSymbolConfigSet().GetSymbolConfigs());

    /// <summary>Builds the main reels only; a prize reel is built when its block opens.</summary>
    public override void InitializePanelView(SlotContext context)
    {
        var node = context.AddToMachine("Slot_111004_Wheel_0", panelPosition);
        var state = context.MachineState.Panels[0];
        var view = new PanelView(node, hasLinkLayer: true);
        context.AddView(view);
        // The reel type matters later: FillReel casts a main reel to ReelView111004 to replace its
        // whole column.
        view.BuildPanel<ReelView111004>(state, new LongSymbolSequenceProvider(SubjectId, state, context.ResourceProvider),
            new PanelAnimationPlayController111004(context));
        // Stays off until ShowLinkLook turns the layer on for the respins.
        view.SetEnableLinkLayer(false);
        context.AddView(new LinkUIView111004(node.Need("Node/Slot_111004_RespinTitle")));

        var choice = new SelectUIView111004(context.AddToMachine("Slot_111004_SelectView"));
        choice.InitSelectContext();
        choice.SetActive(false);
        context.AddView(choice);
    }

    public override void InitializeSceneBackground(SlotContext context) => context.ChangeToNormalSceneBackground();

    /// <summary>
    /// The jackpot node hangs below the main panel, so InitializePanelView must have run first.
    /// </summary>
    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView(context.PanelViews[0].Transform.Need("Node/Slot_111004_Jackpot")));

    public override void InitializeAnimationView(SlotContext context)
    {
        // Without this prefab no cut scene view is added. With it, the node is made inactive
        // before it joins the scene, so that it does not show early.
        if (context.ResourceProvider.GetOptionalPrefab("Slot_111004_Transition") is not { } node)
            return;
        node.Active = false;
        node.SetParent(context.GetTransform(), keepWorld: false);
        context.AddView(new CutSceneAnimationView111004(node));
    }
}

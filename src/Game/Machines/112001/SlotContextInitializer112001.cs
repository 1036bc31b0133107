/*
 * Puts the machine together: its logic handlers, its states, the types of the server's answers and
 * its views. The states are replaced after the base class has set up its own, and the views are
 * built on top of those states. The main panel is there from the start, while the upper panel, its
 * respin counter and the second jackpot bar are built hidden and wait for the respin handler to
 * show them. That handler looks up several of these views by type or index, so they must be added
 * here.
 */
using System.Numerics;
using Hotfix.Slot.Machines.Coinscale;
using Parlune.Engine;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot;

/// <summary>Coinscale: free spins, and respins with coins, for which a second panel appears over the main one.</summary>
public class SlotContextInitializer112001(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    /// <summary>
    /// Heights before the offset for narrow screens: there the main panel goes from -3.1 to -2.6
    /// and the upper one from .5 to 1.
    /// </summary>
    const float POS_PANEL_WHEEL_0 = -3.1f, POS_PANEL_WHEEL_1 = .5f;
    const float POS_JACKPOT_IN_NORMAL = 3.43f, POS_JACKPOT_IN_LINK = 3.66f;
    const float NormalJackpotX = -1.56f;

    readonly float panelOffsetInY = IsNarrowScreen ? .5f : 0;
    readonly float jackpotNormalOffsetInY = IsNarrowScreen ? .3f : 0;

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // The base table is kept and single entries are overwritten, so step types not named here
        // run the base handlers. The entries are functions, and a handler is made only when its
        // function is called with a context.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new Slot112001EnterRoomLogicHandler(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new Slot112001WaitForSpinLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new Slot112001SubRoundStartLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new Slot112001MultiPanelSpinningLogicHandler(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new Slot112001ReelAnimationLogicHandler(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new Slot112001LinkGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new Slot112001ScatterGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new Slot112001FreeSpinBeginLogicHandler(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new Slot112001FreeSpinEndLogicHandler(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        base.InitializeMachineState(state);
        state.Replace<LinkGameState>(new Slot112001LinkGameState(state));
        state.Add(new Slot112001PanelsRunningState(state));

        // The panels come last: they ask the link state for the values of their coins.
        state.Panels.Clear();
        // Each state carries its panel's index and uses it to find its own coins in the answer, so
        // the two must not be swapped.
        state.Replace<PanelState>(new Slot112001PanelState(state, MainPanel));
        state.Replace<PanelState>(new Slot112001PanelState(state, UpperPanel));
    }

    /// <summary>
    /// The loop of sub-rounds goes on as long as the respins have not ended.
    /// </summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    /// <summary>
    /// The link state takes coins only from this type of extra info, here and in the spin result;
    /// with another type it would return early and keep its old values.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<Slot112001ExtraInfo>();

    public override SpinResult GetSpinResult() => new SpinResult<Slot112001ExtraInfo>();

    protected override PanelView MakePanelView(Node node, int panelId) => new Slot112001PanelView(node);

    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<Slot112001ReelView>(
        state,
        new Slot112001SymbolSequenceProvider(SubjectId, state, context.ResourceProvider),
        new PanelAnimationPlayController(context, "SlotSymbol"));

    public override void InitializePanelView(SlotContext context)
    {
        // The base call comes first, because the panel views used below must exist.
        base.InitializePanelView(context);
        foreach (var panel in context.PanelViews)
            panel.SetEnableLinkLayer(false);

        // The main panel shakes about its own origin, so a holder carries it to its place.
        var main = context.PanelViews[MainPanel].Transform;
        var holder = new Node("MainPanelHolder", context.GetTransform());
        main.SetParent(holder);
        holder.Position = new Vector3(0, panelOffsetInY + POS_PANEL_WHEEL_0, 0);
        // The sign hangs on the main panel's logo and so moves with it; ShowLinkViews later finds
        // it by its type.
        context.AddView(new Slot112001DoublePowerRespinView(main.Need("Slot_112001_Logo"), context.MachineState));

        var upper = context.PanelViews[UpperPanel];
        upper.Transform.Position = new Vector3(0, panelOffsetInY + POS_PANEL_WHEEL_1, 0);
        upper.UpdateSymbolSequence(context.MachineState.machineConfig.reconnectSymbolSequence);
        upper.SetActive(false);

        // As a child of the upper panel, the counter appears and disappears with it and needs no
        // switch of its own.
        var counter = context.AddToMachine("Slot_112001_RespinTitle", upper.Transform.Need("LinkUINode"));
        context.AddView(new Slot112001LinkUIView(counter));
    }

    public override void InitializeJackpotView(SlotContext context)
    {
        // The order is fixed: the respin handler switches the bars by index, the normal one as 0
        // and the respin one as 1. On narrow screens they sit at 3.73 and 4.16.
        AddJackpots(context, "Slot_112001_Jackpot", NormalJackpotX, jackpotNormalOffsetInY + POS_JACKPOT_IN_NORMAL);
        AddJackpots(context, "Slot_112001_Jackpot2", 0, panelOffsetInY + POS_JACKPOT_IN_LINK).SetActive(false);
    }

    /// <summary>
    /// Returns the view so that the caller can hide it at once.
    /// </summary>
    Slot112001JackpotView AddJackpots(SlotContext context, string address, float x, float y)
    {
        var view = new Slot112001JackpotView(context.AddToMachine(address, new Vector3(x, y, 0)));
        AddJackpotView(context, view);
        return view;
    }
}

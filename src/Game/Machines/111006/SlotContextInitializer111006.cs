/*
 * Puts the machine together for the slot framework: its logic handlers, its state objects, the
 * types of its server answers and its views. Panels are created first in InitializePanelView, the
 * main one before the wheels, since each wheel takes its place from a main cell. The counters, the
 * jackpot title and the brood are then looked up inside the main panel's node. Handlers find
 * states and views by type, so what is registered here has to match what they ask for.
 */
using System.Numerics;
using Hotfix.Slot.Machines.EmberRoost;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Ember Roost: frames that gather over ten spins, and a small wheel over each cell that spins in them and in respins.</summary>
public class SlotContextInitializer111006(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    static readonly Vector3 MainPanelPlace = new(0, -.48f, .4f);

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Starts from the base's table and replaces the entries for the types below; other entries
        // stay as they are. Each function makes its handler only when it is called with a context.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new SpinningLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_PANEL_WIN_UPDATE] = context => new PanelWinLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler111006(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler111006(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new BonusGameState(state));
        state.Add(new ScatterGameState(state));
        state.Add(new FreeSpinState(state));
        state.Add(new LinkGameState111006(state));
        state.Add(new LockFrameState111006(state));
        state.Add(new SpecialGameState(state));
        // One state per configured panel, with the panel's index as its id. AddPanel later picks
        // the state by that same index, so the order must stay ascending from 0.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Add(new PanelState111006(state, i));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// The sub-rounds go on for as long as the link game has not ended.
    /// </summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    /// <summary>
    /// This type and the one for spin results must both carry ExtraInfo111006: LinkGameState111006
    /// casts to it, and with another type it would find no grand jackpot.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111006>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111006>();

    public override void InitializePanelView(SlotContext context)
    {
        var main = AddPanel(context, panelId: 0);
        // Moved before the loop, because the wheels read their world positions from its cells.
        main.Transform.Position = MainPanelPlace;
        context.SetActivePanelView(0);
        for (int panelId = 1; panelId < context.MachineState.machineConfig.GetPanelCount(); panelId++)
        {
            var wheel = AddPanel(context, panelId);
            // Panel 0 is the main one, so wheel 1 belongs to cell 0 and wheel 6 to cell 5. The
            // same shift by one is used wherever a panel id becomes a cell index.
            var cell = ExtraInfo111006.Index2Pos(panelId - 1);
            wheel.Transform.WorldPosition = main.GetPanelCellPosition(cell.col, cell.row);
            // Wheels start hidden and are shown when a feature needs them.
            wheel.SetActive(false);
        }
    }

    /// <summary>
    /// The main panel and the wheels share the reel view and the blink controller, which tell them
    /// apart by panel id. Only the symbol source differs: the wheels get the provider that limits
    /// rubies.
    /// </summary>
    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<ReelView111006>(
        state,
        state.PanelIndex == 0
            ? new LongSymbolSequenceProvider(SubjectId, state, context.ResourceProvider)
            : new SymbolSequenceProvider111006(SubjectId, context.MachineState, state, context.ResourceProvider),
        new PanelAnimationPlayController111006(context));

    public override void InitializeSpinView(SlotContext context)
    {
        base.InitializeSpinView(context);
        var effect = context.AddToMachine("Slot_111006_LinkUI_End", context.UICanvas[0]);
        float scale = ViewController.GetViewAdaptScale(-1);
        // Multiplies the template's own scale instead of replacing it, and leaves the depth alone.
        effect.Scale *= new Vector3(scale, scale, 1);
        effect.Active = false;
        // The award looks this view up by its type and uses it without a null check, so it has to
        // be registered.
        context.AddView(new SpinUIWinView111006(effect));
    }

    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView(OnMainPanel(context, "Slot_111006_Title_Jackpot")));

    public override void InitializeCustomView(SlotContext context)
    {
        context.AddView(new SpinCountView111006(OnMainPanel(context, "Slot_111006_Spin_Counter")));
        var respinCounter = new LinkCountView111006(OnMainPanel(context, "Slot_111006_Respin_Counter"));
        // Hidden until the link game slides it in. LinkGameLogicHandler111006 fetches this view in
        // its constructor, so it must be registered before that handler is made.
        respinCounter.SetActive(false);
        context.AddView(respinCounter);
        context.AddView(new SuperBonusCountView111006(OnMainPanel(context, "Slot_111006_Super_Bonus_Counter")));
        context.AddView(new BroodView111006(OnMainPanel(context, "Slot_111006_Brood")));
    }

    /// <summary>
    /// Needs the main panel to exist already, as the lookup starts from panel 0.
    /// </summary>
    static Node OnMainPanel(SlotContext context, string name) => context.PanelViews[0].Transform.Need(name);

    /// <summary>All small wheels share the template of the first.</summary>
    PanelView AddPanel(SlotContext context, int panelId)
    {
        // The id is capped at 1 to choose the template: panel 7 is made from Slot_111006_Wheel_1
        // and then renamed Slot_111006_Wheel_7, which keeps the nodes distinct.
        var node = context.AddToMachine($"Slot_111006_Wheel_{Math.Min(panelId, 1)}");
        node.Name = $"Slot_111006_Wheel_{panelId}";
        var view = new PanelView111006(node, hasLinkLayer: false);
        context.AddView(view);
        BuildPanel(context, view, context.MachineState.Panels[panelId]);
        view.UpdateSymbolSequence(null);
        return view;
    }
}

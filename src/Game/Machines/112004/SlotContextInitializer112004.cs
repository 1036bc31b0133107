/*
 * Plugs the Three Roofs machine into the shared slot flow by overriding the hooks of its base
 * class. One hook swaps in handlers for the steps that this machine plays differently, others
 * create the states that take in the server's answers, and the rest build the views. The parts
 * find each other later through the lookups in Machine112004. These cast the bonus state, the
 * scatter state, the background and the first jackpot view to the types made here, so a plain base
 * type in their place would fail at the cast.
 */
using System.Numerics;
using Hotfix.Slot.Machines.ThreeRoofs;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// Three Roofs: scatters start the house game, in which houses lock on the reels and grow until the wolf blows them away.
/// The player sees free spins; the flow plays them as respins of one round.
/// </summary>
public class SlotContextInitializer112004(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    static readonly Vector3 JackpotPlace = new(0, 4.3f, 0);

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // The base class fills the table first, so a step that is not replaced below keeps its
        // shared handler.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new SpinningLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_SHOW_WIN_EFFECT] = context => new ShowWinEffectLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler112004(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_END] = context => new SubRoundEndLogicHandler112004(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        state.Add(new BonusGameState112004(state));
        state.Add(new ScatterGameState112004(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState(state));
        // Each configured panel gets a state of its own, numbered from 0: with two panels, the
        // indexes are 0 and 1.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Add(new PanelState112004(state, i));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// The states read the extra data only if it is an ExtraInfo112004. With another type here or
    /// in GetSpinResult they would silently keep their old values.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo112004>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo112004>();

    /// <summary>The template's root holds the wolf too.</summary>
    protected override PanelView MakePanelView(Node node, int panelId) => base.MakePanelView(node.Need("Node"), panelId);

    public override void InitializeSceneBackground(SlotContext context) =>
        context.AddView(new SceneBackgroundView112004(context.AddToMachine("Slot_112004_Background")));

    public override void InitializeJackpotView(SlotContext context)
    {
        // The holder carries the offset of 4.3 upwards, so the prefab can hang below it without
        // being moved itself.
        var holder = new Node("JackpotNode", context.GetTransform()) { Position = JackpotPlace };
        AddJackpotView(context, new JackpotView112004(context.AddToMachine("Slot_112004_Jackpot", holder)));
    }

    public override void InitializeCustomView(SlotContext context)
    {
        // The panel is built on the "Node" child of its template, so the wolf has to be looked up
        // from the parent, while houses and signs lie within the panel itself.
        var panel = context.PanelViews[0].Transform;
        context.AddView(new WolfView(panel.Parent!.Need("Slot_112004_TitleLang"), context));
        context.AddView(new HousesView(panel.Need("PanelReelContainer/LinkLayer"), context));
        context.AddView(new SignsView(panel));
    }
}

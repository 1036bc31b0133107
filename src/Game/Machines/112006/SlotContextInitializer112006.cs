/*
 * Puts the machine together: the handlers for its steps, the states that hold its data and the
 * views in the scene. The panel views are built from the panel states, so the states come first.
 * The custom views measure the reels of the active panel, so the panels have to be built before
 * them. At the start the base panel, its jackpots and the background figure are visible;
 * LinkGameLogicHandler112006 switches to the link panel's views and back.
 */
using System.Numerics;
using Hotfix.Slot.Machines.Stonehiss;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot;

/// <summary>
/// Stonehiss: a frame grows over reels that spin as one, free spins begin with a choice, and respins on a second panel gather
/// gems for five jackpots.
/// </summary>
public class SlotContextInitializer112006(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    /// <summary>
    /// By panel index. A further panel in the config needs a place here, or InitializePanelView
    /// reads past the end.
    /// </summary>
    static readonly Vector3[] PanelPlaces = [new(-.02f, -2.38f, 0), new(-.02f, -2.7f, 0)];
    static readonly Vector3[] JackpotPlaces = [new(-.02f, 4.45f, 0), new(-1.63f, 4.48f, 0)];
    static readonly Vector3 AboveReels = new(0, 2.08f, 0);
    static readonly Vector3 WheelBonusPlace = new(0, -.56f, 0);

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Starts from the base's table and replaces entries, so a step that isn't named here keeps
        // its common handler.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new SpinningLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_END] = context => new SubRoundEndLogicHandler112006(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler112006(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState112006(state));
        state.Add(new BonusGameState(state));
        state.Add(new ScatterGameState(state));
        state.Add(new FreeSpinState112006(state));
        state.Add(new SpecialGameState(state));
        // One state for each configured panel, all of this type, because InitializePanelView casts
        // every one of them.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Add(new PanelState112006(state, i));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// The sub-round repeats while respins are about to start or still running. With BONUS_FINISH
    /// it may end.
    /// </summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.Link().IsLinkNotEnd;

    /// <summary>
    /// The type argument has to be the extra info that the states test for; with another type they
    /// would find neither an area nor a link status.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo112006>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo112006>();

    public override void InitializeSceneBackground(SlotContext context) =>
        context.AddView(new SceneBackgroundView(context.AddToMachine("Slot_112006_Bg")));

    public override void InitializePanelView(SlotContext context)
    {
        foreach (var state in context.MachineState.Panels.Cast<PanelState112006>())
        {
            bool isBase = state.PanelIndex == BasePanel;
            // Both panels use the same wheel and differ in place, state and animation player.
            var view = new PanelView(context.AddToMachine("Slot_112006_Wheel_0", PanelPlaces[state.PanelIndex]), hasLinkLayer: false);
            context.AddView(view);
            view.BuildPanel<ReelView>(
                state,
                new SymbolSequenceProvider112006(SubjectId, state, context.ResourceProvider),
                isBase ? new PanelAnimationPlayController112006(context) : new PanelAnimationPlayController(context, "SlotSymbol"));
            view.UpdateSymbolSequence(null);
            view.SetActive(isBase);
        }
        // Must name the panel left visible above, as ShowPanel later hides whichever one is
        // active.
        context.SetActivePanelView(BasePanel);
    }

    public override void InitializeJackpotView(SlotContext context)
    {
        // The index names the asset and matches the panel, so place 1 belongs to
        // "Slot_112006_Jackpot_1" and the link panel.
        foreach (var (panel, place) in JackpotPlaces.Index())
        {
            var view = new JackPotView112006(context.AddToMachine($"Slot_112006_Jackpot_{panel}", place));
            AddJackpotView(context, view);
            view.Transform.Active = panel == BasePanel;
        }
    }

    public override void InitializeCustomView(SlotContext context)
    {
        context.AddView(new BgView112006(context.AddToMachine("Slot_112006_M1DG", AboveReels)));
        var frame = new ColumnSelectView112006(context.AddToMachine("Slot_112006_ColumnSelect", Vector3.Zero));
        // Measured once, on the base panel, which InitializePanelView has made the active one. The
        // frame must already hang in the machine, because the places are converted to its parent's
        // space.
        frame.InitPositions(context.ActivePanelView.ReelViews);
        SlotView[] hidden =
        [
            new GemCollectView112006(context.AddToMachine("Slot_112006_GemCollect", AboveReels), context),
            new WheelBonusView112006(context.AddToMachine("Slot_112006_WheelBonus", WheelBonusPlace)),
            frame,
        ];
        // These wait out of sight: the towers and the counter until ShowPanel brings the link
        // panel, the frame until a spin result has an area.
        foreach (var view in hidden)
        {
            view.SetActive(false);
            context.AddView(view);
        }
    }
}

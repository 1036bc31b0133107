/*
 * Puts the machine together: the handlers for the steps of a round, the states that hold its data,
 * the types that server answers are read into, and the views. Panel 0 is the main reels; the
 * panels after it are small machines with classic reels, shown only during the super bonus.
 * Handlers and views find the states through the shared MachineState, so the types added here must
 * be the ones they expect. The super bonus also stretches the round: IsSubRoundLoopFinish holds
 * the loop open until its state has left the bonus.
 */
using System.Numerics;
using Hotfix.Slot.Machines.SevensAglow;

namespace Hotfix.Slot;

/// <summary>
/// Sevens Aglow: rapid hits, free spins that lead to super free spins, and stars that open a super bonus on two small
/// machines.
/// </summary>
public class SlotContextInitializer111001(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Starts from the base table: a key set below replaces the base entry or adds one, and the
        // keys not named keep the base handler.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new Slot111001EnterRoomLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new Slot111001SubRoundStartLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new Slot111001SpinningLogicHandler(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new Slot111001ReelAnimationLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new Slot111001SpecialGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_WIN_LINK_BLINK] = context => new Slot111001WinLineBlinkLogicHandler(context);
        handlers[LogicHandlerType.TYPE_PANEL_WIN_UPDATE] = context => new Slot111001PanelWinLogicHandler(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new Slot111001BonusGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new Slot111001ScatterGameLogicHandler(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new Slot111001FreeSpinBeginLogicHandler(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new Slot111001FreeSpinEndLogicHandler(context);
        // Slot111001BonusGameLogicHandler looks this one up by its type and lets it run first when
        // it has something to handle.
        handlers[LogicHandlerType.TYPE_CUSTOM_ONE] = context => new Slot111001BonusSpecialGameLogicHandler(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        state.Add(new Slot111001BonusGameState(state));
        state.Add(new Slot111001BonusSpecialGameState(state));
        state.Add(new Slot111001ScatterGameState(state));
        state.Add(new FreeSpinState(state));
        // Slot111001PanelAnimationPlayController casts the special game state to this type; with
        // another type its win animations would fail at the cast.
        state.Add(new Slot111001SpecialGameState(state));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new Slot111001WinChipsState(state));
        // The panels come last: they ask the others what a result means.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Add<PanelState>(i == 0 ? new Slot111001PanelState(state, i) : new Slot111001ClassicPanelState(state, i));
    }

    /// <summary>Every spin of the super bonus is one more sub-round.</summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.Bonus().IsInSuperBonusGame;

    /// <summary>
    /// The type argument decides what GetExtraInfo can return. Slot111001BonusGameState tests for
    /// Slot111001ExtraInfo and would ignore the stages and stars of an answer with any other type;
    /// the same holds for GetSpinResult.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<Slot111001ExtraInfo>();

    public override SpinResult GetSpinResult() => new SpinResult<Slot111001ExtraInfo>();

    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state)
    {
        // This split must match the one in InitializeMachineState, where panel 0 gets
        // Slot111001PanelState and the others Slot111001ClassicPanelState.
        if (state.PanelIndex == 0)
        {
            view.BuildPanel<ReelView>(state, new SymbolSequenceProvider(SubjectId, state, context.ResourceProvider),
                new Slot111001PanelAnimationPlayController(context));
            return;
        }
        view.BuildPanel<ClassicReelView>(state,
            new ClassicSymbolSequenceProvider(SubjectId, state, context.ResourceProvider) { NoEmptySymbolInMiddleLine = true },
            new Slot111001ClassicAnimationPlayController(context));
    }

    public override void InitializePanelView(SlotContext context)
    {
        base.InitializePanelView(context);
        var container = context.AddToMachine("Slot_111001_Container");
        var view = new Slot111001SuperBonusView(container, context.MachineState);
        // Hangs PanelViews[1] and PanelViews[2] into the turntable and writes their prizes, so the
        // machine needs at least three panels, and they must exist by now.
        view.InitSuperBonusPanel(context);
        // Begins as if a bonus had just ended: turntable and small machines hidden, main reels
        // active. The bonus handler brings them out again, also when a player comes back into a
        // running bonus.
        view.UpdateBonusEndState(context);
        context.AddView(view);
    }

    public override void InitializeJackpotView(SlotContext context)
    {
        var panel = context.PanelViews[0].Transform;
        var title = context.AddToMachine("Slot_111001_Title");
        // The title is placed once, at the panel's StarJackpot node; a panel without that node
        // leaves it at the zero point.
        title.WorldPosition = panel.Find("StarJackpot")?.WorldPosition ?? Vector3.Zero;
        AddJackpotView(context, new Slot111001StarJackpotView(title, context));

        // The board is added below a node of panel 0 itself, and unlike the title it has no
        // fallback position.
        var board = context.AddToMachine("Slot_111001_Jackpot", panel.Need("RapidHitJackpot"));
        AddJackpotView(context, new Slot111001RapidHitJackpotView(board));
    }
}

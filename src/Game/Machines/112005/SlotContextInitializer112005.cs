/*
 * Plugs the machine into the slot framework by supplying its step handlers, the order of steps in
 * a sub-round, its states and its views. The states are cast back to their types by the shortcuts
 * in Machine112005, and the views are found there by type or by index 0, so what is registered
 * here must match those casts. The panel view comes first, because the title, the jackpots and the
 * album all hang on it. The album reports back through two callbacks, one that starts free spins
 * and one that adds a win.
 */
using System.Numerics;
using Hotfix.Slot.Machines.Hornwind;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// Hornwind: scatters start a prize wheel that leads into free spins, where gold rhinos turn the animals into rhinos.
/// Badges on the symbols buy the cards of an album, which has free spins of its own.
/// </summary>
public class SlotContextInitializer112005(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    static readonly Vector3 PanelPlace = new(0, -2.4f, 0);

    /// <summary>
    /// Starts from the base table and replaces ten entries by key, so steps not named here keep the
    /// framework's handlers. The entries are factories, so no handler is built until one is called
    /// with a context.
    /// </summary>
    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_ROUND_START] = context => new RoundStartLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler112005(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler112005(context);
        return handlers;
    }

    /// <summary>The multipliers are revealed before the lines that they multiply, and the big win comes after both.</summary>
    protected override List<ProcessType> SubRoundSteps() =>
    [
        ProcessType.TYPE_SUB_ROUND_START,
        ProcessType.TYPE_SPIN,
        ProcessType.TYPE_SPECIAL_GAME,
        ProcessType.TYPE_BONUS_GAME,
        ProcessType.TYPE_WIN_LINK_BLINK,
        ProcessType.TYPE_PANEL_WIN_UPDATE,
        ProcessType.TYPE_SHOW_WIN_EFFECT,
        ProcessType.TYPE_SCATTER_GAME,
        ProcessType.TYPE_LINK_GAME,
        ProcessType.TYPE_SUB_ROUND_END,
    ];

    /// <summary>
    /// A state registered here as its base type would compile, but fail at the first cast in Free,
    /// Wheel, Special, Wilds, Panel or HasWheelGame.
    /// </summary>
    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        state.Add(new BonusGameState112005(state));
        state.Add(new ScatterGameState112005(state));
        state.Add(new FreeSpinState112005(state));
        state.Add(new SpecialGameState112005(state));
        state.Add(new PanelState112005(state, 0));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState112005(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// Names the type of the extra data for entering the room, as GetSpinResult does for spins. The
    /// states test for ExtraInfo112005 and skip their update on any other type, so a mismatch would
    /// leave old values without an error.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo112005>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo112005>();

    public override void InitializePanelView(SlotContext context)
    {
        // The base call must come first, since Reels reads the first panel view from the context.
        base.InitializePanelView(context);
        var panel = context.Reels();
        panel.Transform.Position = PanelPlace;
        context.AddView(new FreeTitleView12005(panel.Transform.Need("UI/freeTitle/Slot_112005_FreeTitle"), context));

        var overlay = new SelectUIView112005(context.AddToMachine($"Slot_{SubjectId}_SelectView"));
        overlay.InitSelectContext();
        // The overlay rests inactive; the tip and the wheel game's boards activate it when they
        // need it.
        overlay.SetActive(false);
        context.AddView(overlay);

        var album = new SlotCollectController(context);
        // Both callbacks are in place before the panel receives the album, so they are set by the
        // time the Album shortcut can return it.
        album.RegisterFreeCallBack(() => StartAlbumSpins(context));
        album.RegisterAddChipsCallBack(winChips => AddAlbumChips(context, winChips));
        panel.SetSlotCollectController(album);
    }

    /// <summary>
    /// The panel id is not used, because the machine has one panel.
    /// </summary>
    protected override PanelView MakePanelView(Node node, int panelId) => new PanelView112005(node);

    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<ReelView>(
        state, new SymbolSequenceProvider(SubjectId, state, context.ResourceProvider), new PanelAnimationPlayController112005(context));

    /// <summary>
    /// The jackpot node sits inside the panel's node, so the panel view must exist before this
    /// runs.
    /// </summary>
    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView112005(context.Reels().Transform.Need("UI/jackpot/Slot_112005_Jackpot"), context));

    /// <summary>
    /// Free spins won in the album do not come out of a reel spin, so this jumps straight into the
    /// free spin step. The win is reset and the title filled beforehand, so the new spins start
    /// from zero with the right gold rhino data.
    /// </summary>
    static void StartAlbumSpins(SlotContext context)
    {
        context.ResetWin();
        context.SpinUiView.UpdateTotalBet(false);
        context.Title().InitViewContent(context.MachineState.Free().refitRhinoInfo, isReconnect: true);
        context.EnterProcess(ProcessType.TYPE_FREE_SPIN_BEGIN, new ProcessArgs(isEnterRoomJump: true));
    }

    /// <summary>
    /// Works in two halves with the same amount: CountWin raises the running win and its label, and
    /// the event announces the change of balance, muted. Leaving one out would make win and balance
    /// drift apart on screen.
    /// </summary>
    static void AddAlbumChips(SlotContext context, long winChips)
    {
        context.CountWin(winChips);
        EventBus.Dispatch(new EventBalanceUpdate(winChips, "Spin_Win", hasAnimation: true, mute: true));
    }
}

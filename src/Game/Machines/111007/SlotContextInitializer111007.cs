/*
 * Wires the machine together: it maps process types to this machine's logic handlers, orders the
 * steps of a sub round, fills the machine state and builds the views. The overrides either extend
 * what the base class gives or register the machine's own types. Answers, states and views have to
 * agree: the extra info type named here is the one that ExtraInfoState111007 casts to. The custom
 * views need a finished panel, because the lock view looks up a node inside the first one.
 */
using System.Numerics;
using Hotfix.Slot.Machines.ElevenChimes;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Eleven Chimes: a slipper meter that leads along a map to a pick game, and free spins with gold clocks that stay.</summary>
public class SlotContextInitializer111007(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    static readonly Vector3 PanelPlace = new(-.26f, -.25f, 0);
    static readonly Vector3 JackpotPlace = new(-.31f, 2.62f, 0);
    /// <summary>
    /// Same numbers as PanelPlace, so a change to one of them shifts the map against the reels.
    /// </summary>
    static readonly Vector3 MapPlace = new(-.26f, -.25f, 0);
    static readonly Vector3 MeterPlace = new(4.8f, -.1f, 0);

    /// <summary>
    /// Copies the base map, then overwrites by key. Process types that are not listed keep the base
    /// handler, and a key that is already there is replaced instead of throwing.
    /// </summary>
    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor() =>
        new(base.GetLogicHandlerConstructor())
        {
            [LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler111007(context),
            [LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler111007(context),
            [LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler111007(context),
            [LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler111007(context),
            [LogicHandlerType.TYPE_WIN_LINK_BLINK] = context => new WinLineBlinkLogicHandler111007(context),
            [LogicHandlerType.TYPE_PANEL_WIN_UPDATE] = context => new PanelWinLogicHandler111007(context),
            [LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler111007(context),
            [LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler111007(context),
            [LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler111007(context),
            [LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler111007(context),
        };

    /// <summary>The slippers fly before any win is shown.</summary>
    protected override List<ProcessType> SubRoundSteps()
    {
        var steps = base.SubRoundSteps();
        // Removing comes first, so that the index below is counted in the shortened list. A list
        // of A, SHOW_WIN_EFFECT, BONUS_GAME becomes A, BONUS_GAME, SHOW_WIN_EFFECT. Without a
        // SHOW_WIN_EFFECT step IndexOf gives -1 and Insert throws.
        steps.Remove(ProcessType.TYPE_BONUS_GAME);
        steps.Insert(steps.IndexOf(ProcessType.TYPE_SHOW_WIN_EFFECT), ProcessType.TYPE_BONUS_GAME);
        return steps;
    }

    public override void InitializeMachineState(MachineState state)
    {
        state.Add(new BetState(state));
        state.Add(new LinkGameState(state));
        state.Add(new BonusGameState(state));
        state.Add(new ScatterGameState(state));
        state.Add(new FreeSpinState(state));
        state.Add(new SpecialGameState(state));
        // Index 0 belongs to the panel that InitializeCustomView reads as PanelViews[0].
        state.Add(new PanelState111007(state, 0));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState(state));
        state.Add(new WinChipsState(state));
        state.Add(new ExtraInfoState111007(state));
    }

    /// <summary>
    /// The type argument decides what GetExtraInfo returns. With another type the cast in
    /// ExtraInfoState111007 would give null, and the map would come out empty without an error.
    /// GetSpinResult must name the same type.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111007>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111007>();

    public override void InitializeSceneBackground(SlotContext context) =>
        context.AddView(new SceneBackgroundView(context.AddToMachine("Slot_111007_Background")));

    protected override PanelView MakePanelView(Node node, int panelId)
    {
        node.Position = PanelPlace;
        return base.MakePanelView(node, panelId);
    }

    protected override void BuildPanel(SlotContext context, PanelView view, PanelState state) => view.BuildPanel<ReelView>(
        state,
        new SymbolSequenceProvider111007(SubjectId, state, context.ResourceProvider),
        new PanelAnimationPlayController111007(context));

    public override void InitializeJackpotView(SlotContext context) =>
        AddJackpotView(context, new JackpotView111007(context.AddToMachine("Slot_111007_Jackpot", JackpotPlace)));

    public override void InitializeCustomView(SlotContext context)
    {
        // The map is built before the meter, which takes map.OnClicked as its click callback.
        var map = new FeatureView111007(context.AddToMachine("Slot_111007_Feature", MapPlace), context.ResourceProvider);
        context.AddView(map);
        context.AddView(new SlipperCollectView(context.AddToMachine("Slot_111007_Collect", MeterPlace), context, map.OnClicked));
        context.AddView(new SymbolLockView(context.PanelViews[0].Transform.Need("PanelReelContainer/LockLayer"), context.ResourceProvider));
        context.AddView(new PickView111007(context.AddToMachine("Slot_111007_Pick"), context.ResourceProvider));
    }
}

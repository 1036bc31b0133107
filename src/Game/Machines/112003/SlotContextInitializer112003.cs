/*
 * Puts the machine together: the logic handlers for the steps of a round, the states, the type of
 * the extra data in server answers, and the views with their layout. Handlers are registered as
 * factories and find states and views through the context, so those must exist before a handler is
 * made. The layout is set for wide screens first, and HandlerPadAdapt then corrects it for narrow
 * or medium ones.
 */
using System.Numerics;
using Hotfix.Slot.Machines.Jadelight;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Jadelight: a choice between free spins and respins, and a pot of wilds that opens a pick game for the jackpots.</summary>
public class SlotContextInitializer112003(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    const float NarrowScreen = 1220, WideScreen = 1380;

    // Sizes and heights on narrow, medium and wide screens.
    const float NarrowPanelScale = .868f, MediumPanelScale = .91f;
    const float NarrowPanelY = -1.82f, MediumPanelY = -2, WidePanelY = -2.4f;
    const float SmallSelectScale = .935f;
    const float MediumJackpotScale = .95f;
    const float NarrowJackpotY = 4.79f, MediumJackpotY = 5.06f;

    /// <summary>Runs one of the actions on a screen that is shorter than the design.</summary>
    public static void HandlerPadAdapt(Action narrow, Action medium)
    {
        // At most one action runs, and the narrow test comes first. If it fails, a reference width
        // of 1300 runs medium, while 1380 or more runs neither, so callers must have the wide
        // layout in place beforehand.
        if (ViewController.GetViewAdaptScale(NarrowScreen) < 1)
            narrow();
        else if (ViewController.deviceReferenceResolution.X < WideScreen)
            medium();
    }

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Starts from the base handlers, so steps not named below keep theirs. Setting by key
        // replaces an entry that exists already, where Add would throw.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_WAIT_FOR_SPIN] = context => new WaitForSpinLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler112003(context);
        // This handler casts the one registered for TYPE_LINK_GAME to LinkGameLogicHandler112003,
        // so the two entries have to be changed together.
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_SPECIAL_GAME] = context => new SpecialGameLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_BONUS_GAME] = context => new BonusGameLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler112003(context);
        // Its fields fetch the active panel and LinkTitleView112003 on construction, so this
        // factory may run only after InitializePanelView.
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler112003(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler112003(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        // Some states use others when a result comes in: SpecialGameState112003 reads
        // FreeSpin.isFreeSpin, and StepSpinState112003 locks the jackpot. Removing or replacing
        // one here can therefore break another.
        state.Add(new BetState(state));
        state.Add(new LinkGameState112003(state));
        state.Add(new BonusGameState112003(state));
        state.Add(new ScatterGameState112003(state));
        state.Add(new FreeSpinState112003(state));
        state.Add(new SpecialGameState112003(state));
        state.Add(new PanelState112003(state, 0));
        state.Add(new JackpotState(state));
        state.Add(new StepSpinState112003(state));
        state.Add(new WinChipsState(state));
    }

    /// <summary>
    /// The sub rounds go on for as long as respins are left; no other state is asked.
    /// </summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    /// <summary>
    /// Both kinds of answer must carry ExtraInfo112003. The states test for that type and, if it
    /// does not match, fall back to empty values or skip the update without an error.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo112003>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo112003>();

    /// <summary>
    /// The respins need the link layer: they switch it on and off and clear its cells as each reel
    /// stops.
    /// </summary>
    protected override PanelView MakePanelView(Node node, int panelId) => new(node, hasLinkLayer: true);

    public override void InitializePanelView(SlotContext context)
    {
        base.InitializePanelView(context);
        var panel = context.ActivePanelView.Transform;
        // The wide layout is the default, which Shrink overwrites on smaller screens.
        panel.Position = Vector3.UnitY * WidePanelY;
        context.AddView(new TitleView112003(panel, context.MachineState));
        context.AddView(new LinkTitleView112003(panel.Need("LinkTitle"), context.MachineState.Link()));

        var select = new SelectUIView112003(context.AddToMachine("Slot_112003_SelectView"));
        select.InitSelectContext();
        context.AddView(select);

        // Sets panel and select view together, so they cannot end up in different layouts. Depth
        // keeps a scale of 1, and the select view gets .935 on narrow and medium screens alike.
        void Shrink(float scale, float y) => (panel.Scale, panel.Position, select.Transform.Scale) =
            (new Vector3(scale, scale, 1), Vector3.UnitY * y, new Vector3(SmallSelectScale, SmallSelectScale, 1));
        HandlerPadAdapt(() => Shrink(NarrowPanelScale, NarrowPanelY), () => Shrink(MediumPanelScale, MediumPanelY));
    }

    public override void InitializeJackpotView(SlotContext context)
    {
        var holder = context.ActivePanelView.Transform.Need("JackpotObject");
        var view = new JackpotView112003(holder.Need("Slot_112003_Jackpot"));
        AddJackpotView(context, view);
        // A narrow screen only moves the holder, a medium one also shrinks the jackpot view, and a
        // wide one leaves both as they are.
        HandlerPadAdapt(
            () => holder.Position = Vector3.UnitY * NarrowJackpotY,
            () => (holder.Position, view.Transform.Scale) =
                (Vector3.UnitY * MediumJackpotY, new Vector3(MediumJackpotScale, MediumJackpotScale, 1)));
    }

    public override void InitializeAnimationView(SlotContext context)
    {
        var gate = new CutSceneAnimationView112003(context.AddToMachine("Slot_112003_LinkTransition"), context);
        // The gate stays hidden until the respins play it, on the way in and on the way back.
        gate.SetActive(false);
        context.AddView(gate);
    }
}

using Hotfix.Slot.Machines.Boltbelly;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Boltbelly: free spins with locked wilds, and respins whose robots are small slot machines.</summary>
public class SlotContextInitializer111008 : SlotContextInitializer
{
    public SlotContextInitializer111008(int _) : base(111008)
    {
    }

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler111008(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler111008(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        base.InitializeMachineState(state);
        state.Replace<FreeSpinState>(new FreeSpinState111008(state));
        state.Replace<LinkGameState>(new LinkGameState111008(state));
    }

    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.IsLinkNotEnd;

    protected override PanelView MakePanelView(Node node, int panelId) => new(node, hasLinkLayer: true);

    public override void InitializeJackpotView(SlotContext context)
    {
        var view = new JackpotView(context.PanelViews[0].Transform.Need("Slot_111008_Jackpot"));
        view.InitializeView(SubjectId, context.MachineState);
        context.AddView(view);
    }

    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111008>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111008>();
}

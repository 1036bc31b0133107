using Hotfix.Slot.Machines.Boltbelly;

namespace Hotfix.Slot;

/// <summary>Boltbelly: free spins with locked wilds.</summary>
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
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        base.InitializeMachineState(state);
        state.Replace<FreeSpinState>(new FreeSpinState111008(state));
    }

    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<ExtraInfo111008>();

    public override SpinResult GetSpinResult() => new SpinResult<ExtraInfo111008>();
}

using Parlune.Engine;

namespace Hotfix.Slot.Machines.Boltbelly;

public class FreeSpinState111008(MachineState state) : FreeSpinState(state)
{
    public List<Coordinate>? lockWildPositions;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        lockWildPositions = (roomEnterInfo.GetExtraInfo() as ExtraInfo111008)?.LockWildPositions;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        lockWildPositions = (spinResult.GetExtraInfo() as ExtraInfo111008)?.LockWildPositions;
    }
}

/// <summary>The plates that cover the locked wilds' cells while the reels spin.</summary>
static class LockedWilds
{
    const int Rows = 3;

    public static Node Layer(ISlotLogicContext context) => context.PanelViews[0].Transform.Need("PanelReelContainer/specialLayer");

    public static void Show(ISlotLogicContext context, string state)
    {
        var layer = Layer(context);
        layer.Active = true;
        foreach (var cell in ((FreeSpinState111008)context.MachineState.FreeSpin).lockWildPositions ?? [])
        {
            var icon = layer.Need($"SlotLinkCell_{cell.col * Rows + cell.row}");
            icon.Active = true;
            icon.Get<Animator>()!.Play(state);
        }
    }

    public static void Clear(ISlotLogicContext context)
    {
        foreach (var icon in Layer(context).Children)
            icon.Active = false;
    }
}

public class FreeSpinBeginLogicHandler111008(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (!IsNeedShowFreeSpinBegin())
            LockedWilds.Show(context, "LockWild_Normal");
        base.HandleLogic(processType, continuation);
    }

    protected override void PlayCutSceneAnimation(Action callback)
    {
        LockedWilds.Show(context, "LockWild");
        AudioUtil.Instance.PlayAudioFx("Slot_111008_Wild_Lock");
        callback();
    }
}

public class FreeSpinEndLogicHandler111008(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        LockedWilds.Clear(context);
        base.HandleLogic(processType, continuation);
    }

    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips > 0 ? base.GetFreeSpinEndAddress() : "Slot_111008_FreeSpinNextDialog";
}

public class ReelAnimationLogicHandler111008(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    /// <summary>The reels stop on wilds under the plates, and those must be seen when they win.</summary>
    public override void OnAllReelSpinningEnd(PanelView panelView)
    {
        base.OnAllReelSpinningEnd(panelView);
        LockedWilds.Layer(context).Active = false;
    }
}

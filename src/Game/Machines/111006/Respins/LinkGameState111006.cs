using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>The link rubies on the small wheels, and at the award the grand jackpot.</summary>
public class LinkGameState111006(MachineState state) : RespinState(state)
{
    public JackpotWinInfo? grandJackpotRewardInfo { get; private set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        grandJackpotRewardInfo = (roomEnterInfo.GetExtraInfo() as ExtraInfo111006)?.grandJackpotRewardInfo;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        grandJackpotRewardInfo = (spinResult.GetExtraInfo() as ExtraInfo111006)?.grandJackpotRewardInfo;
    }

    /// <summary>The ruby on a small wheel; the main panel has none.</summary>
    public LinkSymbolConfig? GetReceivedExtraSpinResult(int panelId) =>
        panelId > 0 ? GetReceivedExtraSpinResult((panelId - 1) / Rows, (panelId - 1) % Rows) : null;
}

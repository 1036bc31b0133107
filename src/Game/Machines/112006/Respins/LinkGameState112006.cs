/*
 * Keeps the link status and link info from the room entry and from the spin results, for the
 * respin handler, the panels and the check that ends the sub-round.
 */
using static Hotfix.Slot.Machines.Stonehiss.ExtraInfo112006.LinkStatus;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>The respins by the machine's own status, which unlike the generic one knows a jackpot that waits to be collected.</summary>
public class LinkGameState112006(MachineState state) : LinkGameState(state)
{
    public ExtraInfo112006.LinkStatus LinkStatus { get; private set; }
    public ExtraInfo112006.LinkInfo? linkInfo { get; private set; }

    /// <summary>
    /// Hides the base member instead of overriding it, so a caller that holds the base type gets
    /// the base's answer. BONUS_FINISH counts as ended.
    /// </summary>
    public new bool IsLinkNotEnd => LinkStatus == BONUS_START || IsLinkGameRespin;
    public bool IsLinkGameRespin => LinkStatus is BONUS_RUNNING or BONUS_SINGLE_REWARD or BONUS_REWARD;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        Take(roomEnterInfo.GetExtraInfo());
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        Take(spinResult.GetExtraInfo());
    }

    void Take(ExtraInfo? info)
    {
        // Both values change together; without this machine's extra info the last ones stay.
        if (info is ExtraInfo112006 extra)
            (LinkStatus, linkInfo) = (extra.linkStatus, extra.linkInfo);
    }
}

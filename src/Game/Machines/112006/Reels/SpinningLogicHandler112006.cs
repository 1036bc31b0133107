/*
 * Runs the spin step and the frame that marks the reels spinning as one. The handler makes a
 * spinning controller when it has none and hands it the frame view. While the reels run, the
 * controller calls ExpandByValue, and the frame reports its growth back through Grown, which the
 * handler answers with sound. After the spin the frame is hidden by a delayed call, or by the next
 * spin if that comes first. InitPositions has to run before the frame is shown, as its places come
 * from there.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

public class SpinningLogicHandler112006(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    Routine? hiding;

    ColumnSelectView112006 SelectView => field ??= context.GetView<ColumnSelectView112006>()!;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (spinningController == null)
        {
            spinningController = new PanelSpinningController112006(context.ActivePanelView, ReelAnimation, SelectView)
            {
                LeaveEaseInMode = OnSpinningLeaveEaseIn,
            };
            SelectView.Grown = OnFrameGrown;
        }
        // After a quick start, the last spin's call would hide this one's frame.
        context.CancelDelayCall(hiding);
        SelectView.HideShow();
        base.HandleLogic(processType, continuation);
    }

    protected override void OnSpinningLogicEnd()
    {
        // The length is -1 without an area and 2 when the window has nothing to grow to, so the
        // sound needs an area of three reels or more.
        if (((PanelState112006)context.ActivePanelView.PanelState).DataSelectLength > PanelState112006.FirstWindowLength)
            PlaySound("WideStop");
        hiding = context.DelayCall(GetColumnSelectHideDelay(), SelectView.HideShow);
        base.OnSpinningLogicEnd();
    }

    public float GetColumnSelectHideDelay() => MachineState.Seconds("columnSelectHideDelay");

    void OnFrameGrown(int length)
    {
        PlaySound("FrameGrow");
        if (length == context.ActivePanelView.colsNum)
            context.GetView<BgView112006>()!.Hiss();
    }
}

/// <summary>The frame round the reels that spin as one.</summary>
public class ColumnSelectView112006(Node node) : SlotView(node)
{
    const float MoveTime = .3333f;

    /// <summary>In the machine's own space, which is scaled to the screen after it is built.</summary>
    Vector3[] positions = [];
    /// <summary>
    /// Zero means that no frame is out. Otherwise it picks the way out: a frame of 3 leaves by
    /// "3_Disappear".
    /// </summary>
    int lastShowLength;

    /// <summary>Called with the new number of reels.</summary>
    public Action<int>? Grown { get; set; }

    public void InitPositions(List<ReelView> reelViews) => positions =
    [
        .. reelViews.Select(reel => reel.Transform.WorldPosition)
            .Select(place => new Vector3(transform.Parent!.ToLocal(new Vector2(place.X, place.Y)), 0)),
    ];

    public Vector3 GetCenterPos(int startIndex, int length) => Middle(positions, startIndex, length);

    /// <summary>
    /// The first window is put straight in its place, since the frame may still stand where the
    /// last spin left it. A longer one glides there from the shorter one. An early stop may go from
    /// 2 to 4 in one call, and Grown then hears 4 alone.
    /// </summary>
    public void ExpandByValue(int startIndex, int length)
    {
        // A glide from the growth before may still run and would pull the frame off its new place.
        Launch.Stage.Tweens.Stop(transform);
        transform.Active = true;
        lastShowLength = length;
        AnimationUtil.PlayAnimation(transform, $"{length}_Appear");
        if (length == PanelState112006.FirstWindowLength)
        {
            transform.Position = GetCenterPos(startIndex, length);
            return;
        }
        transform.TweenPosition(GetCenterPos(startIndex, length), MoveTime);
        Grown?.Invoke(length);
    }

    /// <summary>A frame that has gone stays away: its way out would show it once more.</summary>
    public void HideShow()
    {
        if (lastShowLength > 0)
            AnimationUtil.PlayAnimation(transform, $"{lastShowLength}_Disappear");
        lastShowLength = 0;
    }
}

/*
 * Runs the gold rhino collection of a free spin as a chain of delayed callbacks.
 * HandlerOneGoldRhino takes one position at a time and moves on only when the title has counted
 * that rhino in, so level changes can't overlap. When the positions run out, the title is matched
 * to the server's record, and HandlerRetriggerLogic either ends the process or plays the drums and
 * a notice first. The stored continuation is called once, at the end of either path.
 */
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Hornwind.Machine112005;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>In free spins the gold rhinos fly to the title one by one; then drums announce the spins they have added.</summary>
public class SpecialGameLogicHandler112005(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const float TrailLength = 4.42f;
    const float TrailExtraScale = .4f;
    const float TrailFadeTime = .5f;
    const float TurnDelay = 1;
    const float DrumTime = 2;
    const float NoticeTime = 3;

    Action<IProcessArgs?> onSpecialAnimationEnd = null!;

    PanelView Panel => context.ActivePanelView;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.SpecialGame.HasSpecialGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onSpecialAnimationEnd = continuation;
        HandlerOneGoldRhino(0);
    }

    void HandlerOneGoldRhino(int index)
    {
        var title = context.Title();
        var record = MachineState.Special().refitRhinoInfo;
        // A missing record, a missing list and an index past the end all lead here, so a spin
        // without gold rhinos goes straight to the retrigger check.
        if (record?.goldRhinoPositions?.ElementAtOrDefault(index) is not { } place)
        {
            title.Correct(record);
            HandlerRetriggerLogic();
            return;
        }
        float time = MachineState.Seconds("trailFlyTime");
        var cell = Panel.GetSymbolContainerView(place.col, place.row);
        var (from, to) = (cell.Transform.WorldPosition, title.RhinoLogo.WorldPosition);
        PlaySound("GoldRhinoCollect");
        DrawTrail(from, to, time);
        Flight.Play(context, "Slot_112005_GoldRhino_Fly", from, to, time);
        cell.PlayAnimation("Collect", visibleOutside: true);
        // The cell becomes a plain rhino after TurnDelay, counted from the start of the flight, so
        // its collect animation has that long to play.
        context.DelayCall(TurnDelay, () =>
            cell.UpdateSymbol(context.ResourceProvider.GetSlotSymbol(Panel.PanelState.GetSymbolConfigSet().GetSymbol(Rhino)!)));
        context.DelayCall(time, () =>
        {
            title.PlayCollectRhinoAnimation();
            // The title calls back after its own wait, which is longer when the rhino completes a
            // level; only then does the next one fly.
            title.ChangeViewContent(() => HandlerOneGoldRhino(index + 1));
        });
    }

    void DrawTrail(Vector3 from, Vector3 to, float time)
    {
        var fly = context.AddToMachine("Slot_112005_FreeTitle_Fly");
        var trail = fly.Need("UI");
        var way = to - from;
        fly.WorldPosition = from;
        trail.Scale = Vector3.Zero;
        // Atan2 gives the direction in radians. A flight straight to the right has an angle of 0
        // and so a rotation of -180, which means the unrotated trail points left.
        trail.Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 180;
        // The scale stretches the trail over the distance: a way of 8.84 gives 8.84 / 4.42 + .4 =
        // 2.4. It grows from zero in the same time as the rhino's flight.
        trail.TweenScale(way.Length() / TrailLength + TrailExtraScale, time);
        // The trail stays for half a second after the flight, then fades for another half;
        // destroying the node at the end keeps trails from piling up.
        trail.Need<Picture>("Slot_112005_Particle_Guangtiao").TweenAlpha(0, TrailFadeTime).After(time + TrailFadeTime).OnEnd(fly.Destroy);
    }

    void HandlerRetriggerLogic()
    {
        // Without added spins there is nothing to announce, and the process ends here.
        if (!MachineState.Special().NeedFreeSpinRetrigger())
        {
            onSpecialAnimationEnd(null);
            return;
        }
        foreach (var (col, reel) in Panel.PanelState.panel.Index())
        {
            // Each drum in the panel plays at the same time; the notice waits DrumTime for them.
            foreach (var (row, _) in reel.Index().Where(cell => cell.Item == Drum))
                Panel.GetSymbolContainerView(col, row).PlayAnimation("Win", visibleOutside: true);
        }
        context.DelayCall(DrumTime, AnnounceSpins);
    }

    void AnnounceSpins()
    {
        var free = MachineState.FreeSpin;
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinTriggerDialog112005>("Slot_112005_Respin")!;
        dialog.InitializeWith(free.NewCount);
        PlaySound("ExtraSpin");
        context.DelayCall(NoticeTime, () =>
        {
            // The counter is given one more than LeftCount, so 5 spins left are passed as 6. It
            // changes only as the notice closes, and the process goes on after that.
            context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount + 1, free.TotalCount, enterRoomFromLink: false);
            dialog.Close();
            onSpecialAnimationEnd(null);
        });
    }
}

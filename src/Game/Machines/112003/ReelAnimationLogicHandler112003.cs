/*
 * Reacts to each stopping reel: its wilds send charms to the pot, its new respin symbols are
 * locked, and the continuation runs at once without waiting for a flight. The reel with the
 * rightmost wild also notes the start time, which SpecialGameLogicHandler112003 uses to raise the
 * pot when the charms arrive.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>As a reel stops, its wilds send charms to the pot, and in respins its new symbols lock.</summary>
public class ReelAnimationLogicHandler112003(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    const int Charms = 5, CharmsFromLeft = 3;
    const float CharmGap = .15f;
    const int PathPieces = 10;

    static readonly Vector3 LeftBend = new(-5, 2, 0), RightBend = new(5, 2, 0), InPot = new(0, 1, 0);

    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        if (MachineState.Special().wildPositions is { } wilds)
            CollectWildFu(reelView, wilds);
        if (MachineState.LinkGame.IsInLinkGame)
            ((LinkGameLogicHandler112003)context.GetLogicHandler(LogicHandlerType.TYPE_LINK_GAME)!).PlayLinkAppearAnimation(reelView);
        continuation();
    }

    void CollectWildFu(ReelView reel, List<Coordinate> wilds)
    {
        var onReel = wilds.FindAll(wild => wild.col == reel.ReelIndex);
        if (onReel.Count == 0)
            return;

        float flyTime = MachineState.Seconds("wildFlyTime");
        PlaySound("collect_wild");
        foreach (var cell in onReel.Select(wild => reel.GetContainerByLogicIndex(wild.row)))
        {
            cell.PlayAnimation("appear", visibleOutside: true);
            for (int charm = 0; charm < Charms; charm++)
                LaunchCharm(cell.Transform.WorldPosition, charm, flyTime);
        }

        var special = MachineState.Special();
        // With wilds in columns 1, 3 and 3 only reel 3 is the last, so the time and the blocker
        // are set once for the spin. Reels without a wild have already returned.
        bool isLast = reel.ReelIndex == wilds.Max(wild => wild.col);
        if (isLast)
        {
            special.calFuTime = Launch.Stage.Clock.Time;
            context.AddBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);
        }
        context.DelayCall(flyTime, () =>
        {
            PlaySound("wild_collect");
            // The pot wobbles only if nothing else moves it: it is not opening, its shown level
            // equals the new one, and it is not rising.
            if (!special.isOpening && special.restoreCollectLevel == special.collectLevel && !context.Title().IsPotRising)
                context.Title().WobblePot();
            if (isLast)
                context.RemoveBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);
        });
    }

    void LaunchCharm(Vector3 from, int number, float flyTime)
    {
        var charm = context.AddToMachine("Slot_112003_WDfu_fly");
        charm.WorldPosition = from;
        // Turns the charm by a whole number of degrees from -180 to 179.
        charm.TweenRotation(Launch.Stage.Random.Next(360) - 180, flyTime);

        bool left = number < CharmsFromLeft;
        var way = Route.Bezier(charm.Position, left ? LeftBend : RightBend, context.Title().Pot.WorldPosition, InPot, PathPieces);
        // Charms 0 to 2 bend left with delays of 0, .15 and .3 seconds, charms 3 and 4 bend right
        // with 0 and .15, so both sides set off together.
        float delay = CharmGap * (left ? number : number - CharmsFromLeft);
        charm.TweenAlong(way, flyTime).Along(Curves.InCubic).After(delay).OnEnd(charm.Destroy);
    }
}

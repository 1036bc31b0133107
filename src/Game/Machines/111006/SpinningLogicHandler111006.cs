/*
 * Holds back a spin result that brings rubies until they have flown to their cells.
 * OnSpinResultReceived puts the cells in order, sends off the phoenix and starts one ruby after
 * another. Only when that sequence has ended does the base class get the result, with a longer
 * least run set on the reels' easing. OnSpinningLogicEnd puts the reels' own value back. While a
 * link game runs, HandleLogic also starts the small wheels and OnLogicUpdate drives them.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>Keeps the reels running while the phoenix drops its rubies. In respins the small wheels spin with them.</summary>
public class SpinningLogicHandler111006(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    const int MAX_FLY_POS = 2;
    /// <summary>
    /// The first ruby drops after 2 of the 3 seconds of flight, so the phoenix is still in the air.
    /// </summary>
    const float PhoenixFlightTime = 3, UntilFirstDrop = 2;
    const int PhoenixPathSegments = 100;
    const float RubyStartScale = .5f, RubyGrowTime = .3f, RubyRestTime = .5f;
    const int RubyOrder = 347, OrdersPerReel = 30, OrdersPerRow = 10;
    const int RowsAfterPhoenix = 50;
    const float BrightenTime = .3f;

    /// <summary>The reels' own least run, while that after the phoenix stands in its place.</summary>
    (CubicBezierSpinningEasingConfig Easing, double Rows)? deaultSteadyLeastStep;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        StartSmallPanelSpinning();
        base.HandleLogic(processType, continuation);
    }

    public override void OnLogicUpdate(ProcessType processType)
    {
        base.OnLogicUpdate(processType);
        if (IsInLink())
            context.Frames().OnLogicUpdate(processType);
    }

    protected override void OnSpinResultReceived()
    {
        // A missing list and an empty one both mean no rubies, and the result goes on at once.
        if (MachineState.LockFrames().tipOutRubyPosIndexes is not { Count: > 0 } cells)
        {
            base.OnSpinResultReceived();
            return;
        }
        // Sorts the machine state's own list in place. This has to come first: the phoenix aims at
        // the last cell, and the rubies drop in list order.
        cells.Sort((one, other) => TurnOf(one) - TurnOf(other));
        PhoenixFlyAnimation(cells[^1]);
        LockFrameDropAnimation(cells, () =>
        {
            // The config object is changed in place, so it is kept with its old value for the way
            // back. Three rubies give a least run of 50 rows plus three times steadyIncreaseStep.
            // The new value has to stand before the base class handles the result.
            var easing = (CubicBezierSpinningEasingConfig)context.ActivePanelView.PanelState.GetEasingConfig();
            deaultSteadyLeastStep = (easing, easing.steadyLeastStep);
            easing.steadyLeastStep = RowsAfterPhoenix + easing.steadyIncreaseStep * cells.Count;
            base.OnSpinResultReceived();
        });
    }

    protected override void OnSpinningLogicEnd()
    {
        // The pattern matches only when a value was stored, so a spin without rubies leaves the
        // easing alone.
        if (deaultSteadyLeastStep is var (easing, rows))
            easing.steadyLeastStep = rows;
        deaultSteadyLeastStep = null;
        base.OnSpinningLogicEnd();
    }

    bool IsInLink() => MachineState.LinkGame.IsLinkNotEnd;

    void StartSmallPanelSpinning()
    {
        if (!IsInLink())
            return;
        for (int index = 0; index < Cells; index++)
        {
            context.Frames().StartSmallSpinning(index);
            context.Wheel(index).Brighten(BrightenTime);
        }
    }

    float GetRubyFlyDurationTime() => MachineState.Seconds("rubyFlyDurationTime");

    float GetRubyFlyIntervalTime() => MachineState.Seconds("rubyFlyIntervalTime");

    Vector3 Point(string name) => context.ActivePanelView.Transform.Need(name).WorldPosition;

    /// <summary>It swoops towards the last cell that gets a ruby. Nothing waits for it.</summary>
    void PhoenixFlyAnimation(int targetCell)
    {
        // The flight starts at a FlyEnd node and finishes at a FlyStart node, whatever their names
        // suggest. Next excludes its upper bound, so the nodes are numbered 0 and 1.
        var from = Point($"FlyEnd{Launch.Stage.Random.Next(MAX_FLY_POS)}");
        var to = Point($"FlyStart{Launch.Stage.Random.Next(MAX_FLY_POS)}");
        var target = context.Wheel(targetCell).Transform.WorldPosition;
        var way = FlyUtils.GetBeizerList(context.GetTransform(), from, target, to, PhoenixPathSegments);

        PlaySound("PhenixFeature");
        context.Brood().LeavePerch();
        var phoenix = context.AddToMachine("Slot_111006_Phenix_Transion");
        phoenix.WorldPosition = from;
        phoenix.TweenAlong(Route.Through(way), PhoenixFlightTime).Along(Curves.Linear).OnEnd(phoenix.Destroy);
    }

    /// <summary>
    /// The callback comes after 2 seconds, one interval for each cell and one flight time. It thus
    /// runs one interval after the last ruby's flight should end.
    /// </summary>
    void LockFrameDropAnimation(List<int> cells, Action callback)
    {
        var sequence = context.NewSequence().Wait(UntilFirstDrop);
        foreach (int cell in cells)
            sequence.Do(() => DropRuby(cell)).Wait(GetRubyFlyIntervalTime());
        sequence.Wait(GetRubyFlyDurationTime()).Do(callback);
    }

    void DropRuby(int cell)
    {
        static float Scatter() => 2 * Launch.Stage.Random.NextSingle() - 1;

        var holder = context.AddToMachine("Slot_111006_RubyTrail");
        // Cells count down each reel in turn, so the division gives the reel and the remainder the
        // row. Cell 0 gets order 347, and the first cell of the second reel gets 377. Each further
        // row lies 10 lower.
        holder.SortAt(Layers.SlotSymbol, RubyOrder + cell / Rows * OrdersPerReel - cell % Rows * OrdersPerRow);
        holder.WorldPosition = Point("BornPoint") + new Vector3(Scatter(), Scatter(), 0);
        holder.Scale = new Vector3(RubyStartScale);

        var ruby = context.ResourceProvider.GetSlotSymbol(context.ActivePanelView.PanelState.GetSymbolConfigSet().GetSymbol(Ruby)!)!;
        ruby.Rolling = false;
        ruby.UpdateParent(holder);
        ruby.PlayAnimation("Normal", visibleOutside: true);

        holder.TweenScale(1, RubyGrowTime);
        holder.TweenPosition(context.Frames().GetReelSymbolPosition(cell), GetRubyFlyDurationTime())
            .OnEnd(() => LandRuby(cell, holder, ruby));
    }

    void LandRuby(int cell, Node holder, SymbolView ruby)
    {
        PlaySound("BaseFeature");
        var sparks = context.AddToMachine("Slot_111006_spinTitleParticle");
        sparks.Position = holder.Position;
        // The ruby hangs below the holder, so it is recycled before the holder is destroyed. The
        // lock frame takes its place in the same step.
        context.NewSequence().Wait(RubyRestTime).Do(() =>
        {
            ruby.Recycle();
            holder.Destroy();
            sparks.Destroy();
            context.Frames().CreasteNewLockFrame(cell);
        });
    }
}

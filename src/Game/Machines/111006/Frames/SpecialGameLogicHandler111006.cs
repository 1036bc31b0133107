/*
 * Keeps a frame node for each locked cell and a spinning controller for each small wheel, both
 * keyed by cell index. Initialize has to run first, since it records the positions and builds the
 * controllers that the other methods look up. HandleLogic waits for wheels that already turn,
 * plays the frames listed in the last answer, or continues at once; the first two ways end in
 * HandOver. Which cells are locked is stored in LockFrameState111006, and the nodes here only show
 * it.
 */
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>Owns the frames on the cells and turns the small wheels. As a step it spins the frames at the end of a cycle.</summary>
public class SpecialGameLogicHandler111006(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const int FrameOrder = 400, LinkCellFrameOrder = 200, OverWinFrame = 5;
    const float UntilWheelsStart = .3f, WheelsRunTime = 2.5f, StopGap = .4f, AfterLastStop = 3.5f;
    const float RespinStopGap = .2f, RespinSettleTime = 2;

    /// <summary>
    /// RemoveFrames destroys the nodes and empties this map together, so a key stands for a frame
    /// that is still there.
    /// </summary>
    readonly Dictionary<int, Node> dicLockedFrame = [];
    readonly Dictionary<int, Vector3> dicSymbolPosition = [];
    readonly Dictionary<int, PanelSpinningController> dicPanelSpinController = [];
    readonly LockFrameState111006 state = context.MachineState.LockFrames();
    Action<IProcessArgs?>? handleEndCallback;

    /// <summary>
    /// True from the first StartSmallSpinning until HandOver, so it also covers the pauses after
    /// the last wheel has been told to stop.
    /// </summary>
    public bool isSmallWheelSpinning { get; private set; }

    /// <summary>Not in the constructor: the controllers need the handler of the reels' effects, which is made later.</summary>
    public override void Initialize(ProcessType processType)
    {
        for (int index = 0; index < Cells; index++)
        {
            var wheel = context.Wheel(index);
            dicSymbolPosition[index] = wheel.Transform.Position;
            dicPanelSpinController[index] = new PanelSpinningController(wheel, context.ReelEffects());
        }
    }

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        handleEndCallback = continuation;
        // Wheels that were started before this step only need their settling time. This is asked
        // first, so a filled lockFrameShowList doesn't start a second spin over them.
        if (isSmallWheelSpinning)
            OnSpinningLogicEnd();
        else if (IsTenTimes())
            PlaySpecialGame();
        else
            continuation(null);
    }

    public override void OnLogicUpdate(ProcessType processType)
    {
        for (int index = 0; index < Cells; index++)
            dicPanelSpinController[index].OnUpdate();
    }

    public Vector3 GetReelSymbolPosition(int key) => dicSymbolPosition[key];

    public bool HasLockedFrame(int index) => dicLockedFrame.ContainsKey(index);

    public void CreasteNewLockFrame(int key)
    {
        // A cell that has a frame, or a key outside 0 to 19, is passed over, so overlapping lists
        // don't stack two frames on one cell.
        if (HasLockedFrame(key) || !dicSymbolPosition.TryGetValue(key, out var position))
            return;
        var frame = dicLockedFrame[key] = context.AddToMachine("Slot_111006_Feature_Frame");
        frame.Name = $"Slot_111006_Feature_Frame_{key}";
        frame.Position = position;
        frame.SortAt(Layers.SlotSymbol, FrameOrder);
        AnimationUtil.PlayAnimation(frame, "Loop");
    }

    public void AddNewLockedFrame(List<int>? lockFrameIndexes) => lockFrameIndexes?.ForEach(CreasteNewLockFrame);

    public void SetLockedFrameVisible(int index, bool visible) => dicLockedFrame.GetValueOrDefault(index)?.Active = visible;

    public void UpdateLockedFrameSortingOrder(int index, int sortingOrder) =>
        dicLockedFrame.GetValueOrDefault(index)?.SortAt(Layers.SlotSymbol, sortingOrder);

    public int GetFrameLockOrder(int index) => context.Wheel(index).WinFrameOrder;

    /// <summary>Lets all frames burn in time with each other.</summary>
    public void ReSetLockedFrameLoop()
    {
        foreach (var frame in dicLockedFrame.Values)
            AnimationUtil.Play(frame, "Loop");
    }

    /// <summary>
    /// Empties the stored cycle along with the nodes, whereas RefreshLockFrame keeps the stored
    /// indexes and redraws from them.
    /// </summary>
    public void ClearAllLockedFrame()
    {
        RemoveFrames();
        state.GetTotalBetLockedData()?.lockFrameIndexes.Clear();
    }

    /// <summary>Shows the cycle that is being played in place of another.</summary>
    public void RefreshLockFrame()
    {
        context.HideWheels();
        // AddNewLockedFrame only adds, so without this a frame on cell 5 would stay lit in a cycle
        // that doesn't have it.
        RemoveFrames();
        context.ShowSpinCount();
        AddNewLockedFrame(state.GetTotalBetLockedData()?.lockFrameIndexes);
    }

    public void StartSmallSpinning(int index)
    {
        isSmallWheelSpinning = true;
        UpdateLockedFrameSortingOrder(index, GetFrameLockOrder(index) + OverWinFrame);
        dicPanelSpinController[index].StartSpinning(null, 0);
    }

    /// <summary>Stops the wheels over one reel, from the top down.</summary>
    public void StopReelSmall(int reelIndex)
    {
        var sequence = context.NewSequence();
        for (int row = Rows - 1; row >= 0; row--)
        {
            int index = CellIndex(reelIndex, row);
            // A locked wheel costs no gap either: if only cells 11 and 8 of reel 2 are free, they
            // stop after .2 and .4 seconds.
            if (!context.Wheel(index).ReelViews[0].IsLocked)
                sequence.Wait(RespinStopGap).Do(dicPanelSpinController[index].OnSpinResultReceived);
        }
    }

    public void SetEmptySymbolVisible(int index, bool visible)
    {
        context.Wheel(index).LetRoll(EmptyFace, visible);
        context.Wheel(index).UpdateSymbolSequence(null);
    }

    /// <summary>
    /// Counts no spins: the answer decides, by bringing frames to show.
    /// </summary>
    bool IsTenTimes() => state.lockFrameShowList is { Count: > 0 };

    void OnSpinningLogicEnd() => context.NewSequence().Wait(RespinSettleTime).Do(HandOver);

    void PlaySpecialGame()
    {
        context.ReelEffects().AddNewColLockedFrame(0, forcedAdd: true);
        // Empties the stored cycle but leaves the nodes lit. With spinCount at 0, the next spin
        // counts 0 % 10 + 1 = 1 and so opens a new cycle.
        state.EndCycle();
        // TurnOf turns each reel upside down: cell 3 gets turn 0 and cell 0 gets turn 3, so the
        // top cell stops first.
        var items = state.lockFrameShowList!.OrderBy(item => TurnOf(item.Index)).ToList();
        // The items are copied by now. Clearing the list keeps the same answer from being played
        // again if this step is entered once more.
        state.lockFrameShowList = null;

        var sequence = context.NewSequence().Wait(UntilWheelsStart).Do(() => items.ForEach(StartWheel)).Wait(WheelsRunTime);
        // Three items stop at 3.2, 3.6 and 4 seconds (.3 + 2.5, then .4 each), and the cells are
        // uncovered at 7.5.
        foreach (var item in items)
            sequence.Wait(StopGap).Do(dicPanelSpinController[item.Index].OnSpinResultReceived);
        sequence.Do(context.Brood().Cheer).Wait(AfterLastStop).Do(() =>
        {
            // Wheels with a wild stay in view; the start of the next spin copies their wilds to
            // the reels before it hides them.
            items.FindAll(item => !item.IsWild).ForEach(UncoverCell);
            HandOver();
        });
    }

    void StartWheel(FrameShowItem item)
    {
        var wheel = context.Wheel(item.Index);
        wheel.SetActive(true);
        wheel.SetBorderVisible(false);
        // These wheels stop on a wild or a link ruby, so the empty face must not roll by.
        SetEmptySymbolVisible(item.Index, false);
        StartSmallSpinning(item.Index);
    }

    /// <summary>The symbol under a link ruby takes part in the lines, so it is seen while they blink.</summary>
    void UncoverCell(FrameShowItem item)
    {
        SetLockedFrameVisible(item.Index, true);
        context.Wheel(item.Index).SetActive(false);
        UpdateLockedFrameSortingOrder(item.Index, LinkCellFrameOrder);
    }

    void HandOver()
    {
        // Cleared before the continuation runs, because a step entered from there would otherwise
        // take the waiting branch.
        isSmallWheelSpinning = false;
        handleEndCallback?.Invoke(null);
    }

    void RemoveFrames()
    {
        foreach (var frame in dicLockedFrame.Values)
            frame.Destroy();
        dicLockedFrame.Clear();

        // The next spin would draw the last one's frames again, into a cycle that doesn't have them.
        state.newLockFrameIndexes = null;
    }
}

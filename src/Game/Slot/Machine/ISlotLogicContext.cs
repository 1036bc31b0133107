using System.Text.Json.Nodes;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The running machine, as its handlers, states and views see it.</summary>
public interface ISlotLogicContext
{
    int SubjectId { get; }
    ISlotServiceProvider ServiceProvider { get; }
    ISlotResourceProvider ResourceProvider { get; }
    MachineState MachineState { get; }
    List<PanelView> PanelViews { get; }

    /// <summary>The panel that the spin flow works on.</summary>
    PanelView ActivePanelView { get; set; }
    SpinUiView SpinUiView { get; }
    List<JackpotView> JackpotViews { get; }
    List<AnimationView> AnimationViews { get; }
    SceneBackgroundView? BackgroundView { get; }
    List<Node> UICanvas { get; }
    Node? DialogCanvas { get; }

    /// <summary>The machine stands still behind a dialog.</summary>
    bool ContextPaused { get; }

    /// <summary>The player sees the machine and can press its buttons, and he isn't leaving it. No round begins otherwise.</summary>
    bool IsWithinReach { get; }

    /// <summary>The first view of this kind.</summary>
    T? GetView<T>() where T : SlotView;

    /// <summary>Leaves the running step and goes on with another one.</summary>
    void EnterProcess(ProcessType processType, IProcessArgs? args);

    /// <summary>No further spin of this round is to come.</summary>
    bool IsSubRoundLoopFinish();

    /// <summary>
    /// Calls back after a delay in seconds that doesn't count pauses; with a delay of 0, before this call returns.
    /// </summary>
    Routine DelayCall(float delay, Action callBack);
    void CancelDelayCall(Routine? handle);
    Routine StartCoroutine(IEnumerator<Wait> routine);
    void StopCoroutine(Routine? routine);

    /// <summary>Asks for a spin at the set bet, and calls back when the answer has reached the states and the running step.</summary>
    void GetSpinFromServer(Action? callback = null, JsonObject? extraArgs = null);

    /// <summary>The answer to the room entry, read anew.</summary>
    RoomEnterInfo GetRoomEnterInfo();

    /// <summary>The parent node of the machine's views.</summary>
    Node GetTransform();
    IProcessLogicHandler? GetLogicHandler(LogicHandlerType handlerType);

    /// <summary>Holds back the steps that wait for this presentation.</summary>
    void AddBlocker(ProcessBlockType blockType);
    void ClearAllBlocker();
    bool HasBlockers(List<ProcessBlockType> blockTypes);
    void RemoveBlocker(ProcessBlockType blockType);
    void AddView(SlotView? view);

    /// <summary>Takes a view out of the machine and destroys it.</summary>
    void RemoveView(SlotView? view);
}

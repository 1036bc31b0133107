using System.Text.Json.Nodes;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// The hub of a running machine: it owns the state, the handlers and their steps, the views and the content, and
/// brings the server's answers to them.
/// </summary>
public partial class SlotContext : IProcessContext, ISlotLogicContext, ISlotEventDispatcher
{
    readonly Node transform;
    readonly Node contextTransform;
    readonly List<ProcessBlockType> activeBlockTypes = [];
    readonly WidgetSwitch widgets = new();
    SlotContextInitializer initializer = null!;
    Dictionary<LogicHandlerType, IProcessLogicHandler> logicHandlers = [];
    Dictionary<ProcessType, IProcessLogicHandler?> processLogicBinder = [];
    SequenceProcessController processStructure = null!;
    Process? activeProcess;
    bool destroyed;

    public SlotContext(Node root)
    {
        transform = root;
        contextTransform = root.Need("MachineContext");
    }

    public int SubjectId { get; private set; }
    public ISlotServiceProvider ServiceProvider { get; private set; } = null!;
    public ISlotResourceProvider ResourceProvider { get; private set; } = null!;
    public MachineState MachineState { get; private set; } = null!;

    public bool IsWithinReach => !ContextPaused && !SceneDirector.IsLeaving(SceneType.TYPE_SLOT) && SpinUiView.IsWithinReach;

    /// <summary>The parent node of the machine's views.</summary>
    public Node GetTransform() => contextTransform;

    /// <summary>The root of the whole scene.</summary>
    public Node GetBackgroundTransform() => transform;

    /// <summary>Builds the machine and enters its first step.</summary>
    public void InitializeContext(
        SlotContextInitializer inInitializer, ISlotServiceProvider serviceProvider, ISlotResourceProvider resourceProvider)
    {
        initializer = inInitializer;
        SubjectId = initializer.SubjectId;
        ServiceProvider = serviceProvider;
        ResourceProvider = resourceProvider;

        MachineState = new MachineState(this, initializer.InitializeMachineConfig(resourceProvider));
        initializer.AddBasicMachineState(MachineState);
        initializer.InitializeMachineState(MachineState);

        initializer.PrepareResource(this);
        initializer.InitializeSlotView(this);
        initializer.AdaptSlotContextView(this);
        SetActivePanelView(0);

        logicHandlers = initializer.RegisterLogicHandler(this);
        processStructure = initializer.BuildProcessStructure(this);
        processLogicBinder = initializer.BindingLogicAndProcess(this);
        SlotDialogUtil.Instance.BindingContext(this);
        AudioUtil.Initialization(this);
        processStructure.InitializeProcess();
        processStructure.OnEnter(null);
    }

    /// <summary>One frame of the machine: its views, then the running step.</summary>
    public void Update()
    {
        for (int i = 0; i < slotViews.Count; i++)
            slotViews[i].Update();
        activeProcess?.OnUpdate();
    }

    public void OnDestroy()
    {
        destroyed = true;
        AudioUtil.Instance.OnDestroy();
        SlotDialogUtil.Instance.OnDestroy();
        Launch.Stage.Routines.StopAll(transform);
        foreach (var handler in logicHandlers.Values)
            handler.OnDestroy();
        foreach (var view in slotViews)
            view.OnDestroy();
        ResourceProvider.ReleaseResources();
    }

    public void GetSpinFromServer(Action? callback = null, JsonObject? extraArgs = null) =>
        ServiceProvider.GetSpinResult(SubjectId, MachineState.Bet.TotalBet, spinPanel =>
        {
            // The player may have left while the answer was on its way, or opened a dialog, which delays the answer.
            if (!destroyed)
                StartCoroutine(AfterPause(() => TakeAnswer(spinPanel, callback)));
        }, OnSpinFailed, extraArgs);

    void TakeAnswer(JsonObject? spinPanel, Action? callback)
    {
        try
        {
            OnServerResponseBack(spinPanel);
        }
        catch (Exception exception)
        {
            GameDebugLog.LogError($"The spin's answer can't be played: {exception}");
            OnSpinFailed();
            return;
        }
        callback?.Invoke();
        EventBus.Dispatch(new EventSpinSuccess());
    }

    /// <summary>Brings a result to all states, and only then to the running step.</summary>
    public void OnServerResponseBack(JsonObject? spinPanel)
    {
        var result = initializer.GetSpinResult();
        result.Parse(spinPanel);
        MachineState.UpdateMachineStateOnSpinResultReceived(result);
        DispatcherEvent(SlotEventType.TYPE_SPIN_RESULT_RECEIVED);
    }

    /// <summary>
    /// No step can go on without its answer, and only the server knows whether the bet was taken. A restart restores
    /// the true balance and any running feature.
    /// </summary>
    void OnSpinFailed()
    {
        if (!destroyed)
            SlotMachines.ShowFailure(() => EventBus.Dispatch(new EventRequestGameRestart(true)));
    }

    public RoomEnterInfo GetRoomEnterInfo()
    {
        var info = initializer.GetRoomEnterInfo();
        info.Parse(ServiceProvider.GetRoomEnterInfo());
        return info;
    }

    public Process? GetActiveProcess() => activeProcess;

    public void SetActiveProcess(Process process)
    {
        activeProcess = process;
        bool inFeature = MachineState.Bet.NextSpinNotCostBet;
        widgets.OnStepEntered(process.ProcessType, inFeature);
        if (process.ProcessType == ProcessType.TYPE_WAIT_FOR_SPIN && !inFeature)
            AudioUtil.Instance.EndFeatureMusic();
    }

    public void AdvanceToNext() => processStructure.AdvanceToNext();

    public IProcessLogicHandler? GetLogicHandler(ProcessType processType) => processLogicBinder.GetValueOrDefault(processType);

    public IProcessLogicHandler? GetLogicHandler(LogicHandlerType handlerType) => logicHandlers.GetValueOrDefault(handlerType);

    public void EnterProcess(ProcessType processType, IProcessArgs? args)
    {
        ClearAllBlocker();
        activeProcess?.OnLeave();
        processStructure.EnterProcess(processType, args);
    }

    public bool IsSubRoundLoopFinish() => initializer.IsSubRoundLoopFinish(MachineState);

    public void DispatcherEvent(SlotEventType eventType, params object[] args)
    {
        // What a button does is the step's affair, but auto spin's STOP must work in every step that shows it.
        if (eventType == SlotEventType.TYPE_SPIN_UI_AUTO_SPIN_STOP)
        {
            MachineState.AutoSpin.OnDisableAutoSpin();
            SpinUiView.ShowSpinButton(false);
        }
        activeProcess?.OnEvent(eventType, args);
    }

    public void OnBetChanged()
    {
        // The first step shows the bet before the machine stands, and then sets all up for it.
        if (activeProcess is null or { ProcessType: ProcessType.TYPE_ENTER_ROOM })
            return;
        foreach (var handler in logicHandlers.Values)
            handler.OnBetChanged();
    }

    public void AddBlocker(ProcessBlockType blockType)
    {
        if (!activeBlockTypes.Contains(blockType))
            activeBlockTypes.Add(blockType);
    }

    public void RemoveBlocker(ProcessBlockType blockType)
    {
        if (activeBlockTypes.Remove(blockType))
            activeProcess?.OnProcessBlockRemoved(blockType);
    }

    public void ClearAllBlocker() => activeBlockTypes.Clear();

    public bool HasBlockers(List<ProcessBlockType> blockTypes) => activeBlockTypes.Exists(blockTypes.Contains);
}

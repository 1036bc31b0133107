namespace Hotfix.Slot;

/// <summary>A node of the process tree; on its own it is a leaf around one step.</summary>
public class ProcessController
{
    readonly Process? process;

    protected ProcessController()
    {
    }

    public ProcessController(Process process) => this.process = process;

    public virtual void OnEnter(IProcessArgs? args) => process?.OnEnter(args);

    public virtual void InitializeProcess() => process?.Initialize();

    public virtual ProcessControllerAdvanceResultType AdvanceToNext() =>
        process != null && process.IsConditionType() && process.CheckCondition()
            ? ProcessControllerAdvanceResultType.TYPE_BREAK
            : ProcessControllerAdvanceResultType.TYPE_NEXT;

    public virtual void OnUpdate() => process?.OnUpdate();

    public virtual IProcessArgs? OnLeave() => process?.OnLeave();

    public virtual void OnDestroy() => process?.OnDestroy();

    public virtual bool HasProcess(ProcessType type) => process?.ProcessType == type;

    public virtual void EnterProcess(ProcessType type, IProcessArgs? args)
    {
        if (HasProcess(type))
            OnEnter(args);
    }
}

/// <summary>Runs its children once, in order.</summary>
public class SequenceProcessController : ProcessController
{
    protected readonly List<ProcessController> controllerList = [];

    // Set before a child is entered: the child may advance the tree from inside its entry.
    protected int currentIndex;

    /// <summary>Appends steps and further nodes, and returns itself so that trees read as nested calls.</summary>
    public SequenceProcessController Add(params object?[] controlNodes)
    {
        foreach (var node in controlNodes)
        {
            if (node is ProcessController controller)
                controllerList.Add(controller);
            else if (node is Process process)
                controllerList.Add(new ProcessController(process));
        }
        return this;
    }

    public override void OnEnter(IProcessArgs? args)
    {
        currentIndex = 0;
        controllerList[0].OnEnter(args);
    }

    public override void InitializeProcess()
    {
        foreach (var controller in controllerList)
            controller.InitializeProcess();
    }

    public override ProcessControllerAdvanceResultType AdvanceToNext()
    {
        if (currentIndex >= controllerList.Count)
            return ProcessControllerAdvanceResultType.TYPE_NEXT;
        var current = controllerList[currentIndex];
        if (current.AdvanceToNext() != ProcessControllerAdvanceResultType.TYPE_NEXT)
            return ProcessControllerAdvanceResultType.TYPE_KEEP;
        var args = current.OnLeave();
        currentIndex++;
        if (currentIndex >= controllerList.Count)
            return ProcessControllerAdvanceResultType.TYPE_NEXT;
        controllerList[currentIndex].OnEnter(args);
        return ProcessControllerAdvanceResultType.TYPE_KEEP;
    }

    // A finished sequence still forwards to its last child when its parent leaves it.
    ProcessController Current => controllerList[Math.Min(currentIndex, controllerList.Count - 1)];

    public override void OnUpdate() => Current.OnUpdate();

    public override IProcessArgs? OnLeave() => Current.OnLeave();

    public override void OnDestroy()
    {
        foreach (var controller in controllerList)
            controller.OnDestroy();
    }

    public override bool HasProcess(ProcessType type) => controllerList.Exists(item => item.HasProcess(type));

    public override void EnterProcess(ProcessType type, IProcessArgs? args)
    {
        int index = controllerList.FindIndex(item => item.HasProcess(type));
        if (index < 0)
            return;
        currentIndex = index;
        controllerList[index].EnterProcess(type, args);
    }
}

/// <summary>Runs its children in order, over and over, until a condition step among them breaks the loop.</summary>
public class LoopProcessController : SequenceProcessController
{
    public override ProcessControllerAdvanceResultType AdvanceToNext()
    {
        var current = controllerList[currentIndex];
        switch (current.AdvanceToNext())
        {
            case ProcessControllerAdvanceResultType.TYPE_BREAK:
                return ProcessControllerAdvanceResultType.TYPE_NEXT;
            case ProcessControllerAdvanceResultType.TYPE_KEEP:
                return ProcessControllerAdvanceResultType.TYPE_KEEP;
        }
        var args = current.OnLeave();
        currentIndex = (currentIndex + 1) % controllerList.Count;
        controllerList[currentIndex].OnEnter(args);
        return ProcessControllerAdvanceResultType.TYPE_KEEP;
    }
}

namespace Hotfix;

/// <summary>
/// Shows pop-ups that the player didn't ask for, one after another: each one when the one before has been closed.
/// Fences in between let a chain of events go on only when the player has seen all that came before.
/// </summary>
public sealed class PopupLogic(Client client) : LogicBase(client)
{
    Queue<DialogArgs> delayDialogQueue = [];
    readonly Dictionary<int, DialogPool> dialogPoolMap = [];
    Dictionary<string, List<int>?> eventToPoolsMap = [];

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventShowDialog>(e => ShowNow(e.dialogArgs)));
        listeners.Add(EventBus.Subscribe<EventEnqueueFenceDialog>(e => EnqueueFenceDialog(e.fenceAction)));
        listeners.Add(EventBus.Subscribe<EventEnqueueDialog>(e => EnqueueDialog(e.dialogArgs)));
        listeners.Add(EventBus.Subscribe<EventLastDialogClose>(_ => DequeueDialog()));
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnEnterLobbyScene, HandlerPriorityWhenEnterLobby.PopupLogic));
        listeners.Add(EventBus.Subscribe<EventTriggerDialogPopup>(e => Trigger(e.triggerType, e.handleEndCallback)));
        listeners.Add(EventBus.Subscribe<EventOnGetServerConfig>(OnGetServerConfig));
        listeners.Add(EventBus.Subscribe<EventSwitchSceneBegin>(_ => DropPools()));
    }

    /// <summary>What a pool offers belongs to its moment, which ends with the scene. All else is still shown.</summary>
    void DropPools() => delayDialogQueue = new(delayDialogQueue.Where(queued => queued.id != DialogId.DIALOG_POOL));

    /// <summary>Queues a request; a second one for the same dialog is dropped unless several may be open.</summary>
    public void EnqueueDialog(DialogArgs dialogArgs)
    {
        if (dialogArgs.id == DialogId.DIALOG_POOL
            || (FindInfo(dialogArgs) is { } info && (info.allowMultiInstance || !IsExpected(info.type))))
            delayDialogQueue.Enqueue(dialogArgs);
    }

    bool IsExpected(Type dialog) =>
        DialogManager.HasDialog(dialog) || delayDialogQueue.Any(queued => queued.dialogInfo?.type == dialog);

    /// <summary>Queues an action, and lets the queue go on.</summary>
    public void EnqueueFenceDialog(Action? fenceAction)
    {
        delayDialogQueue.Enqueue(new DialogArgs(DialogId.FENCE, null, fenceAction));
        DequeueDialog();
    }

    /// <summary>Goes through the queue until a dialog opens.</summary>
    public void DequeueDialog()
    {
        while (DialogPopExecutor.CanPopNextDialog && delayDialogQueue.TryDequeue(out var dialogArgs))
        {
            if (dialogArgs.id == DialogId.FENCE)
                dialogArgs.dialogCloseAction?.Invoke();
            else if (Resolve(dialogArgs) is { } request && ShowDialog(request))
                return;
        }
    }

    public bool ShowDialog(DialogArgs dialogArgs) => DialogPopExecutor.PopupDialog(dialogArgs);

    void ShowNow(DialogArgs dialogArgs)
    {
        if (FindInfo(dialogArgs) != null)
            ShowDialog(dialogArgs);
    }

    /// <summary>A request for a dialog that doesn't exist counts as seen.</summary>
    static DialogInfo? FindInfo(DialogArgs dialogArgs)
    {
        dialogArgs.dialogInfo ??= DialogInfoFactory.GetInfo(dialogArgs.id);
        if (dialogArgs.dialogInfo == null)
        {
            GameDebugLog.LogWarning($"There is no dialog {dialogArgs.id}.");
            dialogArgs.dialogCloseAction?.Invoke();
        }
        return dialogArgs.dialogInfo;
    }

    /// <summary>Queues one dialog from each pool of a trigger, then the action.</summary>
    void Trigger(string triggerType, Action? handleEndCallback)
    {
        if (eventToPoolsMap.GetValueOrDefault(triggerType) is { } pools)
        {
            foreach (int pool in pools)
                EnqueueDialog(new DialogArgs(DialogId.DIALOG_POOL) { poolId = pool, source = triggerType });
        }
        EnqueueFenceDialog(handleEndCallback);
    }

    /// <summary>The entry itself, or what its pool has drawn; null when that has nothing for this player.</summary>
    DialogArgs? Resolve(DialogArgs entry)
    {
        if (entry.id != DialogId.DIALOG_POOL)
            return entry;
        int id = dialogPoolMap.GetValueOrDefault(entry.poolId)?.GetDialog(entry) ?? DialogId.EMPTY;
        return id == DialogId.EMPTY
            ? null
            : new DialogArgs(id) { source = entry.source, dialogInfo = DialogInfoFactory.GetInfo(id) };
    }

    void OnEnterLobbyScene(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler)
    {
        if (e.fromSceneType == SceneType.TYPE_LOGIN)
            Trigger(PopUpTriggerType.TRIGGER_ENTER_LOBBY, next);
        else
            next();
    }

    void OnGetServerConfig(EventOnGetServerConfig e)
    {
        if (e.protocol?.resolveData?.dialogConfig is not { } config)
            return;
        eventToPoolsMap = config.triggers ?? [];
        foreach (var pool in config.pools ?? [])
            dialogPoolMap[pool.id] = new DialogPool(pool);
    }
}

using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// A node with its behaviour: wrapped around one that exists, or loaded from a template. It owns the node, the
/// template's load, its child views, update hooks, delayed calls and event listeners; all of them end with it.
/// </summary>
public class UIView : IView, IUpdateable
{
    List<UIView>? childViews;
    List<EventBus.Listener>? listeners;
    AssetLoadingTask? resourceTask;
    Action? onDestroyAction;

    public UIView() { }

    public UIView(string address) => this.address = address;

    /// <summary>
    /// Binds at once: the hooks of the derived class run before its constructor's body, after its fields have their
    /// initial values.
    /// </summary>
    public UIView(Node node) => Bind(node, null);

    /// <summary>The bound node; none before the view was loaded and after its teardown.</summary>
    public Node? gameObject { get; private set; }

    /// <summary>The bound node, for code that runs only while there is one.</summary>
    public Node transform => gameObject ?? throw new InvalidOperationException($"{GetType().Name} has no node.");

    /// <summary>Where the view was loaded to; none for a view around an existing node.</summary>
    public Node? parent { get; private set; }

    public UIView? parentView { get; private set; }

    /// <summary>The argument given to <see cref="Load"/>.</summary>
    public object? data { get; private set; }

    public string address { get; } = "";
    public bool updateEnabled { get; private set; }
    public bool isLoaded => gameObject != null;
    public bool isVisible => gameObject is { Active: true };

    /// <summary>Torn down, whether it was ever loaded or not.</summary>
    public bool isDestroyed { get; private set; }

    /// <summary>Interface views lie on a canvas; the machines' stage does not.</summary>
    public virtual bool IsCanvasView() => true;

    /// <summary>Finds the children and wires the buttons.</summary>
    public virtual void BindingViewVariable() { }

    /// <summary>Fills the widgets from <see cref="data"/> and starts the view's own work.</summary>
    public virtual void OnViewReady() { }

    /// <summary>The tick asked for with <see cref="EnableUpdate"/>.</summary>
    public virtual void Update() { }

    public virtual void OnEnable()
    {
        for (int i = 0; i < childViews?.Count; i++)
            childViews[i].OnEnable();
    }

    public virtual void OnDisable() { }

    /// <summary>The template can't be shown. The view is torn down after this.</summary>
    protected virtual void OnLoadFailed() { }

    /// <summary>The node at a path below the view; a wrong name throws and says where.</summary>
    protected Node Get(string path) => transform.Need(path);

    /// <summary>The component at a path below the view; a wrong name throws and says where.</summary>
    protected T Get<T>(string path) where T : class => transform.Need<T>(path);

    /// <summary>Shows or hides the node at a path, where the template has one.</summary>
    protected void SetActive(string path, bool active)
    {
        if (transform.Find(path) is { } node)
            node.Active = active;
    }

    /// <summary>Lets the button at a path do this when it is clicked.</summary>
    protected Button BindClick(string path, Action action)
    {
        var button = Get<Button>(path);
        button.Clicked = action;
        return button;
    }

    /// <summary>The same with the usual sound, and a note for the statistics under this name.</summary>
    protected Button BindClick(string path, string uiName, Action action, StepId stepId = StepId.ID_INVALID) =>
        BindClick(path, () =>
        {
            Log.LogUiClickEvent(uiName, null, stepId);
            action();
            SoundManager.PlaySlotClickSound();
        });

    /// <summary>
    /// Loads the template below a node. Then <paramref name="callback"/> runs, or <paramref name="failed"/> when
    /// there is nothing to show; neither does when the view is destroyed meanwhile. A size of zero is the template's own.
    /// </summary>
    public void Load(Node parent, Vector3 position = default, object? data = null, Action? callback = null,
        Vector2 size = default, Action? failed = null)
    {
        this.data = data;
        this.parent = parent;
        isDestroyed = false;
        resourceTask = Client.Assets.LoadAsset(address,
            task =>
            {
                if (!OnLoadComplete(task, position, size))
                    Fail(failed);
                else if (!isDestroyed)
                    callback?.Invoke();
            },
            _ => Fail(failed));
    }

    bool OnLoadComplete(AssetLoadingTask task, Vector3 position, Vector2 size)
    {
        if (parent is not { Gone: false } || task.InstantiateAsset() is not { } node)
            return false;
        var scale = node.Scale;
        node.SetParent(parent);
        if (node.Layout is { } layout)
        {
            node.Position = position;
            layout.Anchored = new Vector2(position.X, position.Y);
            if (size != Vector2.Zero)
                layout.SizeDelta = size;
        }
        node.Scale = scale;
        try
        {
            Bind(node, parent);
            return true;
        }
        catch (Exception exception)
        {
            // A template that lacks a node the view needs counts as a failed load.
            Launch.Stage.Log.Error(exception);
            return false;
        }
    }

    void Fail(Action? failed)
    {
        OnLoadFailed();
        Destroy();
        failed?.Invoke();
    }

    void Bind(Node node, Node? parent)
    {
        gameObject = node;
        this.parent = parent;
        BindingViewVariable();
        OnViewReady();
    }

    /// <summary>Makes, loads and shows a view.</summary>
    public static T CreateView<T>(string address, Node parent, object? data = null, Action<T>? callback = null)
        where T : UIView
    {
        var view = Create<T>(address);
        view.Load(parent, data: data, callback: () =>
        {
            view.Show();
            callback?.Invoke(view);
        });
        return view;
    }

    /// <summary>A view of a type that is known by its address constructor.</summary>
    internal static T Create<T>(string address) where T : UIView => (T)Activator.CreateInstance(typeof(T), address)!;

    /// <summary>Takes a view in, which ends with this one.</summary>
    public T AddChildView<T>(T view) where T : UIView
    {
        (childViews ??= []).Add(view);
        view.SetParentView(this);
        return view;
    }

    /// <summary>Wraps a node in a child view; null when T has no constructor that takes a node.</summary>
    public T? AddChildView<T>(Node node) where T : UIView =>
        typeof(T).GetConstructor([typeof(Node)])?.Invoke([node]) is T view ? AddChildView(view) : null;

    /// <summary>Loads and shows a child view. It is a child at once, so that its load ends with this view.</summary>
    public void AddChildView<T>(string address, Action<T>? callback = null) where T : UIView =>
        AddChildView(CreateView(address, transform, callback: callback));

    public void SetParentView(UIView? view) => parentView = view;

    public virtual void Show()
    {
        if (gameObject is not { Active: false } node)
            return;
        node.Active = true;
        OnEnable();
    }

    public virtual void Hide(bool destroy = false)
    {
        if (gameObject is not { } node)
            return;
        if (destroy)
        {
            Destroy();
            return;
        }
        node.Active = false;
        OnDisable();
    }

    /// <summary>Ticks in every frame (0), every second (1) or every half second (2).</summary>
    public void EnableUpdate(int frequency = 0)
    {
        if (updateEnabled)
            return;
        switch (frequency)
        {
            case 0: Client.HookUpdate(this); break;
            case 1: Client.HookSecondUpdate(this); break;
            case 2: Client.HookHalfSecondUpdate(this); break;
        }
        updateEnabled = true;
    }

    public void DisableUpdate()
    {
        if (!updateEnabled)
            return;
        Client.UnhookUpdate(this);
        updateEnabled = false;
    }

    /// <summary>Calls after so many seconds, unless the view is hidden or destroyed before.</summary>
    public Routine? DelayCall(float delay, Action callback) =>
        gameObject is { } node ? Launch.Stage.Routines.Delay(node, delay, callback) : null;

    public void CancelDelayCall(Routine? handle) => handle?.Stop();

    public Routine? StartRoutine(IEnumerator<Wait> routine) =>
        gameObject is { } node ? Launch.Stage.Routines.Start(node, routine) : null;

    /// <summary>Listens until the view is destroyed; false when the handler listens already.</summary>
    public bool SubscribeEvent<T>(Action<T> handleAction) where T : struct, IEvent =>
        Keep(EventBus.Subscribe(handleAction));

    /// <summary>Takes a place in the event's chain until the view is destroyed.</summary>
    public bool SubscribeEvent<T>(ChainHandler<T> handleAction, int priority) where T : struct, IEvent =>
        Keep(EventBus.Subscribe(handleAction, priority));

    /// <summary>Ends one subscription, plain or in a chain; false when the handler has none.</summary>
    public bool UnsubscribeEvent(Delegate handleAction)
    {
        if (listeners?.Find(listener => listener.eventHandler.Equals(handleAction)) is not { } found)
            return false;
        EventBus.UnSubscribe(found);
        return listeners.Remove(found);
    }

    public void CleanAllSubscribeEvents()
    {
        if (listeners == null)
            return;
        foreach (var listener in listeners)
            EventBus.UnSubscribe(listener);
        listeners.Clear();
    }

    bool Keep(EventBus.Listener? listener)
    {
        if (listener == null)
            return false;
        (listeners ??= []).Add(listener);
        return true;
    }

    /// <summary>Ends the child views, then this one. Twice is harmless.</summary>
    public virtual void Destroy()
    {
        if (isDestroyed)
            return;
        isDestroyed = true;
        foreach (var child in childViews?.ToArray() ?? [])
            child.Destroy();
        OnDisable();
        OnDestroy();
    }

    public virtual void OnDestroy()
    {
        DisableUpdate();
        if (gameObject is { } node)
            Launch.Stage.Routines.StopAll(node);
        if (gameObject != null && !GoesWithParent)
            Vanish(gameObject, Release);
        else
            Release();
        CleanAllSubscribeEvents();
        gameObject = parent = null;
        parentView?.childViews?.Remove(this);
        parentView = null;
        onDestroyAction?.Invoke();
    }

    /// <summary>A piece of the parent's own template stays in it for as long as that is seen.</summary>
    bool GoesWithParent =>
        resourceTask == null && parentView is { isDestroyed: true, gameObject: { } whole } && transform.IsBelow(whole);

    /// <summary>Takes the node off the stage, and calls back when nothing of the template is seen any more.</summary>
    protected virtual void Vanish(Node node, Action vanished)
    {
        node.Destroy();
        vanished();
    }

    void Release() => resourceTask?.Release();

    public void SetOnDestroyCallback(Action? action) => onDestroyAction = action;
}

/*
 * Turns the engine's life cycle and frame callbacks into delegates, so that code which isn't a
 * component can follow a node. One component covers start, show, hide and destruction, and three
 * more cover one frame phase each, so a node carries just the phases it needs. Each slot keeps one
 * action; binding replaces it, and null silences it.
 */
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports the start and end of its node's life, and when it is shown and hidden.</summary>
public sealed class MonoBasicEventProxy : Component
{
    Action? startEventCallback;
    Action? onEnableEventCallback;
    Action? onDisableEventCallback;
    Action? destroyEventCallback;

    public void BindStartEvent(Action? action) => startEventCallback = action;
    public void BindEnableEvent(Action? action) => onEnableEventCallback = action;
    public void BindDisableEvent(Action? action) => onDisableEventCallback = action;
    public void BindDestroyEvent(Action? action) => destroyEventCallback = action;

    /// <summary>
    /// Binding only stores an action, so one that is bound after this call has been made isn't run
    /// for it.
    /// </summary>
    protected override void OnStart() => startEventCallback?.Invoke();
    protected override void OnEnabled() => onEnableEventCallback?.Invoke();
    protected override void OnDisabled() => onDisableEventCallback?.Invoke();
    protected override void OnDestroyed() => destroyEventCallback?.Invoke();
}

public sealed class MonoUpdateProxy : Component, IUpdate
{
    Action? updateAction;

    /// <summary>
    /// The action is looked up at each Update, so a new binding counts from the next call on.
    /// </summary>
    public void BindingAction(Action? action) => updateAction = action;

    void IUpdate.Update() => updateAction?.Invoke();
}

public sealed class MonoLateUpdateProxy : Component, ILateUpdate
{
    Action? lateUpdateAction;

    public void BindingAction(Action? action) => lateUpdateAction = action;

    void ILateUpdate.LateUpdate() => lateUpdateAction?.Invoke();
}

public sealed class MonoFixedUpdateProxy : Component, IFixedUpdate
{
    Action? fixedUpdateAction;

    /// <summary>
    /// Replaces the action for later fixed steps; steps that have passed aren't made up for.
    /// </summary>
    public void BindingAction(Action? action) => fixedUpdateAction = action;

    void IFixedUpdate.FixedUpdate() => fixedUpdateAction?.Invoke();
}

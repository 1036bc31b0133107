using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports the start and end of its node's life, and when it is shown and hidden.</summary>
public sealed class MonoBasicEventProxy : Component
{
    public Action? startEventCallback { get; set; }
    public Action? onEnableEventCallback { get; set; }
    public Action? onDisableEventCallback { get; set; }
    public Action? destroyEventCallback { get; set; }

    protected override void OnStart() => startEventCallback?.Invoke();
    protected override void OnEnabled() => onEnableEventCallback?.Invoke();
    protected override void OnDisabled() => onDisableEventCallback?.Invoke();
    protected override void OnDestroyed() => destroyEventCallback?.Invoke();
}

public sealed class MonoUpdateProxy : Component, IUpdate
{
    public Action? updateAction { get; set; }

    void IUpdate.Update() => updateAction?.Invoke();
}

public sealed class MonoLateUpdateProxy : Component, ILateUpdate
{
    public Action? lateUpdateAction { get; set; }

    void ILateUpdate.LateUpdate() => lateUpdateAction?.Invoke();
}

public sealed class MonoFixedUpdateProxy : Component, IFixedUpdate
{
    public Action? fixedUpdateAction { get; set; }

    void IFixedUpdate.FixedUpdate() => fixedUpdateAction?.Invoke();
}

using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Tells when its node stops being the selected one, because the player has pressed elsewhere.</summary>
public sealed class SelectEventCustomHandler : Component, ISelectable
{
    public Action? onDeselectedAction { get; set; }

    void ISelectable.Deselected() => onDeselectedAction?.Invoke();
}

using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports when its node becomes the selected one, while it is, and when the player presses elsewhere.</summary>
public sealed class SelectEventCustomHandler : Component, ISelectable, IUpdate
{
    public Action? onSelectAction { get; set; }
    public Action? onDeselectedAction { get; set; }
    public Action? onUpdateSelectedAction { get; set; }

    /// <summary>Escape was pressed while the node is selected.</summary>
    public Action? onCancelAction { get; set; }

    public void ResetBindingAction() => onSelectAction = onDeselectedAction = onUpdateSelectedAction = onCancelAction = null;

    void ISelectable.Selected() => onSelectAction?.Invoke();
    void ISelectable.Deselected() => onDeselectedAction?.Invoke();

    void IUpdate.Update()
    {
        if (Stage.Pointer.Selected != Node)
            return;
        if (Stage.Keys.Pressed("Escape"))
            onCancelAction?.Invoke();
        onUpdateSelectedAction?.Invoke();
    }
}

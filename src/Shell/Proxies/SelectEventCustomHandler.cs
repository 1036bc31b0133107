using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports when its node becomes the selected one, while it is, and when the player presses elsewhere.</summary>
public sealed class SelectEventCustomHandler : Component, ISelectable, IUpdate
{
    Action? onSelectAction;
    Action? onDeselectedAction;
    Action? onUpdateSelectedAction;
    Action? onCancelAction;

    public void BindingSelectAction(Action? action) => onSelectAction = action;
    public void BindingDeselectedAction(Action? action) => onDeselectedAction = action;
    public void BindingUpdateSelectedAction(Action? action) => onUpdateSelectedAction = action;

    /// <summary>Escape was pressed while the node is selected.</summary>
    public void BindingCancelAction(Action? action) => onCancelAction = action;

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

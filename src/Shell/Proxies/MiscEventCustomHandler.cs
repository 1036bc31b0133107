/*
 * Polls the keys in each update and reports a direction or a submit, but only while the stage's
 * selected node is this one. Both reports can come in the same frame, the move first.
 */
using System.Numerics;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports the arrow keys and Return while its node is the selected one.</summary>
public sealed class MiscEventCustomHandler : Component, ISelectable, IUpdate
{
    Action<Vector2>? onMoveAction;
    Action? onSubmitAction;

    public void BindingMoveAction(Action<Vector2>? action) => onMoveAction = action;
    public void BindSubmitAction(Action? action) => onSubmitAction = action;

    public void ResetBindingAction() => (onMoveAction, onSubmitAction) = (null, null);

    void IUpdate.Update()
    {
        if (Stage.Pointer.Selected != Node)
            return;
        var keys = Stage.Keys;
        var direction = new Vector2(Axis(keys, "Left", "Right"), Axis(keys, "Down", "Up"));
        // Opposite keys cancel out, so Left with Right gives zero and no report.
        if (direction != Vector2.Zero)
            onMoveAction?.Invoke(direction);
        if (keys.Pressed("Return"))
            onSubmitAction?.Invoke();
    }

    /// <summary>
    /// Gives -1, 0 or 1. Right and Up together make the direction (1, 1), which isn't scaled to
    /// length one.
    /// </summary>
    static int Axis(Keys keys, string less, string more) => (keys.Struck(more) ? 1 : 0) - (keys.Struck(less) ? 1 : 0);
}

using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Gives the button of its node a long press, which takes the place of that press' click.</summary>
public sealed class HoldClickButton : Component, IPointerDown, IPointerUp, IPointerExit, IUpdate
{
    // Of the pointer or of a key.
    PointerNotice? press;
    double pointerDownTimer;

    /// <summary>Seconds until a press is a long one.</summary>
    public double RequiredHoldTime { get; set; } = 1;

    public Action? onLongClick { get; set; }

    void IPointerDown.PointerDown(PointerNotice notice)
    {
        press = Node.Get<Button>() is { Interactable: true } ? notice : null;
        pointerDownTimer = Stage.Clock.Time;
    }

    void IPointerUp.PointerUp(PointerNotice notice) => press = null;

    void IPointerExit.PointerExit(PointerNotice notice)
    {
        // A key holds the button wherever the pointer goes.
        if (notice == press)
            press = null;
    }

    void IUpdate.Update()
    {
        if (press == null || Stage.Clock.Time - pointerDownTimer < RequiredHoldTime
            || Node.Get<Button>() is not { Interactable: true } button)
            return;
        press = null;
        button.ClearPress();
        onLongClick?.Invoke();
    }

    protected override void OnDisabled() => press = null;
}

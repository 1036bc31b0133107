using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Gives the button of its node a long press, which takes the place of that press' click.</summary>
public sealed class HoldClickButton : Component, IPointerDown, IPointerUp, IUpdate
{
    bool pointerDown;
    double pointerDownTimer;

    /// <summary>Seconds until a press is a long one.</summary>
    public double RequiredHoldTime { get; set; } = 1;

    public Action? onLongClick { get; set; }

    void IPointerDown.PointerDown(PointerNotice notice)
    {
        pointerDown = Node.Get<Button>() is { Interactable: true };
        pointerDownTimer = Stage.Clock.Time;
    }

    void IPointerUp.PointerUp(PointerNotice notice) => pointerDown = false;

    void IUpdate.Update()
    {
        if (!pointerDown || Stage.Clock.Time - pointerDownTimer < RequiredHoldTime
            || Node.Get<Button>() is not { Interactable: true } button)
            return;
        pointerDown = false;
        button.ClearPress();
        onLongClick?.Invoke();
    }

    protected override void OnDisabled() => pointerDown = false;
}

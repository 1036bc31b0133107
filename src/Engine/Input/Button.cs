using System.Numerics;

namespace Parlune.Engine;

/// <summary>A node to press. It shows its four looks on the node's own picture, and lights up under the pointer.</summary>
public sealed class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, ISelectable
{
    const float PressedScale = .94f;
    const float PressTime = .06f;
    const float ReleaseTime = .12f;
    const float HoverBrightness = .08f;
    const float HoverTime = .1f;

    bool interactable = true;
    bool shrinks = true;
    Sprite? highlighted;
    Sprite? pressed;
    Sprite? selected;
    Sprite? disabled;
    Sprite? normal;
    Sprite? shown;
    Picture? picture;
    bool over;
    bool down;
    bool chosen;
    bool givenUp;
    Vector3 fullScale;

    // There from the press until the button is as large as before.
    Tween? scaling;

    Tween? lighting;
    List<Visual> lit = [];
    float brightness;
    bool lightsUp;

    /// <summary>What a click does: add with +=, replace with =, clear with null.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Takes clicks. A button that does not still covers what lies behind it.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Show();
        }
    }

    /// <summary>Gets a little smaller while it is pressed.</summary>
    public bool Shrinks { get => shrinks; set => shrinks = value; }

    public Sprite? Highlighted { get => highlighted; set => Look(ref highlighted, value); }
    public Sprite? Pressed { get => pressed; set => Look(ref pressed, value); }
    public Sprite? Selected { get => selected; set => Look(ref selected, value); }
    public Sprite? Disabled { get => disabled; set => Look(ref disabled, value); }

    /// <summary>Ends the press before the button is released: it looks free again, and no click follows.</summary>
    public void ClearPress()
    {
        givenUp = true;
        EndPress();
    }

    void EndPress()
    {
        if (!down)
            return;
        down = false;
        if (scaling != null)
            ScaleTo(fullScale, ReleaseTime, Curves.OutBack).OnEnd(() => scaling = null);
        Show();
    }

    protected override void OnCreated() => picture = Node.Get<Picture>();

    protected override void OnEnabled() => Show();

    protected override void OnDisabled()
    {
        over = chosen = down = lightsUp = false;
        lighting?.Stop();
        SetBrightness(0);
        if (scaling == null)
            return;
        scaling.Stop();
        scaling = null;
        Node.Scale = fullScale;
    }

    void IPointerDown.PointerDown(PointerNotice notice)
    {
        givenUp = false;
        if (!interactable)
            return;
        down = true;
        if (shrinks)
        {
            if (scaling == null)
                fullScale = Node.Scale;
            ScaleTo(fullScale * PressedScale, PressTime, Curves.Default);
        }
        Show();
    }

    void IPointerUp.PointerUp(PointerNotice notice) => EndPress();

    void IPointerClick.PointerClick(PointerNotice notice)
    {
        if (interactable && !givenUp)
            Clicked?.Invoke();
    }

    void IPointerEnter.PointerEnter(PointerNotice notice)
    {
        over = true;
        Show();
    }

    void IPointerExit.PointerExit(PointerNotice notice)
    {
        over = false;
        Show();
    }

    void ISelectable.Selected()
    {
        chosen = true;
        Show();
    }

    void ISelectable.Deselected()
    {
        chosen = false;
        Show();
    }

    // Without a target, so that the game can stop the node's tweens and leaves this one alone.
    Tween ScaleTo(Vector3 scale, float duration, Curve curve)
    {
        scaling?.Stop();
        return scaling = Stage.Tweens.Play(null, Node, duration, () =>
        {
            var from = Node.Scale;
            return part => Node.Scale = Vector3.Lerp(from, scale, part);
        }).Along(curve);
    }

    void Look(ref Sprite? look, Sprite? value)
    {
        look = value;
        Show();
    }

    /// <summary>Brightens all that the button shows, or lets it go back.</summary>
    void LightUp(bool on)
    {
        if (lightsUp == on)
            return;
        lightsUp = on;
        float from = brightness;
        if (on)
        {
            SetBrightness(0);
            lit = Node.GetAllBelow<Visual>(hidden: true);
            SetBrightness(from);
        }
        FadeBrightness(from, on ? HoverBrightness : 0);
    }

    // A method of its own, as the closure is made where its method begins.
    void FadeBrightness(float from, float to)
    {
        lighting?.Stop();
        lighting = Stage.Tweens.Play(null, Node, HoverTime, () => part => SetBrightness(float.Lerp(from, to, part)));
    }

    void SetBrightness(float value)
    {
        brightness = value;
        foreach (var visual in lit)
            visual.Highlight = value;
    }

    void Show()
    {
        LightUp(over && interactable);
        if (picture == null)
            return;
        // A sprite set by other code becomes the normal look.
        if (picture.Sprite != shown)
            normal = picture.Sprite;
        var look = !interactable ? disabled : down ? pressed : over ? highlighted : chosen ? selected : null;
        picture.Sprite = shown = look ?? normal;
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref interactable);
        transfer.Value(ref shrinks);
        transfer.Shared(ref highlighted);
        transfer.Shared(ref pressed);
        transfer.Shared(ref selected);
        transfer.Shared(ref disabled);
    }
}

using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>How a part of a picture is shown: from the left, or clockwise from the top.</summary>
public enum FillKind { None, Horizontal, Ring }

/// <summary>
/// A sprite. With a layout it fills the node's rectangle, borders kept; without, it has its own size, 100 pixels a unit.
/// Without a sprite it is a plain coloured rectangle.
/// </summary>
public sealed class Picture : Visual
{
    Sprite? sprite;
    FillKind filling;
    float fill = 1;
    float borderScale = 1;
    bool additive;
    Shine? shine;

    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }

    public FillKind Filling { get => filling; set => Change(ref filling, value); }

    /// <summary>The visible part of a filled picture, 0 to 1.</summary>
    public float Fill { get => fill; set => Change(ref fill, Math.Clamp(value, 0, 1)); }

    /// <summary>Size of the stretched picture's borders, as part of their own.</summary>
    public float BorderScale { get => borderScale; set => Change(ref borderScale, value); }

    /// <summary>Adds its light to what lies behind, for glows and sparks.</summary>
    public bool Additive { get => additive; set => Change(ref additive, value); }

    public Shine? Shine { get => shine; set => Change(ref shine, value); }

    public void SetNativeSize()
    {
        if (sprite != null && Node.Layout is { } layout)
            layout.Size = sprite.Size;
    }

    public override SKRect Bounds
    {
        get
        {
            if (Node.Layout is { } layout)
                return layout.Bounds;
            var size = (sprite?.Size ?? new Vector2(Screen.PixelsPerUnit)) * Unit;
            var pivot = sprite?.Pivot ?? new Vector2(.5f);
            return SKRect.Create(-size.X * pivot.X, -size.Y * (1 - pivot.Y), size.X, size.Y);
        }
    }

    internal override void Draw(Brush brush)
    {
        var place = Bounds.Down();
        bool released = sprite is { Image: null };
        if (released || place.Width <= 0 || place.Height <= 0 || (filling != FillKind.None && fill <= 0))
            return;
        if (additive)
            brush.Mode = SKBlendMode.Plus;
        var shine = this.shine is { IsSeen: true } ? this.shine : null;
        if (shine == null && filling != FillKind.Ring)
        {
            Show(brush, place);
            return;
        }
        if (shine != null && sprite != null && filling == FillKind.None && brush.TryShining(sprite, place, Borders, shine.Over(place)))
            return;
        int before = brush.Save();
        if (filling == FillKind.Ring)
            brush.ClipRing(place, fill);
        if (shine != null)
        {
            // The shine is not tinted with the picture.
            var tint = brush.Color;
            brush.Color = new SKColorF(1, 1, 1, tint.Alpha);
            brush.BeginLayer(place);
            brush.Color = tint.WithAlpha(1);
        }
        // Drawing on whole pixels leaves the picture's space.
        var space = brush.Place;
        Show(brush, place);
        brush.Place = space;
        shine?.Draw(brush, place);
        brush.Restore(before);
    }

    void Show(Brush brush, SKRect place)
    {
        if (filling == FillKind.Horizontal && fill < 1)
        {
            ShowBegun(brush, place);
            return;
        }
        if (sprite == null)
            brush.Rectangle(place);
        else
            brush.Sprite(sprite, place, Borders);
    }

    float Borders => sprite!.Border.IsEmpty || Node.Layout == null ? 0 : borderScale;

    /// <summary>A partly filled bar. With borders it keeps its round ends; while it is too short for them it is cut.</summary>
    void ShowBegun(Brush brush, SKRect place)
    {
        var shown = place with { Right = place.Left + place.Width * fill };
        if (sprite == null)
        {
            brush.Rectangle(shown);
            return;
        }
        float ends = (sprite.Border.Left + sprite.Border.Right) * Borders;
        int before = brush.Save();
        brush.Canvas.ClipRect(shown);
        brush.Sprite(sprite, ends == 0 ? place : place with { Right = Math.Max(shown.Right, place.Left + ends) }, Borders);
        brush.Restore(before);
    }

    internal override bool Keeps(bool lowest) => lowest || !additive;

    internal override int Version => HashCode.Combine(base.Version, shine is { IsSeen: true } ? shine.Version : 0);

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref sprite);
        transfer.Value(ref filling);
        transfer.Value(ref fill);
        transfer.Value(ref borderScale);
        transfer.Value(ref additive);
        bool shines = shine != null;
        transfer.Value(ref shines);
        if (shines)
            (shine ??= new Shine()).Transfer(transfer);
        if (!transfer.Writing)
            Changed();
    }
}

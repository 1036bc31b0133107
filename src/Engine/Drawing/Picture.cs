using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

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

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            sprite = value;
            Changed();
        }
    }

    public FillKind Filling
    {
        get => filling;
        set
        {
            filling = value;
            Changed();
        }
    }

    /// <summary>The visible part of a filled picture, 0 to 1.</summary>
    public float Fill
    {
        get => fill;
        set
        {
            fill = Math.Clamp(value, 0, 1);
            Changed();
        }
    }

    /// <summary>Size of the stretched picture's borders, as part of their own.</summary>
    public float BorderScale
    {
        get => borderScale;
        set
        {
            borderScale = value;
            Changed();
        }
    }

    /// <summary>Adds its light to what lies behind, for glows and sparks.</summary>
    public bool Additive
    {
        get => additive;
        set
        {
            additive = value;
            Changed();
        }
    }

    public Shine? Shine
    {
        get => shine;
        set
        {
            shine = value;
            Changed();
        }
    }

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
                return new SKRect(layout.Min.X, layout.Min.Y, layout.Max.X, layout.Max.Y);
            var size = (sprite?.Size ?? new Vector2(100)) / 100;
            var pivot = sprite?.Pivot ?? new Vector2(.5f);
            return SKRect.Create(-size.X * pivot.X, -size.Y * (1 - pivot.Y), size.X, size.Y);
        }
    }

    internal override void Draw(Brush brush)
    {
        var place = Bounds.Down();
        if (place.Width <= 0 || place.Height <= 0 || (filling != FillKind.None && fill <= 0))
            return;
        if (additive)
            brush.Mode = SKBlendMode.Plus;
        if (shine == null && filling != FillKind.Ring)
        {
            Show(brush, place);
            return;
        }
        int before = brush.Save();
        if (filling == FillKind.Ring)
            brush.ClipRing(place, fill);
        if (shine != null)
        {
            // The light keeps its own colour.
            var tint = brush.Color;
            brush.Color = new SKColorF(1, 1, 1, tint.Alpha);
            brush.BeginLayer(place);
            brush.Color = tint.WithAlpha(1);
        }
        Show(brush, place);
        shine?.Draw(brush, place);
        brush.Restore(before);
    }

    void Show(Brush brush, SKRect place)
    {
        var shown = place;
        if (filling == FillKind.Horizontal)
            shown.Right = shown.Left + shown.Width * fill;
        if (sprite?.Image is not { } image)
            brush.Rectangle(shown);
        else if (!sprite.Border.IsEmpty && Node.Layout != null)
            ShowStretched(brush, sprite, shown);
        else if (filling == FillKind.Horizontal)
            brush.Image(image, sprite.Source with { Right = sprite.Source.Left + sprite.Source.Width * fill }, shown);
        else
            brush.Image(image, sprite.Source, place);
    }

    // A short bar keeps its round ends as long as they have room; then it goes behind its beginning.
    void ShowStretched(Brush brush, Sprite sprite, SKRect shown)
    {
        float ends = (sprite.Border.Left + sprite.Border.Right) * borderScale;
        if (filling != FillKind.Horizontal || shown.Width >= ends)
        {
            brush.Stretch(sprite, shown, borderScale);
            return;
        }
        int before = brush.Save();
        brush.Canvas.ClipRect(shown);
        brush.Stretch(sprite, shown with { Right = shown.Left + ends }, borderScale);
        brush.Restore(before);
    }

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
        Changed();
    }
}

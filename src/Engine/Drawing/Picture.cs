using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

public enum FillKind { None, Horizontal, Ring }

/// <summary>A band of light over a picture, moved by clips.</summary>
public sealed class Shine : ITransferable
{
    float location;
    float width = .25f;
    float rotation = 30;
    float softness = 1;
    float brightness = 1;
    float highlight = 1;
    SKColorF color = new(1, 1, 1, 1);

    /// <summary>0 to 1 leads the band over the picture.</summary>
    public float Location { get => location; set => location = value; }
    public float Width { get => width; set => width = value; }
    public float Rotation { get => rotation; set => rotation = value; }
    public float Softness { get => softness; set => softness = value; }
    public float Brightness { get => brightness; set => brightness = value; }
    public float Highlight { get => highlight; set => highlight = value; }
    public SKColorF Color { get => color; set => color = value; }

    public void Transfer(Transfer transfer)
    {
        transfer.Value(ref location);
        transfer.Value(ref width);
        transfer.Value(ref rotation);
        transfer.Value(ref softness);
        transfer.Value(ref brightness);
        transfer.Value(ref highlight);
        transfer.Value(ref color);
    }
}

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

    public FillKind Filling { get => filling; set => filling = value; }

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
    public float BorderScale { get => borderScale; set => borderScale = value; }

    /// <summary>Adds its light to what lies behind, for glows and sparks.</summary>
    public bool Additive { get => additive; set => additive = value; }

    public Shine? Shine { get => shine; set => shine = value; }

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
        var mode = additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        if (filling == FillKind.Horizontal)
            place.Right = place.Left + place.Width * fill;
        if (place.Width <= 0 || place.Height <= 0)
            return;
        if (sprite?.Image == null)
            brush.Rectangle(place, mode);
        else if (sprite.Border.IsEmpty || Node.Layout == null)
            brush.Image(sprite.Image, Shown(sprite.Source), place, mode);
        else
            brush.Stretch(sprite, place, borderScale, mode);
    }

    SKRect Shown(SKRect source)
    {
        if (filling == FillKind.Horizontal)
            source.Right = source.Left + source.Width * fill;
        return source;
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

using SkiaSharp;

namespace Parlune.Engine;

public enum FontWeight { Regular, Medium, Bold, Black }

/// <summary>How a text looks. Labels share styles; a style never changes.</summary>
public sealed class TextStyle : ITransferable
{
    FontWeight weight = FontWeight.Black;
    float size = 30;
    SKColor top = SKColors.White;
    SKColor middle = SKColors.White;
    SKColor bottom = SKColors.White;
    SKColor outline;
    float outlineWidth;
    float shadow;
    TextLook? look;

    public FontWeight Weight { get => weight; init => weight = value; }

    /// <summary>Height of the letters in design pixels.</summary>
    public float Size { get => size; init => size = value; }

    /// <summary>The letters' colours from top to bottom.</summary>
    public SKColor Top { get => top; init => top = value; }
    public SKColor Middle { get => middle; init => middle = value; }
    public SKColor Bottom { get => bottom; init => bottom = value; }

    /// <summary>Colour and width of the pen that draws the rim; half of it shows outside the letters.</summary>
    public SKColor Outline { get => outline; init => outline = value; }
    public float OutlineWidth { get => outlineWidth; init => outlineWidth = value; }

    /// <summary>How far below the letters their dark copy lies.</summary>
    public float Shadow { get => shadow; init => shadow = value; }

    internal TextLook Look => look ??= new TextLook(this);

    public void Transfer(Transfer transfer)
    {
        transfer.Value(ref weight);
        transfer.Value(ref size);
        transfer.Value(ref top);
        transfer.Value(ref middle);
        transfer.Value(ref bottom);
        transfer.Value(ref outline);
        transfer.Value(ref outlineWidth);
        transfer.Value(ref shadow);
        look = null;
    }
}

namespace Parlune.Engine;

/// <summary>What a track of a clip moves. Places and turns add to the node's rest value; scales and alpha multiply it.</summary>
public enum Channel
{
    X, Y, ScaleX, ScaleY, Rotation, Alpha, Red, Green, Blue, Width, Height, Fill, Active, Sprite, Shine, Volume, Order,
    ShineWidth, ShineRotation, ShineSoftness, ShineBrightness, ShineHighlight, ShineRed, ShineGreen, ShineBlue, ShineAlpha,
    ShineHighlightThreshold, ShineHighlightSoftFactor,
}

/// <summary>How a value comes from the key before; Back and InBack swing beyond.</summary>
public enum KeyCurve { Linear, Step, In, Out, InOut, Back, InBack }

/// <summary>The value at a time; the curve leads there from the key before.</summary>
public readonly record struct Key(float Time, float Value, KeyCurve Curve = KeyCurve.Linear);

/// <summary>What one value does in the course of a clip.</summary>
public sealed class Track : ITransferable
{
    string path = "";
    Channel channel;
    Key[] keys = [];

    /// <summary>Which child it moves, "" for the animator's own node.</summary>
    public string Path { get => path; init => path = value; }
    public Channel Channel { get => channel; init => channel = value; }
    public Key[] Keys { get => keys; init => keys = value; }

    /// <summary>The pictures that a <see cref="Channel.Sprite"/> track counts through.</summary>
    public List<Sprite> Sprites { get; init; } = [];

    public float At(float time)
    {
        var before = keys[0];
        for (int i = 0; i < keys.Length; i++)
        {
            var key = keys[i];
            if (key.Time > time)
                return i == 0 ? key.Value : Between(before, key, (time - before.Time) / (key.Time - before.Time));
            before = key;
        }
        return before.Value;
    }

    static float Between(Key from, Key to, float part) => from.Value + (to.Value - from.Value) * (to.Curve switch
    {
        KeyCurve.Step => 0,
        KeyCurve.In => Curves.InCubic(part),
        KeyCurve.Out => Curves.OutCubic(part),
        KeyCurve.InOut => Curves.InOutSine(part),
        KeyCurve.Back => Curves.OutBack(part),
        KeyCurve.InBack => Curves.InBack(part),
        _ => part,
    });

    public void Transfer(Transfer transfer)
    {
        string? name = path;
        transfer.Shared(ref name);
        path = name!;
        transfer.Value(ref channel);
        int count = keys.Length;
        transfer.Value(ref count);
        if (!transfer.Writing)
            keys = new Key[count];
        for (int i = 0; i < count; i++)
            transfer.Value(ref keys[i]);
        transfer.Shared(Sprites);
    }
}

/*
 * Lets clips move one channel of a node and still find the way back to its value without them. Two
 * values are kept: the one at rest and the one last shown. Before each change the node is read
 * again; if it differs from what was shown, other code has set it, and that becomes the new rest.
 * Apply then combines the rest with the clip's value, and Rest shows it alone. Read and Write tie
 * the channel to a property of the node, while sprites, not being numbers, have their own pair of
 * fields and methods.
 */
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// One value of one node that clips move. What it was before is its value at rest, and so is whatever other code sets
/// meanwhile. All animators that move it share this.
/// </summary>
sealed class AnimatedValue
{
    readonly Node node;
    /// <summary>
    /// Visual and fade are looked up once, in the constructor; layout, sound source and sorting
    /// group at each access.
    /// </summary>
    readonly Visual? visual;
    readonly Fade? fade;
    Sprite? restSprite;
    Sprite? shownSprite;
    float rest;
    float shown;

    public AnimatedValue(Node node, Channel channel)
    {
        this.node = node;
        Channel = channel;
        visual = node.Get<Visual>();
        fade = node.Get<Fade>();
        // Both start equal, so the value found now counts as the rest until something else is set.
        rest = shown = Read();
        restSprite = shownSprite = (visual as Picture)?.Sprite;
    }

    /// <summary>The same for a copy of the node, which was made while a clip ran.</summary>
    public AnimatedValue(Node copy, AnimatedValue source) : this(copy, source.Channel)
    {
        (rest, shown) = (source.rest, source.shown);
        (restSprite, shownSprite) = (source.restSprite, source.shownSprite);
    }

    public Channel Channel { get; }

    public void Rest()
    {
        if (node.Gone)
            return;
        if (Channel == Channel.Sprite)
            Show(RestSprite());
        else
            Show(RestValue());
    }

    public void Apply(Track track, float value)
    {
        if (node.Gone)
            return;
        if (Channel == Channel.Sprite)
        {
            // Called for its effect only: a sprite set by other code must be noted as the rest
            // before Show overwrites the trace of it.
            RestSprite();
            // The value is an index, cut to a whole number and held in range: of three sprites,
            // 2.9 and 5 both give the last, -1 the first. A track without sprites leaves the
            // picture as it is.
            if (track.Sprites.Count > 0)
                Show(track.Sprites[Math.Clamp((int)value, 0, track.Sprites.Count - 1)]);
            return;
        }
        // Adding to the rest, not to the current value, keeps steps from piling up. With X at rest
        // at 100, values of 20 and then 25 show 120 and then 125. If other code sets 300 in
        // between, the second shows 325.
        float still = RestValue();
        Show(Channel switch
        {
            Channel.X or Channel.Y or Channel.Rotation or Channel.Width or Channel.Height => still + value,
            Channel.ScaleX or Channel.ScaleY or Channel.Alpha => still * value,
            _ => value,
        });
    }

    float RestValue()
    {
        // Comparing floats exactly works because shown was itself read back from the node.
        float now = Read();
        return now == shown ? rest : rest = now;
    }

    Sprite? RestSprite()
    {
        var now = (visual as Picture)?.Sprite;
        return now == shownSprite ? restSprite : restSprite = now;
    }

    void Show(float value)
    {
        // Reading back matters where the node stores something else than was written. An order of
        // 2.7 is stored as 2; if 2.7 were remembered, the next RestValue would take the 2 for a
        // foreign change and lose the true rest.
        Write(value);
        shown = Read();
    }

    void Show(Sprite? sprite)
    {
        shownSprite = sprite;
        if (visual is Picture picture)
            picture.Sprite = sprite;
    }

    /// <summary>
    /// Must choose the same property as Write for each channel, such as the fade before the visual
    /// for alpha. Otherwise Show would remember a value that it hasn't written.
    /// </summary>
    float Read() => Channel switch
    {
        Channel.X => node.Layout?.Anchored.X ?? node.Position.X,
        Channel.Y => node.Layout?.Anchored.Y ?? node.Position.Y,
        Channel.ScaleX => node.Scale.X,
        Channel.ScaleY => node.Scale.Y,
        Channel.Rotation => node.Rotation,
        Channel.Alpha => fade?.Alpha ?? visual?.Alpha ?? 1,
        Channel.Red => visual?.Color.Red ?? 1,
        Channel.Green => visual?.Color.Green ?? 1,
        Channel.Blue => visual?.Color.Blue ?? 1,
        Channel.Width => node.Layout?.SizeDelta.X ?? 0,
        Channel.Height => node.Layout?.SizeDelta.Y ?? 0,
        Channel.Fill => (visual as Picture)?.Fill ?? 0,
        Channel.Active => node.Active ? 1 : 0,
        Channel.Volume => node.Get<SoundSource>()?.Volume ?? 0,
        Channel.Order => node.Get<SortingGroup>()?.Order ?? visual?.Order ?? 0,
        _ => (visual as Picture)?.Shine?[Channel] ?? 0,
    };

    void Write(float value)
    {
        // The cases with a layout must stand before the plain X and Y, which move the node's
        // position instead. Where the needed component is missing, no case fits and nothing is
        // written; Read then gives its fixed default, so no change is seen.
        switch (Channel)
        {
            case Channel.X when node.Layout is { } layout: layout.Anchored = layout.Anchored with { X = value }; break;
            case Channel.Y when node.Layout is { } layout: layout.Anchored = layout.Anchored with { Y = value }; break;
            case Channel.X: node.Position = node.Position with { X = value }; break;
            case Channel.Y: node.Position = node.Position with { Y = value }; break;
            case Channel.ScaleX: node.Scale = node.Scale with { X = value }; break;
            case Channel.ScaleY: node.Scale = node.Scale with { Y = value }; break;
            case Channel.Rotation: node.Rotation = value; break;
            case Channel.Alpha when fade != null: fade.Alpha = value; break;
            case Channel.Alpha when visual != null: visual.Alpha = value; break;
            case Channel.Red when visual != null: visual.Color = With(visual.Color, red: value); break;
            case Channel.Green when visual != null: visual.Color = With(visual.Color, green: value); break;
            case Channel.Blue when visual != null: visual.Color = With(visual.Color, blue: value); break;
            case Channel.Width when node.Layout is { } layout: layout.SizeDelta = layout.SizeDelta with { X = value }; break;
            case Channel.Height when node.Layout is { } layout: layout.SizeDelta = layout.SizeDelta with { Y = value }; break;
            case Channel.Fill when visual is Picture picture: picture.Fill = value; break;
            // A node is on or off, so values from .5 up switch it on and it reads back as 1 or 0.
            case Channel.Active: node.Active = value >= .5f; break;
            case Channel.Volume when node.Get<SoundSource>() is { } source: source.Volume = value; break;
            case Channel.Order when node.Get<SortingGroup>() is { } group: group.Order = (int)value; break;
            case Channel.Order when visual != null: visual.Order = (int)value; break;
            // Relies on the order of the Channel values: whatever stands from ShineWidth on goes
            // to the shine unless a case above takes it.
            case Channel.Shine or >= Channel.ShineWidth when visual is Picture { Shine: { } shine }: shine[Channel] = value; break;
        }
    }

    /// <summary>
    /// A part left null keeps its old value. Alpha is carried over, as it has its own channel.
    /// </summary>
    static SKColorF With(SKColorF color, float? red = null, float? green = null, float? blue = null) =>
        new(red ?? color.Red, green ?? color.Green, blue ?? color.Blue, color.Alpha);
}

using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>One value of one node that an animator moves, with the value it has at rest.</summary>
sealed class Binding
{
    readonly Node node;
    readonly Visual? visual;
    readonly Fade? fade;
    readonly Sprite? sprite;
    readonly float rest;

    Binding(Node node, Track track)
    {
        this.node = node;
        Path = track.Path;
        Channel = track.Channel;
        visual = node.Get<Visual>();
        fade = node.Get<Fade>();
        sprite = (visual as Picture)?.Sprite;
        rest = Read();
    }

    public string Path { get; }
    public Channel Channel { get; }

    /// <summary>What drives the value now; null while it rests.</summary>
    public Track? Track { get; set; }

    public static Binding? Find(Node root, Track track)
    {
        var node = track.Path.Length == 0 ? root : root.Find(track.Path);
        return node == null ? null : new Binding(node, track);
    }

    public void Rest()
    {
        if (node.Gone)
            return;
        if (Channel == Channel.Sprite && visual is Picture picture)
            picture.Sprite = sprite;
        else
            Write(rest);
    }

    public void Apply(float time)
    {
        if (Track == null || node.Gone)
            return;
        float value = Track.At(time);
        if (Channel == Channel.Sprite)
        {
            if (visual is Picture picture && Track.Sprites.Count > 0)
                picture.Sprite = Track.Sprites[Math.Clamp((int)value, 0, Track.Sprites.Count - 1)];
            return;
        }
        Write(Channel switch
        {
            Channel.X or Channel.Y or Channel.Rotation or Channel.Width or Channel.Height => rest + value,
            Channel.ScaleX or Channel.ScaleY or Channel.Alpha => rest * value,
            _ => value,
        });
    }

    float Read() => Channel switch
    {
        Channel.X => node.Position.X,
        Channel.Y => node.Position.Y,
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
        Channel.Shine => (visual as Picture)?.Shine?.Location ?? 0,
        Channel.Volume => node.Get<SoundSource>()?.Volume ?? 0,
        _ => 0,
    };

    void Write(float value)
    {
        switch (Channel)
        {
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
            case Channel.Width when node.Layout != null:
                node.Layout.SizeDelta = new Vector2(value, node.Layout.SizeDelta.Y);
                break;
            case Channel.Height when node.Layout != null:
                node.Layout.SizeDelta = new Vector2(node.Layout.SizeDelta.X, value);
                break;
            case Channel.Fill when visual is Picture picture: picture.Fill = value; break;
            case Channel.Active: node.Active = value >= .5f; break;
            case Channel.Shine when visual is Picture { Shine: { } shine }: shine.Location = value; break;
            case Channel.Volume when node.Get<SoundSource>() is { } source: source.Volume = value; break;
        }
    }

    static SKColorF With(SKColorF color, float? red = null, float? green = null, float? blue = null) =>
        new(red ?? color.Red, green ?? color.Green, blue ?? color.Blue, color.Alpha);
}

using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>How a visual was drawn last, to know what stands still.</summary>
struct Trace
{
    /// <summary>Everything that its picture depends on.</summary>
    public readonly record struct Look(Matrix3x2 World, SKRect Bounds, SKColorF Color, int Version, int Clip);

    const int ShortestRest = 8;
    const int LongestRest = 1000;

    Look look;
    int rest;

    /// <summary>The last frame in which it looked other than before.</summary>
    public long ChangedAt { get; private set; }

    /// <summary>Where it stands among all visuals.</summary>
    public int Index { get; set; }

    /// <summary>Its place in the last sheet that took it. No two places of any sheets have the same number.</summary>
    public long Seat { get; set; }

    /// <summary>How far it moved since the last frame; null when its size or turn changed too.</summary>
    public Vector2? Moved { get; private set; }

    /// <summary>Unchanged for long enough; what changes again and again has to wait longer each time.</summary>
    public readonly bool Rests(long frame) => frame - ChangedAt >= rest;

    public void Update(in Look now, long frame)
    {
        if (now == look)
        {
            Moved = Vector2.Zero;
            return;
        }
        bool first = ChangedAt == 0;
        bool sameShape = now.Bounds == look.Bounds && now.World with { Translation = default } == look.World with { Translation = default };
        Moved = first ? Vector2.Zero : sameShape ? now.World.Translation - look.World.Translation : null;
        rest = !Rests(frame) ? rest : frame - ChangedAt > LongestRest ? ShortestRest : rest * 2;
        rest = Math.Clamp(rest, ShortestRest, LongestRest);
        look = now;
        ChangedAt = frame;
    }
}

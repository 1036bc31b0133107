using System.Numerics;

namespace Parlune.Engine;

/// <summary>A path through points, travelled at an even speed: a part of the time covers that part of the length.</summary>
public sealed class Route
{
    readonly Vector3[] points;
    readonly float[] lengths;

    Route(Vector3[] points)
    {
        this.points = points;
        lengths = new float[points.Length];
        for (int i = 1; i < points.Length; i++)
            lengths[i] = lengths[i - 1] + Vector3.Distance(points[i - 1], points[i]);
    }

    public float Length => lengths[^1];

    /// <summary>Straight from point to point.</summary>
    public static Route Through(params ReadOnlySpan<Vector3> points) => new(points.ToArray());

    /// <summary>A smooth curve (Catmull-Rom) through all points.</summary>
    public static Route Smooth(ReadOnlySpan<Vector3> points)
    {
        const int pieces = 10;
        var way = new List<Vector3>(points.Length * pieces) { points[0] };
        for (int i = 1; i < points.Length; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            // Beyond its ends the curve goes on as it came.
            var before = i > 1 ? points[i - 2] : 2 * from - to;
            var after = i + 1 < points.Length ? points[i + 1] : 2 * to - from;
            for (int piece = 1; piece <= pieces; piece++)
                way.Add(Between(before, from, to, after, piece / (float)pieces));
        }
        return new Route([.. way]);
    }

    /// <summary>One cubic Bezier segment.</summary>
    public static Route Bezier(Vector3 from, Vector3 control1, Vector3 control2, Vector3 to, int pieces = 20)
    {
        var way = new Vector3[pieces + 1];
        for (int i = 0; i <= pieces; i++)
        {
            float t = i / (float)pieces, u = 1 - t;
            way[i] = u * u * u * from + 3 * u * u * t * control1 + 3 * u * t * t * control2 + t * t * t * to;
        }
        return new Route(way);
    }

    /// <summary>The place at a part of the length, 0 to 1; beyond them it goes straight on.</summary>
    public Vector3 At(float part)
    {
        if (points.Length == 1 || Length == 0)
            return points[^1];
        float way = part * Length;
        int next = Array.BinarySearch(lengths, way);
        next = Math.Clamp(next < 0 ? ~next : next, 1, points.Length - 1);
        float step = lengths[next] - lengths[next - 1];
        return step == 0 ? points[next] : Vector3.Lerp(points[next - 1], points[next], (way - lengths[next - 1]) / step);
    }

    static Vector3 Between(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) =>
        .5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
            + (3 * from - before - 3 * to + after) * t * t * t);
}

using System.Numerics;

namespace Hotfix;

/// <summary>A smooth way through three points, travelled evenly.</summary>
sealed class CurvePath
{
    const int StepsPerPart = 10;

    readonly Vector2[] points;
    readonly float[] lengths = new float[2 * StepsPerPart + 1];

    public CurvePath(Vector2 start, Vector2 middle, Vector2 end)
    {
        // Beyond its ends the way goes on as it came.
        points = [start * 2 - middle, start, middle, end, end * 2 - middle];
        for (int i = 1; i < lengths.Length; i++)
            lengths[i] = lengths[i - 1] + Vector2.Distance(On(i - 1f), On(i));
    }

    /// <summary>The place at a part of the whole length, 0 to 1.</summary>
    public Vector2 At(float part)
    {
        float wanted = part * lengths[^1];
        int step = 1;
        while (step < lengths.Length - 1 && lengths[step] < wanted)
            step++;
        float length = lengths[step] - lengths[step - 1];
        return On(step - 1 + (length > 0 ? (wanted - lengths[step - 1]) / length : 1));
    }

    /// <summary>The place at so many steps, on the Catmull-Rom curve.</summary>
    Vector2 On(float step)
    {
        float at = step / StepsPerPart;
        int part = Math.Min((int)at, 1);
        float t = at - part;
        var (a, b, c, d) = (points[part], points[part + 1], points[part + 2], points[part + 3]);
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}

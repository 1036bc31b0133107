namespace Parlune.Shell;

/// <summary>
/// A timing curve from (0, 0) to (1, 1) with two control points. Outside of 0 to 1 it goes on straight, along the
/// tangents of its ends.
/// </summary>
public sealed class CubicBezier
{
    const int CUBIC_BEZIER_SPLINE_SAMPLES = 13;
    const int kMaxNewtonIterations = 4;
    const double kBezierEpsilon = 1e-7;
    const double Step = 1d / (CUBIC_BEZIER_SPLINE_SAMPLES - 1);

    readonly double ax, bx, cx;
    readonly double ay, by, cy;
    readonly double startGradient;
    readonly double endGradient;
    readonly double[] splineSamples;

    public CubicBezier(double control1X, double control1Y, double control2X, double control2Y)
    {
        (ax, bx, cx) = InitCoefficients(control1X, control2X);
        (ay, by, cy) = InitCoefficients(control1Y, control2Y);
        (startGradient, endGradient) = InitGradients(control1X, control1Y, control2X, control2Y);
        (range_min, range_max) = InitRange();
        splineSamples = InitSpline();
    }

    /// <summary>The lowest and highest value of the curve: 0 and 1, unless it overshoots.</summary>
    public double range_min { get; }
    public double range_max { get; }

    public static double GetDefaultEpsilon() => kBezierEpsilon;

    public double GetX1() => cx / 3;
    public double GetY1() => cy / 3;
    public double GetX2() => GetX1() + (bx + cx) / 3;
    public double GetY2() => GetY1() + (by + cy) / 3;

    /// <summary>How far the movement is at a part of its time.</summary>
    public double Solve(double x) => SolveWithEpsilon(x, kBezierEpsilon);

    /// <summary>How fast it moves there.</summary>
    public double Slope(double x) => SlopeWithEpsilon(x, kBezierEpsilon);

    public double SolveWithEpsilon(double x, double epsilon)
    {
        if (x < 0)
            return startGradient * x;
        if (x > 1)
            return 1 + endGradient * (x - 1);
        return SampleCurveY(SolveCurveX(x, epsilon));
    }

    public double SlopeWithEpsilon(double x, double epsilon)
    {
        double t = SolveCurveX(Math.Clamp(x, 0, 1), epsilon);
        return SampleCurveDerivativeY(t) / SampleCurveDerivativeX(t);
    }

    public double SampleCurveX(double t) => ((ax * t + bx) * t + cx) * t;
    public double SampleCurveY(double t) => ((ay * t + by) * t + cy) * t;
    public double SampleCurveDerivativeX(double t) => (3 * ax * t + 2 * bx) * t + cx;
    public double SampleCurveDerivativeY(double t) => (3 * ay * t + 2 * by) * t + cy;

    /// <summary>One axis of the curve, as ((a t + b) t + c) t.</summary>
    static (double A, double B, double C) InitCoefficients(double control1, double control2)
    {
        double c = 3 * control1, b = 3 * (control2 - control1) - c;
        return (1 - c - b, b, c);
    }

    /// <summary>The curve's end is like its start, seen from (1, 1).</summary>
    static (double Start, double End) InitGradients(double x1, double y1, double x2, double y2) =>
        (StartGradient(x1, y1, x2, y2), StartGradient(1 - x2, 1 - y2, 1 - x1, 1 - y1));

    double[] InitSpline() => [.. Enumerable.Range(0, CUBIC_BEZIER_SPLINE_SAMPLES).Select(i => SampleCurveX(i * Step))];

    /// <summary>The extremes lie where the derivative of y is zero. A root that doesn't exist is not a number, and drops out.</summary>
    (double Min, double Max) InitRange()
    {
        double a = 3 * ay, b = 2 * by, root = Math.Sqrt(b * b - 4 * a * cy);
        double[] zeros = Math.Abs(a) < kBezierEpsilon ? [-cy / b] : [(-b + root) / (2 * a), (-b - root) / (2 * a)];
        double[] values = [0, 1, .. zeros.Where(t => t is > 0 and < 1).Select(SampleCurveY)];
        return (values.Min(), values.Max());
    }

    /// <summary>The slope in the origin.</summary>
    static double StartGradient(double x1, double y1, double x2, double y2)
    {
        if (x1 > 0)
            return y1 / x1;
        if (Math.Abs(y1) >= kBezierEpsilon)
            return 0;
        if (x2 > 0)
            return y2 / x2;
        return Math.Abs(y2) < kBezierEpsilon ? 1 : 0;
    }

    double SolveCurveX(double x, double epsilon)
    {
        double low = 0;
        double high = 0;
        double t = x;
        for (int i = 1; i < splineSamples.Length; i++)
        {
            if (x > splineSamples[i])
                continue;
            high = i * Step;
            low = high - Step;
            t = low + Step * (x - splineSamples[i - 1]) / (splineSamples[i] - splineSamples[i - 1]);
            break;
        }
        for (int i = 0; i < kMaxNewtonIterations; i++)
        {
            double error = SampleCurveX(t) - x;
            if (Math.Abs(error) < Math.Min(kBezierEpsilon, epsilon))
                return t;
            double slope = SampleCurveDerivativeX(t);
            if (Math.Abs(slope) < kBezierEpsilon)
                break;
            t -= error / slope;
        }
        while (low < high)
        {
            double found = SampleCurveX(t);
            if (Math.Abs(found - x) < epsilon)
                return t;
            (low, high) = found < x ? (t, high) : (low, t);
            double middle = (low + high) / 2;
            // An epsilon below the precision of a double is never reached.
            if (middle == t)
                break;
            t = middle;
        }
        return t;
    }
}

using System.Text.Json.Nodes;

namespace Parlune.Shell;

/// <summary>An entry of a machine file's "easingConfig", in a form that can be edited.</summary>
public class EasingConfig
{
    public string easingType = "";

    public virtual JsonObject ToJsonObject() => new() { ["easingType"] = easingType };
}

/// <summary>A reel's movement along a <see cref="CubicBezier"/>, in rows and seconds.</summary>
public sealed class CubicEasingConfig : EasingConfig
{
    public const string Type = "Cubic";

    public double control1X;
    public double control1Y;
    public double control2X = 1;
    public double control2Y = 1;
    public double easingStep = 10;
    public double easingDuration = 2;
    public double timeEnterSteady = 1.33333;
    public double steadyLeastStep = 5;
    public double steadyIncreaseStep = 5;
    public double drumIncreaseStep = 40;
    public double drumSpeedMultiplier = 2;
    public double earlyStopSpeedMultiplier = 5;

    /// <summary>The steady run's start as a part of the duration, so that it keeps its place when the duration is edited.</summary>
    public double enterSteadyRate = .5;

    CubicBezier? bezierA;

    public CubicEasingConfig() => easingType = Type;

    CubicBezier Curve => bezierA ?? throw new InvalidOperationException($"The curve needs {nameof(UpdateConfig)} first.");

    public void UpdateConfig() => bezierA = new CubicBezier(control1X, control1Y, control2X, control2Y);

    public void UpdateRate() => enterSteadyRate = timeEnterSteady / easingDuration;

    public double GetY(double time) => Curve.Solve(time);

    /// <summary>Rows a second at a part of the duration.</summary>
    public double GetSpeed(double time) => Curve.Slope(time) * easingStep / easingDuration;

    public override JsonObject ToJsonObject()
    {
        var json = base.ToJsonObject();
        json["control1X"] = control1X;
        json["control1Y"] = control1Y;
        json["control2X"] = control2X;
        json["control2Y"] = control2Y;
        json["easingStep"] = easingStep;
        json["easingDuration"] = easingDuration;
        json["timeEnterSteady"] = enterSteadyRate * easingDuration;
        json["steadyLeastStep"] = steadyLeastStep;
        json["steadyIncreaseStep"] = steadyIncreaseStep;
        json["drumIncreaseStep"] = drumIncreaseStep;
        json["drumSpeedMultiplier"] = drumSpeedMultiplier;
        json["earlyStopSpeedMultiplier"] = earlyStopSpeedMultiplier;
        return json;
    }
}

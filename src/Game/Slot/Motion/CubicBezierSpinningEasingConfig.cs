using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// Reels start along the first part of a curve, run on at the speed they have there, and stop along the rest of it.
/// Distances are counted in rows, times in seconds.
/// </summary>
public class CubicBezierSpinningEasingConfig : ISpinningEasingConfig
{
    public double control1X;
    public double control1Y;
    public double control2X;
    public double control2Y;

    /// <summary>Distance and duration of the whole curve.</summary>
    public double easingStep;
    public double easingDuration;

    /// <summary>Where on the curve the steady run begins.</summary>
    public double timeEnterSteady;

    /// <summary>The steady run's minimum distance, and how much further each reel runs than the one before.</summary>
    public double steadyLeastStep;
    public double steadyIncreaseStep;

    /// <summary>Extra distance and speed of a reel in anticipation.</summary>
    public double drumIncreaseStep;
    public double drumSpeedMultiplier;
    public double earlyStopSpeedMultiplier;

    public CubicBezierSpinningEasingConfig() => SetUpDefaultValue();

    /// <summary>For machines whose file has no timing: five reels that stop within three seconds.</summary>
    public static CubicBezierSpinningEasingConfig Playable()
    {
        var config = new CubicBezierSpinningEasingConfig
        {
            easingDuration = 1,
            timeEnterSteady = .45,
            steadyLeastStep = 8,
            steadyIncreaseStep = 4,
            drumIncreaseStep = 26,
            drumSpeedMultiplier = 1.5,
            earlyStopSpeedMultiplier = 2,
        };
        config.SetUpConfig();
        return config;
    }

    public SpinningEasingType EasingType => SpinningEasingType.TYPE_CUBIC_BEZIER;

    /// <summary>Maps the fraction of the time to the fraction of the distance.</summary>
    public CubicBezier? Bezier { get; private set; }

    /// <summary>The inverse: from distance to time.</summary>
    public CubicBezier? BezierY { get; private set; }

    public void SetUpDefaultValue()
    {
        control1X = .53;
        control1Y = -.33;
        control2X = .72;
        control2Y = 1.48;
        easingStep = 10;
        easingDuration = 5;
        timeEnterSteady = 1;
        steadyLeastStep = 10;
        steadyIncreaseStep = 10;
        drumIncreaseStep = 20;
        drumSpeedMultiplier = 2;
        earlyStopSpeedMultiplier = 10;
    }

    public void SetUpConfig()
    {
        if (Bezier != null)
            return;
        Bezier = new CubicBezier(control1X, control1Y, control2X, control2Y);
        BezierY = new CubicBezier(control1Y, control1X, control2Y, control2X);
    }

    public void Parse(JsonNode? json)
    {
        control1X = JsonHelper.Parse("control1X", control1X, json);
        control1Y = JsonHelper.Parse("control1Y", control1Y, json);
        control2X = JsonHelper.Parse("control2X", control2X, json);
        control2Y = JsonHelper.Parse("control2Y", control2Y, json);
        easingStep = JsonHelper.Parse("easingStep", easingStep, json);
        easingDuration = JsonHelper.Parse("easingDuration", easingDuration, json);
        timeEnterSteady = JsonHelper.Parse("timeEnterSteady", timeEnterSteady, json);
        steadyLeastStep = JsonHelper.Parse("steadyLeastStep", steadyLeastStep, json);
        steadyIncreaseStep = JsonHelper.Parse("steadyIncreaseStep", steadyIncreaseStep, json);
        drumIncreaseStep = JsonHelper.Parse("drumIncreaseStep", drumIncreaseStep, json);
        drumSpeedMultiplier = JsonHelper.Parse("drumSpeedMultiplier", drumSpeedMultiplier, json);
        earlyStopSpeedMultiplier = JsonHelper.Parse("earlyStopSpeedMultiplier", earlyStopSpeedMultiplier, json);
        SetUpConfig();
    }
}

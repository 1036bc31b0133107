/*
 * Lets spin code start any reel timing through one contract, whose EasingType also selects the
 * pool of idle updaters.
 */
namespace Hotfix.Slot;

public enum SpinningEasingType
{
    TYPE_CUBIC_BEZIER,
    TYPE_LINER,
    TYPE_CONSTANT_ACCELERATION,
    TYPE_CONSTANT_DECELERATION,
}

/// <summary>How reels start, run and stop.</summary>
public interface ISpinningEasingConfig : IJsonParseable
{
    SpinningEasingType EasingType { get; }
    void SetUpDefaultValue();
    void SetUpConfig();
}

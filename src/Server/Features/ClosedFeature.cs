using Parlune.Server.Connections;

namespace Parlune.Server.Features;

/// <summary>
/// Stands in for a feature that the client needs and the server doesn't have: empty data, nothing to win. A real feature
/// of the same type takes its place by itself.
/// </summary>
sealed class ClosedFeature(FeatureType type, object info) : IClientFeature
{
    const int unreachable = 9999;
    const long day = 24 * 60 * 60 * 1000;
    const int claimRewardKey = 603;

    static readonly int[] none = [];

    public static readonly ClosedFeature[] All =
    [
        new(FeatureType.Inbox, new { couponList = none, bindEmailChips = 0 }),
        new(FeatureType.HotDay, new { limitLevel = unreachable, status = 0, leftTime = day, entryList = none }),
    ];

    public FeatureType Type => type;

    public object Info(Request request) => info;

    public object? Use(Request request, int action, Fields data) =>
        throw new RefusedException($"action {action}", action == claimRewardKey ? Codes.InvalidRewardKey : Codes.Failed);
}

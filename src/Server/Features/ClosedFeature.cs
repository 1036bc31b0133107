using Parlune.Server.Connections;

namespace Parlune.Server.Features;

/// <summary>A feature that this casino has not opened yet: the client gets true but empty data and can win nothing.</summary>
sealed class ClosedFeature(int type, object info, params int[] emptyActions) : IFeature
{
    const int nobodysLevel = 9999;
    const long day = 24 * 60 * 60 * 1000;
    const int claimRewardKey = 603;

    public static readonly IFeature[] All =
    [
        new ClosedFeature(4, new { }),
        // Asked for pending purchases at every lobby entry: there are none.
        new ClosedFeature(5, new { shopList = Array.Empty<int>(), purchaseState = new { purchaseCount = 0, purchaseTotal = 0 } }, 505),
        new ClosedFeature(6, new { couponList = Array.Empty<int>(), bindEmailChips = 0 }),
        new ClosedFeature(7, new { limitLevel = nobodysLevel, status = 0, leftTime = day, taskIndex = 0, taskList = Array.Empty<int>() }),
        new ClosedFeature(10, new { limitLevel = nobodysLevel, status = 0, leftTime = day, entryList = Array.Empty<int>() }),
        new ClosedFeature(11, new { limitLevel = nobodysLevel, status = 0, nodeList = Array.Empty<int>() }),
    ];

    public int Type => type;

    public object Info(Session session) => info;

    public FeatureAnswer Use(Session session, int action, Fields data) =>
        emptyActions.Contains(action) ? new FeatureAnswer(new { transactionCount = 0 })
        : throw new RefusedException($"action {action}", action == claimRewardKey ? Codes.InvalidRewardKey : Codes.Failed);
}

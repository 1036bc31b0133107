/*
 * Forwards plain, level and revenue events to the Adjust adaptor, with parameters that pass
 * through WithUser first.
 */
using Parlune.Shell;

namespace Hotfix;

public sealed class AdjustSupport : Support
{
    readonly AdjustAdaptor adaptor = SdkManager.instance.adjustAdaptor;

    public static string GetAdid() => SdkManager.instance.adjustAdaptor.GetAdid();

    public void TrackEvent(string eventName) => adaptor.TrackEvent(eventName, WithUser([]));

    public void TrackLevelEvent(long level) =>
        adaptor.TrackEvent($"Level{level}Achieved", WithUser(new() { ["level"] = $"{level}" }));

    /// <summary>
    /// The price is in cents, so 499 is reported as 4.99.
    /// </summary>
    public void TrackRevenueEvent(Transaction transaction) =>
        adaptor.TrackRevenueEvent(transaction.price * .01f, transaction.transactionId, "Purchase", WithUser(new()
        {
            ["productId"] = transaction.productId,
            ["shopType"] = $"{(int)transaction.shopType}",
            ["platform"] = $"{Environment.OSVersion.Platform}",
        }));

    public void TrackOpenUrl(string url) => adaptor.AppWillOpenUrl(url);

    /// <summary>Before the login nothing is told about the player.</summary>
    static Dictionary<string, string> WithUser(Dictionary<string, string> parameters)
    {
        // Returns a new empty dictionary, so the caller's own entries, such as level or productId,
        // are dropped along with the user id. The event name, revenue and transaction id still go
        // out.
        if (Client.Player?.isRemotePlayerSynced != true)
            return [];
        parameters["social_user_id"] = $"{Client.Player.id}";
        return parameters;
    }
}

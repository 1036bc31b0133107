/*
 * Keeps the pages, status and bonus of the current period as the server reports them. A full sync
 * replaces them all, an update changes only the bonus, and the answers to EntryReady and
 * ClaimReward bring the new status. Events tell the dialog when to rebuild or redraw, and it reads
 * the state back through TabList and GetHotDayStatus.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// The server's numbers are cast straight to these values, so they must not be renumbered.
/// </summary>
public enum FeatureBillboardStatusType { UNDEFINED = 0, ACTIVE = 1, FINISH = 2, CLAIMED = 3 }

/// <summary>Pages about the game, new with every period, and a bonus for reading them all.</summary>
public class FeatureHotDay(Client client) : LevelLockedFeature(FeatureType.BILLBOARD, client, int.MaxValue)
{
    List<HotDayEntryVO> tabDataList = [];
    FeatureBillboardStatusType status;
    double endTime = double.PositiveInfinity;

    public long bonusChips { get; private set; }

    /// <summary>The entries that are shown. A place in this list can differ from the entry's own index.</summary>
    public List<HotDayEntryVO> TabList => tabDataList.FindAll(IsShown);

    public int GetUnReadCount() => TabList.Count(static entry => entry.IsUnread);

    /// <summary>
    /// Only shown entries count: with ACTIVE stored, one unread page keeps ACTIVE and none gives
    /// FINISH, whatever a hidden entry says. CLAIMED stands in either case.
    /// </summary>
    public FeatureBillboardStatusType GetHotDayStatus() =>
        status == FeatureBillboardStatusType.CLAIMED || GetUnReadCount() > 0 ? status : FeatureBillboardStatusType.FINISH;

    protected override double PeriodEnd => endTime;

    /// <summary>Seconds until the period ends.</summary>
    public int GetLeftTime() => SecondsUntil(endTime);

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        if (featureInfo == null)
            return;
        base.SyncRemoteFeatureInfo(featureInfo);
        status = ReadStatus(featureInfo);
        endTime = EndOf(featureInfo);
        bonusChips = JsonHelper.Parse("bonusChips", 0L, featureInfo);
        // The index is the place in the server's full list, which EntryReady sends back. If the
        // second of three entries is hidden, the third has index 2 but stands at place 1 in
        // TabList.
        tabDataList = [.. (featureInfo["entryList"] as JsonArray ?? []).Select((json, index) => new HotDayEntryVO(json, index))];
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        if (JsonHelper.Parse("type", 0, syncData) == FeatureResultType.BILLBOARD_BONUS_UPDATE)
            bonusChips = JsonHelper.Parse("bonusChips", bonusChips, syncData);
    }

    protected override void OnRefreshed() => EventBus.Dispatch(new EventHotDayRefresh());

    /// <summary>Marks the entry with this index as read.</summary>
    public void EntryReady(int entryIndex) =>
        Ask(FeatureActionType.BILLBOARD_READ_ENTRY, new JsonObject { ["entryIndex"] = entryIndex }, result =>
        {
            tabDataList.ElementAtOrDefault(JsonHelper.Parse("entryIndex", 0, result))
                ?.UpdateStatus((BillboardEntryStatusType)JsonHelper.Parse("entryStatus", 0, result));
            status = ReadStatus(result);
            EventBus.Dispatch(new EventHotDayEntryStatusRefresh());
        });

    /// <param name="callBack">Gets the chips that the player was given.</param>
    public void ClaimReward(Action<long> callBack, Action errorCallBack) => Ask(FeatureActionType.BILLBOARD_CLIAM_BONUS, [], result =>
    {
        // Stored before the callback, so a caller that redraws from there sees the new status.
        status = ReadStatus(result);
        callBack(Settle(result, "Billboard", key: "settlements").OfType<FeatureItemChipsSettlement>().Sum(chips => chips.delta));
    }, errorCallBack);

    /// <summary>
    /// The special cases come before the general one, which hides types that this enum doesn't
    /// know. Without a shop, the deal is hidden too.
    /// </summary>
    static bool IsShown(HotDayEntryVO entry) => entry.entryType switch
    {
        FeatureBillboardEntryType.UNDEFINED => false,
        FeatureBillboardEntryType.DEAL_FIRST => Client.Iap?.HasOneTimeOffer() == true,
        var type => Enum.IsDefined(type),
    };

    static FeatureBillboardStatusType ReadStatus(JsonObject json) => (FeatureBillboardStatusType)JsonHelper.Parse("status", 0, json);
}

using System.Text.Json.Nodes;

namespace Hotfix;

public enum FeatureBillboardEntryType { UNDEFINED, VIP, SLOTS, MAIN_SHOP, PIGGY_BANK, BIND_EMAIL, BIND_FACEBOOK, QUEST, DEAL_FIRST }

public enum BillboardEntryStatusType { UNDEFINED, UNREAD, READ }

/// <summary>A page of Hot Day as the server describes it.</summary>
public sealed class HotDayEntryVO(JsonNode? json, int position)
{
    /// <summary>Its place among all entries, the hidden ones included.</summary>
    public int index => position;

    public int entryId { get; } = JsonHelper.Parse("entryId", 0, json);
    public FeatureBillboardEntryType entryType { get; } = (FeatureBillboardEntryType)JsonHelper.Parse("entryType", 0, json);
    public BillboardEntryStatusType status { get; private set; } = (BillboardEntryStatusType)JsonHelper.Parse("status", 0, json);
    public string title { get; } = JsonHelper.Parse("title", "", json);
    public List<string> resources { get; } = JsonHelper.ParseList("resources", "", json) ?? [];
    public string jumpType { get; } = JsonHelper.Parse("jumpType", "", json?["jumpInfo"]);

    /// <summary>A machine's page has the machine's id here.</summary>
    public string jumpParam1 { get; } = JsonHelper.Parse("jumpParam1", "", json?["jumpInfo"]);

    public bool IsUnread => status == BillboardEntryStatusType.UNREAD;

    public void UpdateStatus(BillboardEntryStatusType inStatus) => status = inStatus;
}

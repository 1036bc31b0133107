/*
 * Carries the state of a link bonus as text status plus bet and spin counts. ExtraInfo parses it,
 * and the generic room entry and spin result copy that reference into their own linkBonusInfo.
 */
using System.Text.Json.Nodes;

namespace Hotfix.Slot;

public static class LinkBonusStatusType
{
    public const string UNDEFINED = "undefined";
    public const string START = "start";
    public const string RESPIN = "respin";
    public const string PICK = "pick";
    public const string AWARD = "award";
    public const string FINISH = "finish";
}

/// <summary>A game in which symbols stay on the reels and the others spin again.</summary>
public class LinkBonusInfo : IJsonParseable
{
    /// <summary>One of <see cref="LinkBonusStatusType"/>.</summary>
    public string status = LinkBonusStatusType.UNDEFINED;
    public long totalBet;
    public int leftCount;
    public int totalCount;

    /// <summary>
    /// String equality is case-sensitive, so "Start" would match none of these tests. AWARD has no
    /// test here and must be compared directly.
    /// </summary>
    public bool IsStartStatus() => status == LinkBonusStatusType.START;
    public bool IsReSpinStatus() => status == LinkBonusStatusType.RESPIN;
    public bool IsPickStatus() => status == LinkBonusStatusType.PICK;
    public bool IsFinishStatus() => status == LinkBonusStatusType.FINISH;

    public void Parse(JsonNode? json)
    {
        // The fallback matches the field's initial value, so a missing status fails all four
        // tests.
        status = JsonHelper.Parse("status", LinkBonusStatusType.UNDEFINED, json);
        totalBet = JsonHelper.Parse("totalBet", 0L, json);
        leftCount = JsonHelper.Parse("leftCount", 0, json);
        totalCount = JsonHelper.Parse("totalCount", 0, json);
    }
}

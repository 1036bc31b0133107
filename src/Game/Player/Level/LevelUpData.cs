/*
 * Reads the server's level-up result once, on construction, into fields that do not change
 * afterwards. FeatureLevel takes over the level and experience and settles the rewards. HasBoards
 * then decides how the level is shown: by queued dialogs, or by the tip.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>A new level: its rewards, its new limits, and what is to be shown.</summary>
public sealed class LevelUpData(JsonObject result)
{
    const string Source = "level_up";

    public readonly long level = JsonHelper.Parse("level", 0L, result);
    public readonly long exp = JsonHelper.Parse("exp", 0L, result);
    public readonly long levelUpExp = JsonHelper.Parse("levelUpExp", 0L, result);

    /// <summary>What the next level will bring.</summary>
    public readonly List<FeatureItemInfo>? levelUpItems = ReadItems(result);

    /// <summary>What this one has brought.</summary>
    public readonly List<FeatureItemSettlement>? settlements =
        FeatureItemFactory.InstantiateItemSettlements(result["settlements"] as JsonArray, Source);

    /// <summary>
    /// A missing key or a value that is no JSON object gives null here.
    /// </summary>
    public readonly Dictionary<string, BoardInfo>? boards =
        result["boards"] is JsonObject boards ? JsonHelper.ResolveEntityDict<BoardInfo>(boards) : null;

    public readonly long nextUnlockLevel = JsonHelper.Parse("nextUnlockLevel", 0L, result);

    /// <summary>The machine that was unlocked, -1 for none.</summary>
    public readonly int unlockSubjectId =
        JsonHelper.ParseList("unlockSubjectIds", -1, result) is [var first, ..] ? first : -1;

    public readonly long maxBaseBet = JsonHelper.Parse("maxBaseBet", 0L, result);

    /// <summary>In percent.</summary>
    public readonly long freeBonusValue = JsonHelper.Parse("freeBonusValue", 0L, result);
    public readonly long wonderSlotsValue = JsonHelper.Parse("wonderSlotsValue", 0L, result);

    /// <summary>
    /// Null and empty count alike. FeatureLevel asks this before it walks through boards without a
    /// null check.
    /// </summary>
    public bool HasBoards => boards is { Count: > 0 };

    /// <summary>
    /// An id of -1 or 0 fails the first test. The second asks the slots at the time of the call,
    /// and gives false while Client.Slot is null.
    /// </summary>
    public bool HasNewMachineUnlock() => unlockSubjectId >= 1 && Client.Slot?.HasMachine(unlockSubjectId) == true;

    /// <summary>
    /// Also used by FeatureLevel for answers that bring no new level. A value that is not an array
    /// reaches the factory as null.
    /// </summary>
    internal static List<FeatureItemInfo>? ReadItems(JsonObject json) =>
        FeatureItemFactory.InstantiateItemInfos(json["levelUpItems"] as JsonArray, Source);
}

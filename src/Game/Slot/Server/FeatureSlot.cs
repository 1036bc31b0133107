/*
 * Holds what the server has told about the slot machines and answers questions about bets,
 * jackpots and the lobby's list from it. SyncRemoteFeatureInfo fills this state as a whole;
 * SyncFeatureUpdateData later changes only the usable bets and the next unlock level. Bets build
 * on two lists: validBaseBetIndexList picks entries of baseBetList, and a machine's virtualLineNum
 * turns a base bet into a total bet. Room entry and spins work on the same state and on the
 * current subjectId.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>
/// Goes to the server as a number, so the order counts: UNDEFINED is 0 and QUEST is 1.
/// </summary>
public enum FeatureSlotEnterType
{
    UNDEFINED,
    QUEST,
}

/// <summary>
/// The server's side of the slot machines: the list of machines, their bets and jackpots, entering one,
/// and each spin.
/// </summary>
public partial class FeatureSlot(Client client) : FeatureBase(FeatureType.SLOTS, client), ISlotServiceProvider
{
    const int NoLevel = -1;

    List<long> baseBetList = [];
    List<int> validBaseBetIndexList = [];
    List<int>? winLevelRange;
    Dictionary<string, JackpotInfo>? jackpotInfoMap;
    Dictionary<string, SubjectServerConfig>? subjectBaseMap;
    List<SubjectInfo> subjectOrder = [];
    int nextUnlockLevel;
    int recommendBetLimitLevel;
    /// <summary>
    /// Set when an update brings new usable bets, and cleared by GetSpinResult once it has sent its
    /// request.
    /// </summary>
    bool betListNeedUpdate;

    /// <summary>The machine that is being entered or played.</summary>
    public int subjectId { get; private set; }

    /// <summary>The player's spins, as the server counts them.</summary>
    public long UserSpinCount { get; private set; }

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventBeforeEnterScene>(OnBeforeEnterScene));
        listeners.Add(EventBus.Subscribe<EventSpinRoundEnd>(OnSpinRoundEnd, HandlerPriorityWhenSpinEnd.BalanceCheck));
    }

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        baseBetList = JsonHelper.ParseList("baseBetList", 0L, featureInfo) ?? [];
        validBaseBetIndexList = JsonHelper.ParseList("validBaseBetIndexList", 0, featureInfo) ?? [];
        winLevelRange = JsonHelper.ParseList("winLevelRange", 0, featureInfo);
        jackpotInfoMap = JsonHelper.ResolveEntityDict<JackpotInfo>("jackpotInfoMap", featureInfo);
        subjectBaseMap = JsonHelper.ParseDict<SubjectServerConfig>("subjectBaseMap", null!, featureInfo);
        nextUnlockLevel = JsonHelper.Parse("nextUnlockLevel", 0, featureInfo);
        recommendBetLimitLevel = JsonHelper.Parse("recommendBetLimitLevel", 0, featureInfo);
        UserSpinCount = JsonHelper.Parse("spinCount", 0L, featureInfo);
        // Unlike the values above, which fall back to empty, null or 0, the order of the machines
        // is kept when the key is absent.
        if (featureInfo?.ContainsKey("subjectOrder") == true)
        {
            subjectOrder = JsonHelper.ResolveEntityList<SubjectInfo>("subjectOrder", featureInfo) ?? [];
            // Lobby count and lobby indexes refer to the list after this removal, not to the
            // server's.
            subjectOrder.RemoveAll(subject => !SlotMachines.IsKnown(subject.subjectId));
        }
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        // An update without this list is ignored as a whole, even if it carries a new unlock
        // level.
        if (JsonHelper.ParseList("validBaseBetIndexList", 0, syncData) is not { } bets)
            return;
        validBaseBetIndexList = bets;
        nextUnlockLevel = JsonHelper.Parse("nextUnlockLevel", nextUnlockLevel, syncData);
        betListNeedUpdate = true;
    }

    public int GetCurrentSubjectId() => subjectId;

    public bool HasMachine(int subjectId) => subjectOrder.Exists(subject => subject.subjectId == subjectId);

    public int GetLobbySubjectCount() => subjectOrder.Count;

    public SubjectInfo? GetLobbySubjectInfoByOrderIndex(int index) => subjectOrder.ElementAtOrDefault(index);

    public string GetSubjectTitle(int subjectId) => FindSubject(subjectId)?.title ?? "";

    SubjectServerConfig? FindSubject(long id) => subjectBaseMap?.GetValueOrDefault(id.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Leaves out ids that jackpotInfoMap lacks, so the result can be shorter than the machine's
    /// list. With ids 3 and 5 of which only 5 is known, it has one entry, while the overload by
    /// index gives null for index 0 and the jackpot for index 1.
    /// </summary>
    public Dictionary<string, JackpotInfo>? GetJackpotInfo(int subjectId)
    {
        var found = new Dictionary<string, JackpotInfo>();
        foreach (int id in FindSubject(subjectId)?.jackpotIdList ?? [])
        {
            string key = id.ToString(CultureInfo.InvariantCulture);
            if (jackpotInfoMap?.GetValueOrDefault(key) is { } jackpot)
                found[key] = jackpot;
        }
        return found.Count > 0 ? found : null;
    }

    /// <summary>A machine's jackpot by its place in the machine's list.</summary>
    public JackpotInfo? GetJackpotInfo(int subjectId, int index)
    {
        if (FindSubject(subjectId)?.jackpotIdList is not { } ids || index < 0 || index >= ids.Count)
            return null;
        return jackpotInfoMap?.GetValueOrDefault(ids[index].ToString(CultureInfo.InvariantCulture));
    }

    public List<int>? GetWinLevelRange() => winLevelRange;

    public int GetNextUnlockBetLevel() => nextUnlockLevel;

    public bool IsBetListNeedUpdate() => betListNeedUpdate;

    public bool IsBetEnough(long currentTotalBet) => Client.Player.chips >= currentTotalBet;

    /// <summary>Empty for a machine that the server's table lacks: it can't be played.</summary>
    public List<long> GetAvailableBetList(long subjectId)
    {
        if (FindSubject(subjectId) is not { virtualLineNum: > 0 } subject)
            return [];
        // Base bets 10, 20, 50 with valid indexes 0 and 2 and a virtualLineNum of 25 give 250 and
        // 1250. Every index must lie within baseBetList.
        return [.. validBaseBetIndexList.Select(index => baseBetList[index] * subject.virtualLineNum)];
    }

    /// <summary>
    /// What is stored under this key is an index into baseBetList, not an amount, so it fits
    /// machines with different virtualLineNum.
    /// </summary>
    static string RecommendBetKey => $"Player_{Client.Player.id}_RecommendBetLevel";

    public void StoreRecommendBetLevel(long totalBet)
    {
        if (FindSubject(subjectId) is not { virtualLineNum: > 0 } subject)
            return;
        // Undoes the multiplication of GetAvailableBetList: 1250 / 25 = 50, which is index 2 in
        // 10, 20, 50. A bet that isn't found leaves the stored one untouched.
        int index = baseBetList.IndexOf(totalBet / subject.virtualLineNum);
        if (index >= 0)
            Client.Storage.SetItem(RecommendBetKey, index);
    }

    /// <summary>
    /// Turns the stored index into baseBetList into a position in validBaseBetIndexList, which is
    /// also the position in GetAvailableBetList. With valid indexes 0, 2, 4, a stored 2 gives
    /// position 1. A stored 3 is not valid; the first larger index is 4 at position 2, and one less
    /// gives position 1 again.
    /// </summary>
    public int GetRecommendBetLevel()
    {
        int stored = Client.Storage.GetItem(RecommendBetKey, 0);
        int level = validBaseBetIndexList.IndexOf(stored);
        if (level >= 0)
            return level;
        // A bet that the player can't use any more gives the next lower one.
        return Math.Max(0, validBaseBetIndexList.FindIndex(index => stored < index) - 1);
    }
}

using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The server's side of the running machine.</summary>
public interface ISlotServiceProvider
{
    /// <summary>The answer to the room entry as it came; none when it failed.</summary>
    JsonObject? GetRoomEnterInfo();

    /// <summary>
    /// Asks for a spin of a machine. The server knows what the next one is: paid, free, a respin, a collected win or a choice of the
    /// player's, which <paramref name="extraArgs"/> tells. One of the callbacks comes, on a later frame.
    /// </summary>
    void GetSpinResult(int subjectId, long totalBet, Action<JsonObject?> callback, Action failed, JsonObject? extraArgs = null);

    /// <summary>The machine's jackpots by id; null when it has none.</summary>
    Dictionary<string, JackpotInfo>? GetJackpotInfo(int subjectId);
    int GetCurrentSubjectId();

    /// <summary>The total bets that the player may use, ascending.</summary>
    List<long> GetAvailableBetList(long subjectId);

    /// <summary>The player can pay this bet.</summary>
    bool IsBetEnough(long currentTotalBet);

    /// <summary>The player's level at which the next bet opens.</summary>
    int GetNextUnlockBetLevel();

    /// <summary>The list of bets has changed since the last spin was asked for.</summary>
    bool IsBetListNeedUpdate();

    /// <summary>The multiples of the bet at which the win levels begin, ascending.</summary>
    List<int>? GetWinLevelRange();
    void StoreRecommendBetLevel(long totalBet);

    /// <summary>The index in the list of bets with which a machine starts.</summary>
    int GetRecommendBetLevel();
}

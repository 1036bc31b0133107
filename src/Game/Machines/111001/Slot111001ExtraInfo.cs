using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>This machine's own part of the server's answers.</summary>
public class Slot111001ExtraInfo : ExtraInfo
{
    /// <summary>Lit marks on the way to the super free spins; below 0 nothing has changed.</summary>
    public int freeSpinCount = -1;

    /// <summary>The stage of the super bonus.</summary>
    public int gameInGameStatus;
    public List<Coordinate>? jackpotPositions;

    /// <summary>The bet of the super free spins.</summary>
    public long freeSpinAverageBet;

    public long triggerTotalBet;

    /// <summary>Where the stars of each kind have landed, by symbol id.</summary>
    public Dictionary<string, List<Coordinate>>? bonusGameResult;

    /// <summary>Spins of the super bonus that each kind has left, by symbol id.</summary>
    public Dictionary<string, int>? gameInGameResult;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        freeSpinCount = JsonHelper.Parse("freeSpinCount", -1, json);
        gameInGameStatus = JsonHelper.Parse("gameInGameStatus", 0, json);
        jackpotPositions = JsonHelper.ParseList<Coordinate>("jackpotPositions", null!, json);
        freeSpinAverageBet = JsonHelper.Parse("freeSpinAverageBet", 0L, json);
        triggerTotalBet = JsonHelper.Parse("triggerTotalBet", 0L, json);
        bonusGameResult = JsonHelper.ParseDict<List<Coordinate>>("bonusGameResult", [], json,
            cells => JsonHelper.ParseListValue<Coordinate>(null!, cells) ?? []);
        gameInGameResult = JsonHelper.ParseDict("gameInGameResult", 0, json);
    }
}

using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>This machine's own part of the server's answers.</summary>
public class Slot111001ExtraInfo : ExtraInfo
{
    /// <summary>Lit marks on the way to the super free spins; below 0 nothing has changed.</summary>
    public int freeSpinCount = -1;

    /// <summary>The stage of the super bonus.</summary>
    public int gameInGameStatus;
    public List<Coordinate>? jackpotPositions;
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
        jackpotPositions = json?["jackpotPositions"] is JsonArray cells ? ReadCells(cells) : null;
        freeSpinAverageBet = JsonHelper.Parse("freeSpinAverageBet", 0L, json);
        triggerTotalBet = JsonHelper.Parse("triggerTotalBet", 0L, json);
        bonusGameResult = (json?["bonusGameResult"] as JsonObject)?.ToDictionary(kind => kind.Key, kind => ReadCells(kind.Value as JsonArray));
        gameInGameResult = (json?["gameInGameResult"] as JsonObject)?.ToDictionary(kind => kind.Key, kind => JsonHelper.Parse(kind.Key, 0, json!["gameInGameResult"]));
    }

    static List<Coordinate> ReadCells(JsonArray? cells)
    {
        var list = new List<Coordinate>();
        foreach (var cell in cells ?? [])
        {
            var place = new Coordinate();
            place.Parse(cell);
            list.Add(place);
        }
        return list;
    }
}

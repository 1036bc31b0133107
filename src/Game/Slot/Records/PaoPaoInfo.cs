using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>A set of bubbles over the reels of machine 112007.</summary>
public class PaoPaoInfo : IJsonParseable
{
    /// <summary>Bubbles that stand already.</summary>
    public List<PaoPaoItem>? currentBubbles;

    /// <summary>Bubbles that come in with the next spins.</summary>
    public List<PaoPaoItem>? newBaseBubbles;
    public List<PaoPaoItem>? newSpecialBubbles;

    /// <summary>The bubbles after this spin's step.</summary>
    public List<PaoPaoItem>? advanceBubbleInfos;
    public List<JackpotSymbolInfos>? jackpotSymbolInfos;

    public void Parse(JsonNode? json)
    {
        currentBubbles = JsonHelper.ParseList<PaoPaoItem>("currentBubbles", null!, json);
        newBaseBubbles = JsonHelper.ParseList<PaoPaoItem>("newBaseBubbles", null!, json);
        newSpecialBubbles = JsonHelper.ParseList<PaoPaoItem>("newSpecialBubbles", null!, json);
        newSpecialBubbles?.ForEach(bubble => bubble.special = true);
        advanceBubbleInfos = JsonHelper.ParseList<PaoPaoItem>("advanceBubbleInfos", null!, json);
        jackpotSymbolInfos = JsonHelper.ParseList<JackpotSymbolInfos>("jackpotSymbolInfos", null!, json);
    }
}

/// <summary>One bubble; a big one fills two by two cells from its lower left cell on.</summary>
public class PaoPaoItem : IJsonParseable
{
    const int Big = 2;

    public int type;
    public int col;
    public int row;
    public bool bursted;

    /// <summary>The tree has sent it. Set by the game, from the list that the bubble came in.</summary>
    public bool special;

    /// <summary>The cells that turn wild because of this bubble.</summary>
    public List<Coordinate>? wildPositions;

    public bool IsBig => type == Big;

    public void Parse(JsonNode? json)
    {
        type = JsonHelper.Parse("type", 0, json);
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        bursted = JsonHelper.Parse("bursted", false, json);
        wildPositions = JsonHelper.ParseList<Coordinate>("wildPositions", null!, json);
    }
}

/// <summary>A cell with a jackpot on it.</summary>
public class JackpotSymbolInfos : IJsonParseable
{
    public int jackpotId;
    public int jackpotType;
    public int jackpotLevel;
    public int extraMultiple;
    public int winRate;
    public long winChips;
    public Coordinate? position;

    /// <summary>The jackpot is won in this spin.</summary>
    public bool isTrigger;

    public void Parse(JsonNode? json)
    {
        jackpotId = JsonHelper.Parse("jackpotId", 0, json);
        jackpotType = JsonHelper.Parse("jackpotType", 0, json);
        jackpotLevel = JsonHelper.Parse("jackpotLevel", 0, json);
        extraMultiple = JsonHelper.Parse("extraMultiple", 0, json);
        winRate = JsonHelper.Parse("winRate", 0, json);
        winChips = JsonHelper.Parse("winChips", 0L, json);
        position = JsonHelper.Parse<Coordinate?>("position", null, json);
        isTrigger = JsonHelper.Parse("isTrigger", false, json);
    }
}

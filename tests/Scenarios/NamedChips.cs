using System.Text.Json;
using Parlune.Server.Slots;
using Parlune.Shell;

namespace Parlune.Scenarios;

/// <summary>The amounts that a machine's answers have named since the last paid spin, in the forms in which they can be shown.</summary>
sealed class NamedChips
{
    readonly HashSet<string> all = [], jackpots = [];

    /// <summary>Hornwind's album shows the coins of a card as long as its page lasts.</summary>
    readonly HashSet<string> onCards = [];

    /// <summary>What lies on the reels: by the last answer that has named it, and when the running feature was won.</summary>
    readonly Dictionary<Cell, HashSet<string>> onReels = [], onTrigger = [];

    /// <summary>Those that the latest answer has named.</summary>
    readonly HashSet<Cell> fresh = [];

    long totalBet;

    public IMachine? Machine { get; private set; }

    /// <summary>The jackpots' plates show what the server has named, until they climb again.</summary>
    public bool JackpotsStand { get; private set; }

    /// <summary>Those that were paid.</summary>
    public IEnumerable<string> Jackpots => jackpots;

    public bool Has(string text) => all.Contains(text) || onCards.Contains(text);

    /// <summary>Null when no answer has named an amount for this cell.</summary>
    public IEnumerable<string>? On(Cell cell)
    {
        var (now, before) = (onReels.GetValueOrDefault(cell), onTrigger.GetValueOrDefault(cell));
        return now == null && before == null ? null : (now ?? []).Union(before ?? []);
    }

    public void Add(IMachine machine, Turn turn, JsonElement answer)
    {
        if (turn.Cost > 0)
            ForgetRound();
        jackpots.UnionWith(turn.Gains.Where(gain => gain.JackpotLevel != null).Select(gain => gain.Chips.GetCommaFormat()));
        totalBet = turn.Cost > 0 ? turn.Cost : turn.Panel.StepSpinInfo?.TotalBet ?? turn.Panel.FreeSpinInfo?.TotalBet ?? totalBet;
        Add(machine, answer);
    }

    /// <summary>A player who comes back into a feature is told what lies there.</summary>
    public void Add(IMachine machine, RoomEntry entry, JsonElement answer)
    {
        totalBet = entry.StepSpinInfo?.TotalBet ?? entry.FreeSpinInfo?.TotalBet ?? totalBet;
        Add(machine, answer);
    }

    public void Forget()
    {
        ForgetRound();
        onCards.Clear();
    }

    void ForgetRound()
    {
        all.Clear();
        jackpots.Clear();
        onReels.Clear();
        onTrigger.Clear();
    }

    void Add(IMachine machine, JsonElement answer)
    {
        Machine = machine;
        JackpotsStand = false;
        fresh.Clear();
        // Free spins can bring the same game several times, each with amounts of its own.
        if (answer.Part("extraInfo", "linkBonus", "status")?.GetString() == LinkBonus.Start)
            onReels.Clear();
        Name(totalBet, null, onReels);
        Take("", answer, null, onReels);
    }

    /// <summary>Returns the amount that the item is worth, so that lists can be added up as the game does it.</summary>
    long Take(string name, JsonElement item, Cell? cell, Dictionary<Cell, HashSet<string>> cells)
    {
        switch (item.ValueKind)
        {
            case JsonValueKind.Number:
                long chips = ChipsOf(name, item.GetDouble(), cell != null);
                // A card that is doubled shows its coins before, too.
                if (name == "redeemedChips")
                    onCards.UnionWith([.. FormsOf(chips), .. FormsOf(chips / 2)]);
                return Name(chips, cell, cells);
            case JsonValueKind.Array:
                Name(item.EnumerateArray().Sum(part => Take(name, part, cell, cells)), null, cells);
                return 0;
            case JsonValueKind.Object when name is "recordJackpotValues" or "refreshJackpotValues":
                JackpotsStand = name == "recordJackpotValues";
                NameJackpots(item.GetProperty(Machine!.Jackpot.Key).GetDouble());
                return 0;
            case JsonValueKind.Object:
                cell = CellOf(item) ?? cell;
                return item.EnumerateObject().Max(part =>
                    (long?)Take(part.Name, part.Value, cell, part.Name == "triggerSymbolPanels" ? onTrigger : cells)) ?? 0;
            default:
                return 0;
        }
    }

    long ChipsOf(string name, double number, bool onCell) => name switch
    {
        "param" when !onCell => (long)number,
        "param" or "coinMulti" or "vsRewardList" => Prize.Chips(number, totalBet),
        _ => name.EndsWith("Chips") ? (long)number : 0,
    };

    void NameJackpots(double value)
    {
        var jackpot = Machine!.Jackpot;
        for (int level = 0; level < jackpot.JackpotLevelRatios.Length; level++)
            Name(jackpot.Win(level, value, totalBet).WinChips, null, onReels);
    }

    long Name(long chips, Cell? cell, Dictionary<Cell, HashSet<string>> cells)
    {
        if (chips <= 0)
            return 0;
        string[] forms = FormsOf(chips);
        all.UnionWith(forms);
        if (cell is not { } place)
            return chips;
        if (cells == onReels && fresh.Add(place))
            cells.Remove(place);
        if (!cells.TryAdd(place, [.. forms]))
            cells[place].UnionWith(forms);
        return chips;
    }

    public static string[] FormsOf(long chips) =>
        [chips.GetCommaFormat(), chips.GetAbbreviationFormat(2), chips.GetAbbreviationFormat(1)];

    /// <summary>A spin of its own, as a mini slot has one, says in its extra part where it is played.</summary>
    static Cell? CellOf(JsonElement item) =>
        item.TryGetProperty("col", out var col) && item.TryGetProperty("row", out var row) ? new Cell(col.GetInt32(), row.GetInt32())
        : item.TryGetProperty("extraInfo", out var extra) && extra.TryGetProperty("pos", out var place) ? CellOf(place)
        : null;
}

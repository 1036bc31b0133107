namespace Parlune.Server.Slots;

/// <summary>
/// The "extraInfo" of an answer and the "enterExtra" of a room entry. A machine derives from it and adds its own keys.
/// What is null is not sent.
/// </summary>
public class ExtraInfo
{
    /// <summary>The scatters that have won something; the client celebrates any that are listed.</summary>
    public Cell[]? Scatters { get; set; }

    /// <summary>Filled in while a respin game runs.</summary>
    public LinkBonus? LinkBonus { get; set; }

    /// <summary>Filled in while the ticker stands still: through a bonus, and while a jackpot is celebrated.</summary>
    public Dictionary<string, double>? RecordJackpotValues { get; set; }

    /// <summary>Filled in when the ticker may run again after this answer.</summary>
    public Dictionary<string, double>? RefreshJackpotValues { get; set; }
}

/// <summary>A respin game as the client follows it.</summary>
public sealed record LinkBonus(string Status, long TotalBet, int LeftCount, int TotalCount)
{
    public const string Start = "start";
    public const string Respin = "respin";
    public const string Pick = "pick";
    public const string Award = "award";
    public const string Finish = "finish";
}

public static class ExtraLists
{
    /// <summary>For a key that is sent only when it has something to tell.</summary>
    public static T[]? NullIfEmpty<T>(this T[] items) => items.Length > 0 ? items : null;
}

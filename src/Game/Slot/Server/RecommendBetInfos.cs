namespace Hotfix.Slot;

/// <summary>A bet that the server recommends, filled by field name.</summary>
public class RecommendBetInfos
{
    /// <summary>The index in the list of all base bets.</summary>
    public int betLevel;
    public long totalBet;
}

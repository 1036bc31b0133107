namespace Hotfix;

/// <summary>A page of the lobby's carousel, filled by field name.</summary>
public class FixedBoard
{
    public string? boardId;
    public long endLeftType;
    public long startLeftTime;

    /// <summary>The name of its art.</summary>
    public string? resource;
    public JumpInfo? jumpInfo;

    public FixedAdsType jumpType => (FixedAdsType)(jumpInfo?.jumpType ?? 0);
}

/// <summary>A banner at the head of the machines' list.</summary>
public sealed class FloatedBoard : FixedBoard
{
    /// <summary>The name of an <see cref="AdsTag"/>.</summary>
    public string? tag;
}

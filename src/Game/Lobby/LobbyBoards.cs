namespace Hotfix;

/// <summary>Something that the lobby advertises, filled by field name.</summary>
public abstract class LobbyBoard
{
    public string? boardId;
    public long endLeftType;
    public long startLeftTime;

    /// <summary>The name of its art.</summary>
    public string? resource;
    public JumpInfo? jumpInfo;

    public FixedAdsType jumpType => (FixedAdsType)(jumpInfo?.jumpType ?? 0);
}

/// <summary>A page of the lobby's carousel.</summary>
public sealed class FixedBoard : LobbyBoard;

/// <summary>A banner at the head of the machines' list.</summary>
public sealed class FloatedBoard : LobbyBoard
{
    /// <summary>The name of an <see cref="AdsTag"/>.</summary>
    public string? tag;
}

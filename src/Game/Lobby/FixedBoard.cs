namespace Hotfix;

/// <summary>An advertisement in the lobby's carousel.</summary>
public class FixedBoard
{
    public string? boardId;
    public long endLeftType;
    public long startLeftTime;
    public string? resource;
    public JumpInfo? jumpInfo;
}

/// <summary>An advertisement among the machines' tiles.</summary>
public sealed class FloatedBoard : FixedBoard
{
    public string? tag;
}

namespace Hotfix;

/// <summary>Where a tap on an advertisement leads.</summary>
public sealed class JumpInfo
{
    public int jumpType;
    public string? jumpParam1;
}

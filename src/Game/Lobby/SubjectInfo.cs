namespace Hotfix;

/// <summary>A machine in the lobby, filled by field name.</summary>
public class SubjectInfo
{
    public int subjectId;
    public int unlockLevel;
    public int status;
    public string? tag;
}

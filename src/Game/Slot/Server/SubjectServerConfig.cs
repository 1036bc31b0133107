using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>A machine in the server's table.</summary>
public class SubjectServerConfig : IJsonParseable
{
    public int subjectId;
    public List<int>? jackpotIdList;

    /// <summary>A total bet is a base bet times this.</summary>
    public int virtualLineNum;
    public string title = "";

    public void Parse(JsonNode? json)
    {
        subjectId = JsonHelper.Parse("subjectId", 0, json);
        jackpotIdList = JsonHelper.ParseList("jackpotIdList", 0, json);
        virtualLineNum = JsonHelper.Parse("virtualLineNum", 0, json);
        title = JsonHelper.Parse("title", "", json);
    }
}

using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>A record that reads itself. It may be given null or a value of any kind.</summary>
public interface IJsonParseable
{
    void Parse(JsonNode? jsonObject);
}

using System.Text.Json;

namespace Parlune.Scenarios;

/// <summary>Finds things in the server's answers. Each returns null when there is no such place.</summary>
static class Answers
{
    public static int? Number(this JsonElement answer, params string[] path) => (int?)answer.Chips(path);

    public static long? Chips(this JsonElement answer, params string[] path) =>
        answer.Part(path) is { ValueKind: JsonValueKind.Number } number ? number.GetInt64() : null;

    public static JsonElement? Part(this JsonElement answer, params string[] path)
    {
        foreach (string name in path)
        {
            if (answer.ValueKind != JsonValueKind.Object || !answer.TryGetProperty(name, out answer))
                return null;
        }
        return answer;
    }
}

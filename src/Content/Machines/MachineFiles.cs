using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Content.Build;

namespace Parlune.Content.Machines;

/// <summary>The files that a machine plays by. What its content tells the player is read from them, so the two can't differ.</summary>
static class MachineFiles
{
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static bool IsPortrait(int id) => id / 1000 % 10 == 2;

    public static JsonNode Config(int id) => Read(Sources.Find($"SlotConfig_{id}.json"));

    /// <summary>The server's file.</summary>
    public static JsonNode Odds(int id) => Read(Path.Combine(Sources.Folder, "..", "Server", "Machines", $"{id}", $"Odds_{id}.json"));

    /// <summary>The value at a path of keys and indexes, such as "freeSpins/won" or "panels/0/ColNum".</summary>
    public static T At<T>(this JsonNode file, string path)
    {
        var node = file;
        foreach (string key in path.Split('/'))
        {
            node = (node is JsonArray list ? list.ElementAtOrDefault(int.Parse(key)) : node[key])
                ?? throw new ContentException($"The machine's file has no '{path}'.");
        }
        return node.Deserialize<T>()!;
    }

    /// <summary>The number at a path, as the player reads it.</summary>
    public static string NumberAt(this JsonNode file, string path) => PayTables.Number(file.At<double>(path));

    /// <summary>The values of a weighted table, without the negative ones that stand for jackpots.</summary>
    public static double[] ValuesAt(this JsonNode file, string path) =>
        [.. file.At<JsonNode[]>(path).Select(entry => entry.At<double>("value")).Where(value => value > 0)];

    static JsonNode Read(string file) =>
        ContentException.Naming(file, () => JsonNode.Parse(File.ReadAllText(file), documentOptions: options)!);
}

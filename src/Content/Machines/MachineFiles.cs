using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Content.Build;

namespace Parlune.Content.Machines;

/// <summary>The files that a machine plays by. What its content tells the player is read from them, so the two can't differ.</summary>
static class MachineFiles
{
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>A wrong value shows only when it is read, and its file must be named then.</summary>
    static readonly ConditionalWeakTable<JsonNode, string> names = [];

    public static bool IsPortrait(int id) => id / 1000 % 10 == 2;

    public static JsonNode Config(int id) => Read(Sources.Find($"SlotConfig_{id}.json"));

    /// <summary>The server's file.</summary>
    public static JsonNode Odds(int id) => Read(Path.Combine(Sources.Folder, "..", "Server", "Machines", $"{id}", $"Odds_{id}.json"));

    /// <summary>The value at a path of keys and indexes, such as "freeSpins/won" or "panels/0/ColNum".</summary>
    public static T At<T>(this JsonNode file, string path) => file.Read(path, node => node.Deserialize<T>()!);

    /// <summary>The entries of the list at a path, to be read further.</summary>
    public static JsonNode[] EntriesAt(this JsonNode file, string path) => file.Read(path, node => node.AsArray().ToArray())!;

    /// <summary>The number at a path, as the player reads it.</summary>
    public static string NumberAt(this JsonNode file, string path) => PayTables.Number(file.At<double>(path));

    /// <summary>The values of a weighted table, without the negative ones that stand for jackpots.</summary>
    public static double[] ValuesAt(this JsonNode file, string path) =>
        [.. file.EntriesAt(path).Select(entry => entry.At<double>("value")).Where(value => value > 0)];

    static JsonNode Read(string file)
    {
        var content = ContentException.Naming(file, () => JsonNode.Parse(File.ReadAllText(file), documentOptions: options)!);
        names.Add(content, file);
        return content;
    }

    static T Read<T>(this JsonNode file, string path, Func<JsonNode, T> read)
    {
        var node = file;
        try
        {
            foreach (string key in path.Split('/'))
                node = (node is JsonArray list ? list.ElementAtOrDefault(int.Parse(key)) : node[key]) ?? throw new JsonException($"It has no '{key}'.");
            return read(node);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            throw new ContentException($"{node.GetPath()}: {exception.Message}", names.TryGetValue(file.Root, out string? name) ? name : null);
        }
    }
}

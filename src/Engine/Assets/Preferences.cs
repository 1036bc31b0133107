using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Engine;

/// <summary>
/// Whole numbers, fractions and texts by key. Reads come from memory; a set value is on the disk before the call
/// returns, in a second file that then replaces the first.
/// </summary>
public sealed class Preferences
{
    readonly string file;
    readonly Log log;
    readonly Dictionary<string, object> values = [];

    internal Preferences(string folder, Log log)
    {
        this.log = log;
        file = Path.Combine(folder, "preferences.json");
        Read();
    }

    public int Get(string key, int fallback) => values.GetValueOrDefault(key) is int value ? value : fallback;
    public float Get(string key, float fallback) => values.GetValueOrDefault(key) is float value ? value : fallback;
    public string Get(string key, string fallback) => values.GetValueOrDefault(key) as string ?? fallback;
    public bool Has(string key) => values.ContainsKey(key);

    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);
    public void Set(string key, string value) => Put(key, value);

    /// <summary>Reaches the disk with the next set value or <see cref="Save"/>.</summary>
    public void Delete(string key) => values.Remove(key);

    public void DeleteAll() => values.Clear();

    public void Save()
    {
        var json = new JsonObject();
        foreach (var (key, value) in values)
        {
            json[key] = value switch
            {
                int number => new JsonObject { ["int"] = number },
                float number => new JsonObject { ["float"] = number.ToString("R", CultureInfo.InvariantCulture) },
                _ => JsonValue.Create((string)value),
            };
        }
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            string next = file + ".new";
            using (var stream = new FileStream(next, OwnersOnly()))
            {
                stream.Write(JsonSerializer.SerializeToUtf8Bytes(json));
                stream.Flush(flushToDisk: true);
            }
            File.Move(next, file, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error($"The preferences can't be saved: {exception.Message}");
        }
    }

    /// <summary>Other users of the computer must not read the player's login data.</summary>
    static FileStreamOptions OwnersOnly()
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    void Put(string key, object value)
    {
        if (Equals(values.GetValueOrDefault(key), value))
            return;
        values[key] = value;
        Save();
    }

    void Read()
    {
        if (!File.Exists(file))
            return;
        try
        {
            foreach (var (key, node) in JsonNode.Parse(File.ReadAllBytes(file))!.AsObject())
            {
                values[key] = node switch
                {
                    JsonObject entry when entry["int"] is { } number => number.GetValue<int>(),
                    JsonObject entry => float.Parse(entry["float"]!.GetValue<string>(), CultureInfo.InvariantCulture),
                    _ => node!.GetValue<string>(),
                };
            }
        }
        catch (Exception exception)
        {
            log.Warning($"The preferences were damaged and start anew: {exception.Message}");
            values.Clear();
            File.Copy(file, file + ".damaged", overwrite: true);
        }
    }
}

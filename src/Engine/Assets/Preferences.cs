using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Parlune.Engine;

/// <summary>
/// Whole numbers, fractions and texts by key. Reads come from memory; a set value is at once on its way to the disk, and
/// no frame waits for that. A damaged file loses only the entries that can't be read.
/// </summary>
public sealed partial class Preferences
{
    readonly string file;
    readonly Log log;
    readonly Dictionary<string, object> values = [];
    bool unsaved;

    // Each write begins when the one before it has ended: what a crash leaves is never older than what was there.
    Task writing = Task.CompletedTask;
    volatile bool failed;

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

    /// <summary>Reaches the disk with the next set value, at the latest when the game restarts or ends.</summary>
    public void Delete(string key) => unsaved |= values.Remove(key);

    public void DeleteAll()
    {
        values.Clear();
        unsaved = true;
    }

    /// <summary>Returns when all is on the disk.</summary>
    internal void Flush()
    {
        Save();
        writing.Wait();
    }

    void Save()
    {
        if (!unsaved && !failed)
            return;
        unsaved = false;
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
        byte[] content = JsonSerializer.SerializeToUtf8Bytes(json);
        writing = writing.ContinueWith(_ => failed = !TryWrite(content), TaskScheduler.Default);
    }

    bool TryWrite(byte[] content)
    {
        try
        {
            PrivateFile.Write(file, content);
            return true;
        }
        catch (Exception exception)
        {
            log.Error($"The preferences can't be saved: {exception.Message}");
            return false;
        }
    }

    void Put(string key, object value)
    {
        unsaved |= !Equals(values.GetValueOrDefault(key), value);
        values[key] = value;
        Save();
    }

    void Read()
    {
        if (!File.Exists(file))
            return;
        try
        {
            string text = File.ReadAllText(file);
            if (TryTake(text))
                return;
            foreach (Match entry in Entry().Matches(text))
                TryTake($"{{{entry.Value}}}");
            log.Warning($"The preferences were damaged; {values.Count} entries could be read.");
            File.Copy(file, file + ".damaged", overwrite: true);
            unsaved = true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error($"The preferences can't be loaded: {exception.Message}");
        }
    }

    /// <summary>Takes the entries of a JSON object; false at the first fault.</summary>
    bool TryTake(string json)
    {
        try
        {
            foreach (var (key, node) in JsonNode.Parse(json)!.AsObject())
            {
                values[key] = node switch
                {
                    JsonObject entry when entry["int"] is { } number => number.GetValue<int>(),
                    JsonObject entry => float.Parse(entry["float"]!.GetValue<string>(), CultureInfo.InvariantCulture),
                    _ => node!.GetValue<string>(),
                };
            }
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    /// <summary>
    /// A key with its value. Quotes inside texts are saved as \u0022, so every quote is a delimiter. A text that has lost
    /// its closing quote would end at the next key's opening one: the look-ahead rules that out.
    /// </summary>
    [GeneratedRegex("""
        "[^"]*":(\{"\w+":[^{}:]*\}|"[^"]*"(?![^",]*":))
        """)]
    private static partial Regex Entry();
}

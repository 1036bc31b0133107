using System.Text.Json;

namespace Parlune.Server.Http;

/// <summary>The records the game sends about itself, one per line.</summary>
sealed class StatisticsFile(string path)
{
    // Any client can post records, so the size is limited.
    const long largest = 64 * 1024 * 1024;

    readonly Lock access = new();

    public void Append(JsonElement record)
    {
        string line = JsonSerializer.Serialize(record) + "\n";
        lock (access)
        {
            if (new FileInfo(path) is { Exists: true, Length: > largest })
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, line);
        }
    }
}

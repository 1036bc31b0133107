using Parlune.Engine;

namespace Parlune.App;

/// <summary>Writes the log of the last run to a file, and what is wrong to the console too.</summary>
sealed class LogFile : IDisposable
{
    readonly Lock gate = new();
    readonly StreamWriter file;

    public LogFile(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // A second game of this player may have it open.
        file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        Log.Written += Write;
    }

    public Log Log { get; } = new();

    void Write(LogLevel level, string text)
    {
        try
        {
            lock (gate)
                file.WriteLine($"{TimeProvider.System.GetLocalNow():HH:mm:ss.fff} {level}: {text}");
            if (level != LogLevel.Info)
                Console.Error.WriteLine($"{level}: {text}");
        }
        catch (IOException)
        {
            // A full disk or a closed terminal is no reason to end the game.
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }
}

using Parlune.Engine;

namespace Parlune.App;

/// <summary>Writes the log of the last run to a file, and what is wrong to the console too.</summary>
sealed class LogFile : IDisposable
{
    readonly Lock gate = new();
    readonly StreamWriter file = StreamWriter.Null;

    /// <summary>Without a path, or where the file can't be made, there is only the console.</summary>
    public LogFile(string? path)
    {
        Log.Written += Write;
        if (path == null)
            return;
        try
        {
            // Without a buffer, so that a line that found no room on the disk isn't tried again at the end.
            file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0))
            {
                AutoFlush = true,
            };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There will be no log: {exception.Message}");
        }
    }

    public Log Log { get; } = new();

    void Write(LogLevel level, string text)
    {
        try
        {
            if (level != LogLevel.Info)
                Console.Error.WriteLine($"{level}: {text}");
            lock (gate)
                file.WriteLine($"{TimeProvider.System.GetLocalNow():HH:mm:ss.fff} {level}: {text}");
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

namespace Parlune.Content.Build;

/// <summary>
/// Shows progress while a fresh clone builds its content. "dotnet run" hides a build's output, so progress is
/// written to the terminal directly; without a terminal it goes to standard output.
/// </summary>
static class Terminal
{
    public static TextWriter Open()
    {
        if (!Console.IsOutputRedirected)
            return Console.Out;
        try
        {
            var device = new FileStream(OperatingSystem.IsWindows() ? "CONOUT$" : "/dev/tty", FileMode.Open, FileAccess.Write);
            return new StreamWriter(device) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return Console.Out;
        }
    }
}

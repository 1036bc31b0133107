namespace Parlune.Content.Build;

/// <summary>
/// Where the player of a fresh clone looks while the content is made for the first time. "dotnet run" keeps what a
/// build says to itself, so that it goes to the terminal directly; without one it is said as usual.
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

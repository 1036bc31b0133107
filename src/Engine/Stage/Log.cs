namespace Parlune.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The engine's log. Tests and hosts listen to <see cref="Written"/>.</summary>
public sealed class Log
{
    public event Action<LogLevel, string>? Written;

    public void Info(string text) => Written?.Invoke(LogLevel.Info, text);
    public void Warning(string text) => Written?.Invoke(LogLevel.Warning, text);
    public void Error(string text) => Written?.Invoke(LogLevel.Error, text);
    public void Error(Exception exception) => Error(exception.ToString());
}

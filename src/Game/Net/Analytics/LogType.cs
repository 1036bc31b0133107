namespace Hotfix;

/// <summary>The kinds of records that the collector knows.</summary>
public static class LogType
{
    public const string Benchmark = "Benchmark";
    public const string Event = "Event";
    public const string Error = "AppError";
    public const string DeviceInfo = "DeviceInfo";
    public const string Balance = "Balance";
}

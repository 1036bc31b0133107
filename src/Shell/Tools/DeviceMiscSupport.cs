using System.Runtime.InteropServices;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>What the server and the statistics are told about this device.</summary>
public static class DeviceMiscSupport
{
    const string InstallationKey = "RandomId";

    /// <summary>Made up at the first start and kept since. It stands for the device: no other id of it is read.</summary>
    public static string InstallationId
    {
        get
        {
            var preferences = Launch.Stage.Preferences;
            if (!preferences.Has(InstallationKey))
                preferences.Set(InstallationKey, Guid.NewGuid().ToString());
            return preferences.Get(InstallationKey, "");
        }
    }

    public static string OsVersion => RuntimeInformation.OSDescription;
    public static string Processor => $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores";
    public static string Model => RuntimeInformation.RuntimeIdentifier;

    /// <summary>In megabytes.</summary>
    public static int MemorySize => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static ScreenFacts Screen => Launch.Stage.Screen is { Window: { } window }
        ? window.Facts
        : new ScreenFacts(Launch.Stage.Screen.Width, Launch.Stage.Screen.Height, 60);

    /// <summary>Null where the processor draws.</summary>
    public static GraphicsFacts? Graphics => Launch.Stage.Screen.Window?.Graphics;

    /// <summary>Desktops have none.</summary>
    public static string GetAndroidId() => "none";
}

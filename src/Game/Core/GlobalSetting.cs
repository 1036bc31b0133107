using Parlune.Shell;

namespace Hotfix;

/// <summary>Where the game finds its servers.</summary>
public static class GlobalSetting
{
    public const string bundleVersion = "v10";

    public static string loginServerUrl => Launch.Settings.GameHost;
    public static int port => Launch.Settings.GamePort;
}

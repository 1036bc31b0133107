namespace Parlune.Shell;

/// <summary>Facts of the installed package.</summary>
public static class PackageSetting
{
    public const string packageVersion = "0.0.3";
    public const long versionCode = 7;

    const string ContentServerKey = "AddressablesUrl_Production";

    /// <summary>The content server's address, from the settings.</summary>
    public static string url { get; set; } = "";

    /// <summary>Where newer content comes from. A stored preference overrides the settings.</summary>
    public static string AddressablesUrl => Launch.Stage.Preferences.Get(ContentServerKey, url);

    /// <summary>Chooses one of the content server's numbered versions; 0 is the released one.</summary>
    public static void SetResourceServerIndex(int index) =>
        url += index == 0 ? "/parlune_android/current_version" : $"/parlune_android_{index}/current_version";
}

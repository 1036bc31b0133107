using Parlune.Shell;

namespace Hotfix;

public enum ServerUrlType
{
    LOGIN_SERVER_URL,
    RESOURCES_SERVER_URL,
    RESOURCES_SERVER_URL_BACKUP,
    LOG_SERVER_URL,
    PURCHASE_URL,
    NOTIFICATION_SERVER_URL,
}

public enum VersionStatus { VERSION_RELEASE, VERSION_DEBUG, VERSION_LOCAL }

/// <summary>Where the game finds its servers.</summary>
public static class GlobalSetting
{
    public const string bundleVersion = "v10";

    static readonly string[] pageLanguages = ["de", "es", "fr", "it", "ja", "ko", "pt", "ru"];

    public static string loginServerUrl => Launch.Settings.GameHost;
    public static int port => Launch.Settings.GamePort;

    /// <summary>Answers which client versions are still served.</summary>
    public static string serverStatusWebServer => Launch.Settings.StatusAddress;

    public static VersionStatus versionStatus => Launch.Settings.Dev ? VersionStatus.VERSION_DEBUG : VersionStatus.VERSION_RELEASE;

    /// <summary>Where the game is rated; empty when it comes from no store.</summary>
    public static string storeUrl => Launch.Settings.StoreAddress;

    /// <summary>Empty when there is none.</summary>
    public static string fanPageUrl => Launch.Settings.FanPageAddress;

    /// <summary>The servers that the settings name for developers, then the usual one.</summary>
    public static List<ServerData> GetDebugServerList() => [.. Launch.Settings.DebugServers, new("Usual server", loginServerUrl, port)];

    /// <summary>Empty: the content server is chosen by the shell, before the game runs.</summary>
    public static List<ServerData> GetResourceServerList() => [];

    /// <summary>The privacy policy in the player's language, or in English.</summary>
    public static string GetPolicyVersionUrl() => Page("privacypolicy");

    /// <summary>The terms of service in the player's language, or in English.</summary>
    public static string GetServicePageUrl() => Page("termsofservice");

    static string Page(string name)
    {
        string language = Launch.Stage.Screen.Window?.Language ?? "";
        string suffix = !pageLanguages.Contains(language) ? "" : language == "pt" ? "_pt-br" : $"_{language}";
        return $"{Launch.Settings.PagesAddress}/{name}{suffix}.html";
    }
}

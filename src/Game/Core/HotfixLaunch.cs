using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The module's entry.</summary>
public static class HotfixLaunch
{
    // Which of the supported versions are this client's.
    const string ClientKind = "3";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>The shell calls this by name once the module is loaded.</summary>
    public static void Start(bool isHotfix) => CheckPackageIsSupport();

    /// <summary>The game begins unless the server says that this package is too old; without an answer it begins too.</summary>
    static void CheckPackageIsSupport() => Web.Get(GlobalSetting.serverStatusWebServer, patience, answer =>
    {
        if (answer != null && BuildInSystemDialog.instance is { } dialog && !IsSupported(PackageSetting.packageVersion, answer))
            ShowForceDialog(dialog);
        else
            RunGame();
    });

    public static void RunGame()
    {
        try
        {
            new Client().RunGame();
        }
        catch (Exception exception)
        {
            Launch.OnModuleFailed("RunGameError", exception.ToString());
        }
    }

    /// <summary>Is the package at least as new as the oldest version that the status service's answer names?</summary>
    internal static bool IsSupported(string packageVersion, string answer)
    {
        try
        {
            var node = JsonNode.Parse(answer);
            foreach (string key in (string[])["data", "serverInfo", "supportClientVersions", ClientKind])
                node = (node as JsonObject)?[key];
            return node is not JsonValue value || !value.TryGetValue(out string? oldest)
                || !Version.TryParse(oldest.Contains('.') ? oldest : oldest + ".0", out var required) || Version.Parse(packageVersion) >= required;
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            // The second exception is thrown for an object with a duplicate key.
            return true;
        }
    }

    static void ShowForceDialog(BuildInSystemDialog dialog) => dialog.ShowDialog(
        "Our new version of the game is available now!", "Update", () =>
        {
            Launch.Stage.Screen.Window?.OpenAddress(GlobalSetting.storeUrl);
            Launch.Stage.Quit();
        }, "We've improved!");
}

using System.Text.Json;

namespace Parlune.Shell;

/// <summary>A game server that a developer can choose at the login.</summary>
public sealed record ServerData(string serverName, string serverUrl, int serverPort);

/// <summary>What differs from one installation to the next. An address that is empty is not asked.</summary>
public sealed record Settings
{
    /// <summary>Without a host, the program plays against a server of its own.</summary>
    public string GameHost { get; init; } = "";
    public int GamePort { get; init; } = 80;

    /// <summary>Answers which client versions the game still serves.</summary>
    public string StatusAddress { get; init; } = "";

    /// <summary>Takes the statistics records.</summary>
    public string CollectorAddress { get; init; } = "";

    /// <summary>Has newer content. Without an address the game plays what lies beside it.</summary>
    public string ContentAddress { get; init; } = "";

    /// <summary>For a content server that keeps several versions side by side.</summary>
    public int? ContentServerIndex { get; init; }

    /// <summary>The public key of those whose content counts when it comes from there.</summary>
    public string ContentKey { get; init; } = "";

    // Where these three are empty, they are pages beside the terms.
    public string HelpAddress { get; init; } = "";
    public string StoreAddress { get; init; } = "";
    public string FanPageAddress { get; init; } = "";

    /// <summary>Start of the addresses of the policy and terms pages.</summary>
    public string PagesAddress { get; init; } = "";

    public string HelpDeskKey { get; init; } = "";
    public string HelpDeskDomain { get; init; } = "";
    public string HelpDeskAppId { get; init; } = "";

    /// <summary>Where the machines' files are being edited; see <see cref="MachineTuner"/>.</summary>
    public string MachineFolder { get; init; } = "";

    /// <summary>Shows the frame time, and offers <see cref="DebugServers"/> before the login.</summary>
    public bool Dev { get; init; }

    public IReadOnlyList<ServerData> DebugServers { get; init; } = [];

    public Settings WithDefaultPages()
    {
        return this with
        {
            HelpAddress = OrPage(HelpAddress, "help"),
            StoreAddress = OrPage(StoreAddress, "rate"),
            FanPageAddress = OrPage(FanPageAddress, "fans"),
        };

        string OrPage(string address, string page) => address.Length > 0 || PagesAddress.Length == 0 ? address : $"{PagesAddress}/{page}.html";
    }

    /// <summary>Reads a settings file. What it lacks keeps its default; so does everything when there is no file.</summary>
    public static Settings Read(string file)
    {
        if (!File.Exists(file))
            return new Settings();
        try
        {
            return JsonSerializer.Deserialize<Settings>(File.ReadAllBytes(file), JsonSerializerOptions.Web) ?? new Settings();
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"The settings in '{file}' can't be read: {exception.Message}", exception);
        }
    }
}

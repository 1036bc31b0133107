namespace Parlune.App;

/// <summary>How a game is started.</summary>
public sealed record PlayOptions
{
    public const string Usage = """
        Parlune [LINK] [--data DIR] [--software] [--tune DIR] [--dev]

          LINK        an address that opens the game with a reward, like zorvala://open?rk=KEY
          --data      where the player's data is kept; by default it is kept for each user of the computer
          --software  draws with the processor even where there is a graphics card
          --tune      plays changes to the machines' files in this folder as soon as they are saved
          --dev       takes commands from the terminal that force outcomes and change the player; "help" lists them
          --help      shows this text
        """;

    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Parlune");

    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Names the servers, where they are not the program's own.</summary>
    public string SettingsFile { get; init; } = Path.Combine(AppContext.BaseDirectory, "settings.json");

    public string? Link { get; init; }
    public string MachineFolder { get; init; } = "";
    public bool Software { get; init; }

    /// <summary>Makes chance repeatable, in the game and on the server.</summary>
    public int? Seed { get; init; }

    /// <summary>What the clock of game and server shows at the start, if not the true time. The days are then those of UTC.</summary>
    public DateTimeOffset? StartTime { get; init; }

    /// <summary>Lets the server take a developer's commands.</summary>
    public bool Dev { get; init; }

    /// <summary>Null when the arguments can't be understood.</summary>
    public static PlayOptions? Parse(string[] arguments)
    {
        var options = new PlayOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            switch (arguments[i])
            {
                case "--data" when i + 1 < arguments.Length && arguments[i + 1].Length > 0:
                    options = options with { DataFolder = Path.GetFullPath(arguments[++i]) };
                    break;
                case "--tune" when i + 1 < arguments.Length:
                    options = options with { MachineFolder = arguments[++i] };
                    break;
                case "--dev":
                    options = options with { Dev = true };
                    break;
                case "--software":
                    options = options with { Software = true };
                    break;
                case var link when link.Contains("://"):
                    options = options with { Link = link };
                    break;
                default:
                    return null;
            }
        }
        return options;
    }
}

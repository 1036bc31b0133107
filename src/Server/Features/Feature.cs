using Parlune.Server.Connections;

namespace Parlune.Server.Features;

/// <summary>
/// A part of the game's rules: levels, the shop, the piggy bank. Every class derived from this one is found at the start
/// and made once for all players, so what belongs to one player lies in a <see cref="Players.Saved{T}"/>, not in a field.
/// </summary>
abstract class Feature(Casino casino)
{
    protected Casino Casino => casino;

    /// <summary>The kinds of reward that <see cref="Request.Grant(Reward)"/> hands to this feature.</summary>
    public virtual ItemType[] ItemTypes => [];

    public virtual DevCommand[] Commands => [];

    /// <summary>Gives a reward of one of its <see cref="ItemTypes"/>, and returns the settlement that the client reads.</summary>
    public virtual object Grant(Request request, Reward reward) => throw new NotSupportedException($"{GetType().Name} grants nothing.");

    public virtual void OnLogin(Request request) { }

    /// <summary>Every request that a machine has played, paid or not. A level that it brings is already counted.</summary>
    public virtual void OnSpin(Request request, in Spin spin) { }

    /// <summary>Follows <see cref="OnSpin"/> when a paid spin and all that it has triggered are over.</summary>
    public virtual void OnRoundFinished(Request request, in Round round) { }

    /// <summary>The player has just risen by one level.</summary>
    public virtual void OnLevelUp(Request request) { }
}

/// <summary>A feature that the client addresses by its number.</summary>
interface IClientFeature
{
    FeatureType Type { get; }

    /// <summary>All the client needs to know, after a login or when it asks again.</summary>
    object Info(Request request);

    /// <summary>Carries out an action and returns its "actionResult".</summary>
    object? Use(Request request, int action, Fields data) => throw RefusedException.UnknownAction(action);
}

enum FeatureType
{
    Level = 1,
    Vip = 2,
    Slots = 3,
    FreeBonus = 4,
    Shop = 5,
    Inbox = 6,
    Missions = 7,
    Guide = 8,
    HotDay = 10,
    Quest = 11,
}

/// <param name="Stake">The chips it cost: 0 for free spins, respins and picks.</param>
/// <param name="InBonusGame">It leads into a game that the client plays before it shows anything else, such as a new level.</param>
readonly record struct Spin(int SubjectId, long Stake, bool InBonusGame);

/// <summary>A paid spin together with all the free spins and bonus games that came of it.</summary>
readonly record struct Round(int SubjectId, long Bet, long Win)
{
    const int bigWinLevel = 5;

    public int WinLevel => Slots.WinInfo.LevelOf((double)Win / Bet);
    public bool IsBigWin => WinLevel >= bigWinLevel;
}

/// <summary>A feature's own development command. It runs as a request of the player who logged in last.</summary>
/// <param name="Usage">The command's name, then its arguments: "piggy CHIPS".</param>
/// <param name="Run">Gets the words after the name. Failing to parse one, or reading past the last, shows the help.</param>
sealed record DevCommand(string Usage, string Help, Action<Request, string[]> Run)
{
    public string Name => Usage.Split(' ')[0];
}

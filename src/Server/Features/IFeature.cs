using Parlune.Server.Connections;

namespace Parlune.Server.Features;

/// <summary>One of the numbered parts of the game whose data the server keeps.</summary>
interface IFeature
{
    int Type { get; }

    /// <summary>All the client needs to know after a login.</summary>
    object Info(Session session);

    FeatureAnswer Use(Session session, int action, Fields data);
}

/// <param name="FeatureResults">News for other features, by their type.</param>
readonly record struct FeatureAnswer(object? ActionResult = null, Dictionary<string, object>? FeatureResults = null);

/// <summary>Something granted: what it is, how much, and what the player then has.</summary>
/// <param name="FeatureResults">News that take the place of the plain sum.</param>
sealed record Settlement(int Type, long Delta, long Current, Dictionary<string, object>? FeatureResults = null)
{
    public const int Chips = 1;
    public const int VipPoints = 2001;
}

using System.Text.Json;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Guide;

/// <summary>Keeps which steps the client has guided the player through. What they mean is the client's business.</summary>
sealed class GuideFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int updateSteps = 801;
    const int longestSteps = 2000;

    readonly Saved<GuideState> saved = new("guide");

    public FeatureType Type => FeatureType.Guide;

    public object Info(Request request) => new { guideInfo = JsonSerializer.Deserialize<JsonElement>(saved.Get(request).Steps) };

    public object? Use(Request request, int action, Fields data)
    {
        if (action != updateSteps)
            throw RefusedException.UnknownAction(action);
        saved.Set(request, saved.Get(request) with { Steps = data.ObjectText("guideInfo", most: longestSteps) });
        return null;
    }
}

sealed record GuideState
{
    /// <summary>The client's own JSON object.</summary>
    public string Steps { get; init; } = "{}";
}

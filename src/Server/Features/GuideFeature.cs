using System.Text.Json;
using Parlune.Server.Connections;

namespace Parlune.Server.Features;

/// <summary>Keeps which steps the client has guided the player through. What they mean is the client's business.</summary>
sealed class GuideFeature : IFeature
{
    const int updateStep = 801;
    const int longestNotes = 2000;

    public int Type => 8;

    public object Info(Session session) => new { guideInfo = JsonSerializer.Deserialize<JsonElement>(session.Player.Guide) };

    public FeatureAnswer Use(Session session, int action, Fields data)
    {
        if (action != updateStep)
            throw new RefusedException($"action {action}");
        // Written anew, because not all that can be read can be written: such notes would keep the player out for ever.
        string notes = JsonSerializer.Serialize(data.OptionalObject("guideInfo") ?? throw new RefusedException("no steps"), Wire.Options);
        if (notes.Length > longestNotes)
            throw new RefusedException("too many steps");
        session.Save(session.Player with { Guide = notes });
        return new FeatureAnswer();
    }
}

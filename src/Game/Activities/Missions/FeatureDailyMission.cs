using System.Text.Json.Nodes;

namespace Hotfix;

public class FeatureDailyMission(Client client) : FeatureBase(FeatureType.MISSION, client)
{
    public void UpdateScoreInfo(JsonObject info) { }
}

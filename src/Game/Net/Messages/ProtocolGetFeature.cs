/*
 * Asks the server for a list of feature types and keeps the answer as FeatureInfoData for the
 * caller to read.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Asks for the data of some features.</summary>
public sealed class ProtocolGetFeature(IReadOnlyList<int> featureTypeList) : Protocol(LogicRoute)
{
    public FeatureInfoData? resolvedData { get; private set; }

    public override JsonObject GetSendJsonProtocolData()
    {
        var body = Body(ProtocolType.C2SGetFeatures);
        body["featureTypeList"] = new JsonArray([.. featureTypeList.Select(type => JsonValue.Create(type))]);
        return body;
    }

    protected override bool ParseResponse(JsonObject response)
    {
        if (!base.ParseResponse(response))
            return false;
        // Reached only once the base class has accepted the response; until then resolvedData
        // stays null.
        resolvedData = new FeatureInfoData(response);
        return true;
    }
}

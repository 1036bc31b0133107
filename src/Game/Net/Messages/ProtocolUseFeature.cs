using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Lets a feature do something: a spin, a claim, a purchase.</summary>
public sealed class ProtocolUseFeature(int featureType, int actionType, JsonObject? actionData) : Protocol(LogicRoute)
{
    public JsonObject? actionData { get; } = actionData;
    public ServerData? resolvedData { get; private set; }

    public override JsonObject GetSendJsonProtocolData()
    {
        var body = Body(ProtocolType.C2SUseFeatures);
        body["featureType"] = featureType;
        body["actionType"] = actionType;
        body["actionData"] = actionData?.DeepClone();
        return body;
    }

    protected override bool ParseResponse(JsonObject response)
    {
        if (!base.ParseResponse(response))
            return false;
        resolvedData = new ServerData
        {
            featureType = JsonHelper.Parse("featureType", 0, response),
            actionType = JsonHelper.Parse("actionType", 0, response),
            actionResult = JsonHelper.Parse<JsonObject?>("actionResult", null, response),
            featureResults = JsonHelper.Parse<JsonObject?>("featureResults", null, response),
        };
        return true;
    }

    public sealed class ServerData
    {
        public int featureType;
        public int actionType;

        /// <summary>What the action itself has brought.</summary>
        public JsonObject? actionResult;

        /// <summary>What it has changed in other features, for the registry to hand out.</summary>
        public JsonObject? featureResults;
    }
}

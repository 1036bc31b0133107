using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Data of features by their type in decimal digits, in the server's order.</summary>
public sealed class FeatureInfoData(JsonObject response)
{
    public readonly Dictionary<string, JsonObject?>? featureInfoMap =
        JsonHelper.ParseDict("featureInfoMap", null, response, static info => info as JsonObject);
}

using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What the server needs to verify a purchase.</summary>
public sealed record VerifyData(string transactionId, string productId, string receipt, string signature, ShopType shopType)
{
    public static VerifyData Of(StoreProduct product, ShopType shopType)
    {
        var payload = Read<Payload>(Read<IapRecipet>(product.receipt).Payload);
        return new VerifyData(product.transactionId, product.id, payload.json ?? "", payload.signature ?? "", shopType);
    }

    static T Read<T>(string? text) where T : new() => JsonHelper.ResolveEntity<T>(JsonNode.Parse(text ?? "{}")!.AsObject());

    public JsonObject ToJson() => new()
    {
        ["receipt"] = receipt,
        ["signature"] = signature,
        ["productId"] = productId,
        ["transactionId"] = transactionId,
        ["purchaseState"] = null,
        ["shopType"] = (int)shopType,
    };
}

/// <summary>The store's receipt, filled by field name.</summary>
public sealed class IapRecipet
{
    public string? Store;

    /// <summary>A <see cref="Hotfix.Payload"/> as JSON text.</summary>
    public string? Payload;
}

/// <summary>What the store says of a purchase, and its signature under that.</summary>
public sealed class Payload
{
    public string? json;
    public string? signature;
}

using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What the server needs to verify a purchase.</summary>
public sealed record VerifyData(string transactionId, string productId, string receipt, string signature, ShopType shopType)
{
    /// <summary>The store's receipt is JSON whose payload is JSON once more.</summary>
    public static VerifyData Of(StoreProduct product, ShopType shopType)
    {
        var payload = JsonNode.Parse(JsonHelper.Parse("Payload", "{}", JsonNode.Parse(product.receipt)));
        return new VerifyData(
            product.transactionId, product.id, JsonHelper.Parse("json", "", payload), JsonHelper.Parse("signature", "", payload), shopType);
    }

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

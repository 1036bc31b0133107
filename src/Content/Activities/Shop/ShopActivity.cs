using Parlune.Content.Audio;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Activities.Shop;

sealed class ShopActivity() : Activity("Shop")
{
    public override IEnumerable<string> Atlases => ["ShopAtlas"];

    public override IEnumerable<Node> Templates =>
    [
        PurchaseDialogs.Collect("IAPCollectView"), PurchaseDialogs.Collect("IAPCollectView_v"), PurchaseDialogs.Failure(),
    ];

    public override Recipes Sounds => new()
    {
        { "Shop_Purchase", () => LevelUp() },
    };
}

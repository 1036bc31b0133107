namespace Parlune.Content.Activities.Shop;

sealed class ShopActivity() : Activity("Shop")
{
    public override IEnumerable<string> Atlases => ["ShopAtlas"];
}

namespace Parlune.Content.Activities.Piggy;

sealed class PiggyActivity() : Activity("Piggy")
{
    public override IEnumerable<string> Atlases => ["PiggyAtlas"];
}

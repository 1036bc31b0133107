namespace Parlune.Content.Activities.Missions;

sealed class MissionsActivity() : Activity("Missions")
{
    public override IEnumerable<string> Atlases => ["MissionsAtlas"];
}

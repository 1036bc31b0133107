namespace Parlune.Content.Activities.Quest;

sealed class QuestActivity() : Activity("Quest")
{
    public override IEnumerable<string> Atlases => ["QuestAtlas"];
}

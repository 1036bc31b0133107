/*
 * Binds the quest's lobby button to the map and redraws it whenever the quest is refreshed, while
 * the base class gets the feature whose lock it shows from Feature.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>The quest's button in the lobby.</summary>
[Entrance("QuestEntranceView")]
public sealed class QuestEntranceView(Node node) : LockedEntranceView(node)
{
    protected override LevelLockedFeature? Feature => Client.Quest;

    public override void BindingViewVariable() => BindButtons("QuestBtn", OnQuestClick);

    static void OnQuestClick() => Client.Quest.PopupMainUIDialog(QuestMapTrigger.EntranceClick);

    public override void OnViewReady()
    {
        SubscribeEvent<EventQuestRefresh>(_ => UpdateContent());
        UpdateContent();
    }
}

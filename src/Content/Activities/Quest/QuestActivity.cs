/*
 * Supplies the quest's atlases, templates and sounds, and a locked entrance button for the quest's
 * place at the foot of the lobby; any other entrance gets nothing. QuestMap, QuestWidget and
 * QuestDialogs build the templates.
 */
using Parlune.Content.Audio;
using Parlune.Content.Audio.Effects;
using Parlune.Engine;

namespace Parlune.Content.Activities.Quest;

sealed class QuestActivity() : Activity("Quest")
{
    public override IEnumerable<string> Atlases => ["QuestAtlas", "DovidQuestAtlas"];

    public override IEnumerable<Node> Templates => [QuestMap.Dialog(), QuestWidget.Widget(), .. QuestDialogs.All];

    public override Recipes Sounds => new()
    {
        { "Quest_Step", () => Effect.Sparkle() },
        { "Quest_Done", () => Effect.Win(tier: 3) },
    };

    public override IEnumerable<Node> Fill(Entrance entrance) => entrance.Kind == EntranceKind.BottomQuest
        ? [GoalPieces.LockedEntrance("QuestEntranceView", "QuestBtn", "icon-quest", "QUEST")]
        : [];
}

using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Lets the player choose how hard the quest's next round is, and so how much it pays.</summary>
public sealed class QuestLevelSelectDialog(string address) : BaseDialog(address)
{
    static readonly (FeatureQuestModeType Mode, string Path)[] choices =
    [
        (FeatureQuestModeType.EASY, "_nodeSelect/CCNode_1/_ccbEasy"),
        (FeatureQuestModeType.MEDIUM, "_nodeSelect/CCNode_2/_ccbMedium"),
        (FeatureQuestModeType.HARD, "_nodeSelect/CCNode_3/_ccbHard"),
    ];

    readonly List<Button> selectButtons = [];

    public static void Popup(QuestMainUIDialog map) => DialogManager.ShowDialog<QuestLevelSelectDialog>("dovid_quest_level_select_panel", map);

    public override void BindingViewVariable()
    {
        foreach (var (mode, path) in choices)
        {
            Get<Label>($"{path}/_lbChips").Text = Client.Quest.GetModeRewardCoin(mode).GetAbbreviationFormat();
            selectButtons.Add(BindClick($"{path}/_btnSelect", () => OnConfirmClicked(mode, Get<Animator>(path))));
        }
    }

    void OnConfirmClicked(FeatureQuestModeType mode, Animator choice)
    {
        selectButtons.ForEach(button => button.Interactable = false);
        choice.Play("select");
        Client.Quest.SelectQuestLevel(mode, OnSelected, OnCloseClickedNoSound);
        SoundManager.PlaySlotClickSound();
    }

    void OnSelected()
    {
        if (GetArgument<QuestMainUIDialog>() is { isLoaded: true } map)
            map.UpdateContent();
        OnCloseClickedNoSound();
    }
}

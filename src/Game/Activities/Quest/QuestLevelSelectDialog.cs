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

    readonly List<QuestLevelSelectItemView> itemList = [];

    public static void Popup(QuestMainUIDialog map) =>
        DialogManager.ShowDialog<QuestLevelSelectDialog>("dovid_quest_level_select_panel", map);

    public override void BindingViewVariable()
    {
        foreach (var (mode, path) in choices)
            itemList.Add(AddChildView(new QuestLevelSelectItemView(Get(path), mode)));
        // The answer to a spin that the player has walked away from can still bring him a level.
        SubscribeEvent<EventQuestUpdate>(_ => itemList.ForEach(item => item.UpdateContent()));
    }

    public void Select(FeatureQuestModeType mode)
    {
        itemList.ForEach(item => item.SetEnabled(false));
        Client.Quest.SelectQuestLevel(mode, OnSelected, OnCloseClickedNoSound);
    }

    void OnSelected()
    {
        if (GetArgument<QuestMainUIDialog>() is { isLoaded: true } map)
            map.UpdateContent();
        OnCloseClickedNoSound();
    }
}

/// <summary>One mode to choose, with the chips that its round pays.</summary>
public sealed class QuestLevelSelectItemView(Node node, FeatureQuestModeType mode) : UIView(node)
{
    Button btnSelect = null!;

    public override void BindingViewVariable()
    {
        btnSelect = BindClick("_btnSelect", OnConfirmClicked);
        UpdateContent();
    }

    public void UpdateContent() => Get<Label>("_lbChips").Text = Client.Quest.GetModeRewardCoin(mode).GetAbbreviationFormat();

    public void SetEnabled(bool enabled) => btnSelect.Interactable = enabled;

    void OnConfirmClicked()
    {
        transform.Get<Animator>()!.Play("select");
        ((QuestLevelSelectDialog)parentView!).Select(mode);
        SoundManager.PlaySlotClickSound();
    }
}

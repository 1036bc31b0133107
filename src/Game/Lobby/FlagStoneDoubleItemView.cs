using Parlune.Engine;

namespace Hotfix;

/// <summary>An item of the lobby's list: two tiles, one above the other.</summary>
public sealed class FlagStoneDoubleItemView(Node node) : UIView(node)
{
    FlagStoneItemView topItemView = null!;
    FlagStoneItemView bottomItemView = null!;

    public override void BindingViewVariable()
    {
        topItemView = AddChildView(new FlagStoneItemView(Get("TopCanvas/FlagStoneItemTop")));
        bottomItemView = AddChildView(new FlagStoneItemView(Get("BottomCanvas/FlagStoneItemBottom")));
    }

    /// <summary>Shows the machines at places 2 x index and the next one, if there is one.</summary>
    public void OnUpdateItem(int index)
    {
        topItemView.OnUpdateItem(2 * index);
        bool full = 2 * index + 1 < Client.Slot.GetLobbySubjectCount();
        bottomItemView.transform.Active = full;
        if (full)
            bottomItemView.OnUpdateItem(2 * index + 1);
    }
}

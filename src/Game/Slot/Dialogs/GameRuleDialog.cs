using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The pay table: pages of the machine's own, leafed through in a ring.</summary>
public class GameRuleDialog : SlotDialog
{
    SlotContext context = null!;
    IReadOnlyList<string> payTableConfigArray = [];
    Action? closeCallbackAction;
    Node? curPageIndexObject;
    int pageIndex;

    public GameRuleDialog(Node node) : base(node)
    {
        Bind("nextBtn", () => SwitchPayTable(isIncrease: true));
        Bind("prevBtn", () => SwitchPayTable(isIncrease: false));
        Bind("backBtn", () =>
        {
            Close();
            closeCallbackAction?.Invoke();
        });
    }

    public void InitializeWith(SlotContext slotContext, Action closeCallback)
    {
        context = slotContext;
        closeCallbackAction = closeCallback;
        payTableConfigArray = slotContext.MachineState.machineConfig.payTableConfig ?? [];
        ShowPage(0);
    }

    public void SwitchPayTable(bool isIncrease)
    {
        int count = payTableConfigArray.Count;
        if (count > 0)
            ShowPage((pageIndex + (isIncrease ? 1 : count - 1)) % count);
    }

    void ShowPage(int index)
    {
        curPageIndexObject?.Destroy();
        pageIndex = index;
        if (payTableConfigArray.Count == 0)
            return;
        curPageIndexObject = context.ResourceProvider.GetSlotPrefab(payTableConfigArray[index]);
        if (curPageIndexObject is not { } page)
            return;
        page.SetParent(Transform, keepWorld: false);
        page.Position = default;
        page.Scale = Vector3.One;
        page.Index = 0;
    }

    void Bind(string name, Action action)
    {
        if (Transform.Find<Button>(name) is not { } button)
            return;
        button.Clicked = () =>
        {
            action();
            SoundManager.PlaySlotClickSound();
        };
    }
}

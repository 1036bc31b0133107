/*
 * InitializeWith shows the first page, two buttons turn the pages, and backBtn fades the dialog
 * out, closes it and calls back. While a page is turned two page nodes exist: the new one fades in
 * over turnedPage, which is destroyed when that fade ends or when the next turn comes sooner.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The pay table: the machine's own pages; after the last comes the first.</summary>
public class GameRuleDialog : SlotDialog
{
    const float FadeTime = .2f;
    const float LeaveTime = .14f;

    SlotContext context = null!;
    IReadOnlyList<string> payTableConfigArray = [];
    Action? closeCallbackAction;
    Node? curPageIndexObject;
    Node? turnedPage;
    int pageIndex;

    public GameRuleDialog(Node node) : base(node)
    {
        Bind("nextBtn", () => SwitchPayTable(isIncrease: true));
        Bind("prevBtn", () => SwitchPayTable(isIncrease: false));
        Bind("backBtn", Leave);
    }

    public void InitializeWith(SlotContext slotContext, Action closeCallback)
    {
        context = slotContext;
        closeCallbackAction = closeCallback;
        payTableConfigArray = slotContext.MachineState.machineConfig.payTableConfig ?? [];
        ShowPage(0);
        FadeIn(Transform);
    }

    public void SwitchPayTable(bool isIncrease)
    {
        int count = payTableConfigArray.Count;
        // Adding count - 1 steps back without a negative remainder: with 4 pages, back from 0
        // gives 3 % 4 = 3, and on from 3 gives 4 % 4 = 0. The guard keeps an empty list from
        // dividing by zero.
        if (count > 0)
            ShowPage((pageIndex + (isIncrease ? 1 : count - 1)) % count);
    }

    void ShowPage(int index)
    {
        turnedPage?.Destroy();
        turnedPage = curPageIndexObject;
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
        if (turnedPage is not { } before)
            return;
        // The new page was just put at 0; moving the old one there pushes it up to 1, so it fades
        // in above the old page and both stay below the dialog's other children.
        before.Index = 0;
        FadeIn(page).OnEnd(before.Destroy);
    }

    static Tween FadeIn(Node node)
    {
        var fade = node.GetOrAdd<Fade>();
        fade.Alpha = 0;
        return fade.TweenAlpha(1, FadeTime);
    }

    void Leave()
    {
        var fade = Transform.GetOrAdd<Fade>();
        fade.Passive = true;
        // Closing waits for the fade, and the callback runs only after Close.
        fade.TweenAlpha(0, LeaveTime).OnEnd(() =>
        {
            Close();
            closeCallbackAction?.Invoke();
        });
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

/*
 * Wraps the title bar's node in a CommonTitleView, registers that with the view controller, and
 * shows the name that matches the current slot's subjectId.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The machine's title bar.</summary>
public class SlotTitleView : SlotView
{
    CommonTitleView? titleView;

    public SlotTitleView(Node node) : base(node)
    {
        titleView = new CommonTitleView(node);
        Client.ViewCtrl.RegisterCommonTitleView(titleView);
        if (node.Find($"Names/{Client.Slot?.subjectId}") is { } name)
            name.Active = true;
    }

    public override void OnDestroy()
    {
        // Clearing the field makes a second call harmless.
        titleView?.Destroy();
        titleView = null;
    }
}

namespace Hotfix.Slot;

/// <summary>Sevens Aglow: the big reels, and two small machines that only the super bonus shows.</summary>
public class SlotContextInitializer111001(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    public override void InitializePanelView(SlotContext context)
    {
        base.InitializePanelView(context);
        for (int i = 1; i < context.PanelViews.Count; i++)
            context.PanelViews[i].SetActive(false);
    }
}

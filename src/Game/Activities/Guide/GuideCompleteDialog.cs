using Parlune.Shell;

namespace Hotfix;

/// <summary>Tells the player that he has reached the guide's last level. A tap anywhere closes it.</summary>
public sealed class GuideCompleteDialog : BaseDialog
{
    public GuideCompleteDialog(string address) : base(address) => SetPortraitScale(.9f);

    public override void BindingViewVariable()
    {
        BindClick("GreatBtn", OnCloseClickedNoSound);
        transform.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => OnCloseClickedNoSound());
    }

    public override void Show()
    {
        base.Show();
        SoundManager.Instance?.PlaySfx("Guide_Complete");
        Log.LogStateEvent("ShowGuideComplete", stepId: StepId.ID_GUIDE_COMPLETE);
    }
}

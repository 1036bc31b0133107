namespace Hotfix;

/// <summary>What fills the screen in one scene.</summary>
public abstract class SceneView(string address) : UIView(address)
{
    public bool IsPortraitView { get; set; }

    /// <summary>Leads to the help desk, in a build that has one.</summary>
    protected void BindContactUs()
    {
        if (PTS.Get<HelpShiftSupport>() is { IsAvailable: true } helpDesk)
            BindClick("ContactUsBtn", "LoadingContactUs", helpDesk.ShowContactUs, StepId.ID_LOADING_CONTACT_US);
        else
            SetActive("ContactUsBtn", false);
    }
}

namespace Hotfix;

/// <summary>What fills the screen in one scene.</summary>
public abstract class SceneView(string address) : UIView(address)
{
    public bool IsPortraitView { get; set; }
}

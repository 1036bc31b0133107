namespace Hotfix;

/// <summary>Covers the screen while one scene is replaced by the next.</summary>
public class SceneSwitchView(string address) : UIView(address)
{
    /// <summary>Gives the switch up and leads back to the lobby.</summary>
    public void OnBackClicked() { }
}

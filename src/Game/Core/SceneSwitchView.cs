namespace Hotfix;

/// <summary>Covers the screen while one scene is replaced by the next.</summary>
public class SceneSwitchView(string address) : UIView(address);

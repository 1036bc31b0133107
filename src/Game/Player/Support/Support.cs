namespace Hotfix;

/// <summary>The game's side of one outside service.</summary>
public abstract class Support
{
    public virtual void OnAfterLaunch() { }
    public virtual void OnAfterLogin() { }

    /// <summary>The game is about to start again.</summary>
    public virtual void OnDestroy() { }
}

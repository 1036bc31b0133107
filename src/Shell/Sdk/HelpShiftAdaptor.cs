namespace Parlune.Shell;

/// <summary>The help desk.</summary>
public class HelpShiftAdaptor
{
    /// <summary>This build has one.</summary>
    public virtual bool IsAvailable => false;

    public virtual void InitHelpShift(string apiKey, string domainName, string appId) { }
    public virtual void HelpShiftLogin(string userId, string userName, string? email) { }
    public virtual void HelpShiftLogout() { }

    /// <summary>Calls back with the number of unread answers.</summary>
    public virtual void GetNewMessageCount(Action<int> responseAction) { }

    public virtual void UpdateMetaData(Dictionary<string, object?>? tags) { }
    public virtual void ShowHelpShiftContactUs() { }

    /// <summary>Forgets who waits for an answer.</summary>
    public virtual void ResetDelegate() { }
}

using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>The social network: login, profile and app events.</summary>
public class FaceBookAdaptor
{
    /// <summary>This build has one.</summary>
    public virtual bool IsAvailable => false;

    /// <summary>Calls back with the user's id, or null when there was no login.</summary>
    public virtual void Login(Action<string?> onFbLogin) => onFbLogin(null);

    public virtual void LogOut() { }
    public virtual bool IsLoginIn() => false;
    public virtual string? GetFbUserId() => null;

    /// <summary>"name", "email", or the "token" and "signature" that prove the login of the last user; null when it isn't known.</summary>
    public virtual string? GetUserInfoField(string fieldName) => null;

    /// <summary>Calls back when there is a picture.</summary>
    public virtual void GetUserPicture(Action<Sprite> onGetPicture, int width, int height, string userId) { }

    public virtual void LogAppEvent(string appEvent, float valueToSum = 0, Dictionary<string, object>? parameters = null) { }

    /// <summary>Forgets all that waits for an answer.</summary>
    public virtual void ResetCallbackAction() { }
}

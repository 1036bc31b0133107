/*
 * Wraps the Facebook adaptor that SdkManager holds, so that login, user data and event tracking go
 * through one support object.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public sealed class FaceBookSupport : Support
{
    readonly FaceBookAdaptor faceBookAdaptor = SdkManager.instance.fbAdaptor;

    public bool IsAvailable => faceBookAdaptor.IsAvailable;

    public bool IsLoginIn() => faceBookAdaptor.IsLoginIn();

    /// <summary>Calls back with the user's id, or null when there was no login.</summary>
    public void Login(Action<string?> onFbLogin) => faceBookAdaptor.Login(onFbLogin);

    public void LogOut() => faceBookAdaptor.LogOut();
    public string? GetUserId() => faceBookAdaptor.GetFbUserId();
    public string? GetUserInfoField(string fieldName) => faceBookAdaptor.GetUserInfoField(fieldName);

    public void GetUserPicture(Action<Sprite> onGetPicture, int width, int height, string userId) =>
        faceBookAdaptor.GetUserPicture(onGetPicture, width, height, userId);

    public void TrackEvent(string appEvent, float valueToSum = 0, Dictionary<string, object>? parameters = null) =>
        faceBookAdaptor.LogAppEvent(appEvent, valueToSum, parameters);

    /// <summary>
    /// The adaptor belongs to SdkManager and not to this object, so callbacks handed to it are
    /// reset here; otherwise a late answer could reach code that is no longer in use.
    /// </summary>
    public override void OnDestroy() => faceBookAdaptor.ResetCallbackAction();
}

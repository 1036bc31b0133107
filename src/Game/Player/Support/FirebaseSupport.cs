/*
 * Forwards events to the Firebase adaptor and sets the user id after login; level 5 goes out as
 * Level5Achieved.
 */
using Parlune.Shell;

namespace Hotfix;

public sealed class FirebaseSupport : Support
{
    readonly FirebaseAdaptor adaptor = SdkManager.instance.firebaseAdaptor;

    public void TrackEvent(string eventName) => adaptor.TrackEvent(eventName);
    public void TrackLevelEvent(long level) => adaptor.TrackEvent($"Level{level}Achieved", "level", level);

    public override void OnAfterLogin() => adaptor.SetUserId($"{Client.Player.id}");
}

namespace Parlune.Shell;

/// <summary>
/// The outside services of this build. These adaptors answer that nobody is logged in and pass nothing on; the program
/// replaces those for which it has a service or a stand-in.
/// </summary>
public sealed class SdkManager
{
    /// <summary>Outlives restarts of the game.</summary>
    public static SdkManager instance { get; } = new();

    public IAPSdk iapSdk { get; } = new();
    public NotificationCenter notifications { get; } = new();
    public FaceBookAdaptor fbAdaptor { get; set; } = new();
    public HelpShiftAdaptor helpShiftAdaptor { get; set; } = new();
    public BuglyAdaptor buglyAdaptor { get; set; } = new();
    public AdjustAdaptor adjustAdaptor { get; set; } = new();
    public FirebaseAdaptor firebaseAdaptor { get; set; } = new();
}

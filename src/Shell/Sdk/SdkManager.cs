namespace Parlune.Shell;

/// <summary>
/// The outside services of this build. A desktop has none, so these answer that nobody is logged in and pass nothing on;
/// a build for a place that has one derives from its class here.
/// </summary>
public sealed class SdkManager
{
    /// <summary>Outlives restarts of the game.</summary>
    public static SdkManager instance { get; } = new();

    public IAPSdk iapSdk { get; } = new();
    public FaceBookAdaptor fbAdaptor { get; set; } = new();
    public HelpShiftAdaptor helpShiftAdaptor { get; set; } = new();
    public BuglyAdaptor buglyAdaptor { get; set; } = new();
    public AdjustAdaptor adjustAdaptor { get; set; } = new();
    public FirebaseAdaptor firebaseAdaptor { get; set; } = new();
}

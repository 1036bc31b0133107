namespace Hotfix;

/// <summary>The outside services that the game uses, one of each type.</summary>
public static class PTS
{
    // Registered first, told first.
    static readonly List<Support> supports = [];

    public static BuglySupport? Bugyly => Get<BuglySupport>();
    public static AdjustSupport? Adjust => Get<AdjustSupport>();
    public static FirebaseSupport? Firebase => Get<FirebaseSupport>();
    public static FaceBookSupport? FaceBook => Get<FaceBookSupport>();

    public static void InitThirdSupport()
    {
        supports.Clear();
        RegisterSupport(new FaceBookSupport());
        RegisterSupport(new HelpShiftSupport());
        RegisterSupport(new BuglySupport());
        RegisterSupport(new AdjustSupport());
        RegisterSupport(new FirebaseSupport());
    }

    /// <summary>The first one of a type stays.</summary>
    public static void RegisterSupport(Support support)
    {
        if (!supports.Exists(known => known.GetType() == support.GetType()))
            supports.Add(support);
    }

    /// <summary>The service of this type; null before the start.</summary>
    public static T? Get<T>() where T : Support
    {
        foreach (var support in supports)
        {
            if (support is T found)
                return found;
        }
        return null;
    }

    public static void OnAfterLaunch() => supports.ForEach(static support => support.OnAfterLaunch());
    public static void OnAfterLogin() => supports.ForEach(static support => support.OnAfterLogin());
    public static void OnDestroy() => supports.ForEach(static support => support.OnDestroy());
}

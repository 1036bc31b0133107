namespace Hotfix;

/// <summary>The wrappers of outside services.</summary>
public static class PTS
{
    public static AdjustSupport? Adjust { get; private set; }

    public static void InitThirdSupport() { }
    public static void OnAfterLaunch() { }
    public static void OnDestroy() { }

    /// <summary>The wrapper of this type; null when it was not registered.</summary>
    public static T? Get<T>() where T : class => null;
}

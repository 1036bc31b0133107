/*
 * Static hooks with empty bodies, so calling them does nothing.
 */
namespace Hotfix;

public static class PTS
{
    public static void InitThirdSupport() { }
    public static void OnAfterLaunch() { }
    public static void OnDestroy() { }
}

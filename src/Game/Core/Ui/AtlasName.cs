/*
 * Holds an atlas name as a constant, so that callers share one spelling.
 */
namespace Hotfix;

public static class AtlasName
{
    public const string MainUIAtlas = "MainUIAtlas";
}

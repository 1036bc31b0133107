/*
 * Holds the shell's version as a compile-time constant, which other assemblies copy when they are
 * built.
 */
namespace Parlune.Shell;

public static class PackageSetting
{
    public const string packageVersion = "0.0.3";
}

namespace Parlune.Shell;

/// <summary>Facts of the installed package.</summary>
public static class PackageSetting
{
    public const string packageVersion = "0.0.3";
}

namespace Hotfix;

/// <summary>The marks that tiles and banners carry; the server sends them by name.</summary>
public enum AdsTag
{
    UNDEFINED,
    NEW,
    FEATURE,
    LIMITED,
}

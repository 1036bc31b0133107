/*
 * Holds an amount of chips together with its source text.
 */
namespace Hotfix;

public class FeatureItemChipsSettlement
{
    public long delta;
    public string source = "";
}

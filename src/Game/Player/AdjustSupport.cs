/*
 * Takes an opened address and does nothing with it.
 */
namespace Hotfix;

public class AdjustSupport
{
    public void TrackOpenUrl(string address) { }
}

/*
 * Takes the call for contacting support and shows nothing.
 */
namespace Hotfix;

public class HelpShiftSupport
{
    public void ShowContactUs() { }
}

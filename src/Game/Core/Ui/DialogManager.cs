/*
 * Offers two static calls with empty bodies, so calling them changes nothing.
 */
namespace Hotfix;

public class DialogManager
{
    public static void Initialize() { }
    public static void CloseAllDialog() { }
}

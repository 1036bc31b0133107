/*
 * Adds nothing to BaseDialog, which receives the address unchanged.
 */
namespace Hotfix;

public class PiggyMainDialog(string address) : BaseDialog(address);

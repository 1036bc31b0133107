/*
 * Hands its address to BaseDialog and adds no behaviour.
 */
namespace Hotfix;

public class PiggyBreakingDialog(string address) : BaseDialog(address);

namespace Hotfix;

public class FreeBonusSlotDialog(string address) : BaseDialog(address);

namespace Hotfix;

public class InboxDialog(string address) : BaseDialog(address);

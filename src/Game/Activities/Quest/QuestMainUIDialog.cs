namespace Hotfix;

public class QuestMainUIDialog(string address) : BaseDialog(address);

namespace Hotfix;

public class DialogArgs(int id)
{
    public int id = id;
}

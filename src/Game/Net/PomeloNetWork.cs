/*
 * Reports no connection, and runs the continuation of a disconnect at once.
 */
namespace Hotfix;

public class PomeloNetWork : INetWork
{
    public bool IsNetConnected() => false;
    public void Disconnected(Action continuation) => continuation();
}

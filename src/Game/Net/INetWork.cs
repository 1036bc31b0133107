/*
 * Lets callers query the connection and close it with a continuation.
 */
namespace Hotfix;

public interface INetWork
{
    bool IsNetConnected();
    void Disconnected(Action continuation);
}

/*
 * Shapes the config data for dialogs: integer lists by trigger name, and pools, with null allowed
 * throughout.
 */
namespace Hotfix;

public class ProtocolGetConfig
{
    public ServerData? resolveData;

    public class ServerData
    {
        public DialogConfig? dialogConfig;
    }

    public class DialogConfig
    {
        public Dictionary<string, List<int>>? triggers;
        public List<PoolConfig>? pools;
    }
}

using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Asks which features there are, what the lobby advertises, and which dialogs pop up when.</summary>
public sealed class ProtocolGetConfig() : Protocol(LogicRoute)
{
    public ServerData? resolveData { get; private set; }

    public override JsonObject GetSendJsonProtocolData() => Body(ProtocolType.C2SGetConfig);

    protected override bool ParseResponse(JsonObject response)
    {
        if (!base.ParseResponse(response))
            return false;
        resolveData = JsonHelper.ResolveEntity<ServerData>(response);
        return true;
    }

    public sealed class ServerData
    {
        /// <summary>The features in the groups in which their data are to be fetched.</summary>
        public List<List<int>?>? featureTypeGroup;
        public LobbyBoards? lobbyBoards;
        public DialogConfig? dialogConfig;
    }

    public sealed class LobbyBoards
    {
        public List<FixedBoard>? fixedBoards;
        public List<FloatedBoard>? floatedBoards;
    }

    public sealed class DialogConfig
    {
        /// <summary>The pools that each trigger draws from, by id.</summary>
        public Dictionary<string, List<int>?>? triggers;
        public List<PoolConfig>? pools;
    }
}

using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// One exchange with the game server: a request that takes its own answer in, or a push. The answer is read on the
/// connection's thread and handled on the game's.
/// </summary>
public abstract class Protocol(string route)
{
    protected const string LoginRoute = "connector.entryHandler.protocolEntry";
    protected const string LogicRoute = "logic.logicHandler.protocolEntry";

    protected Action<Protocol>? responseHandler;

    public string route { get; } = route;

    /// <summary>0 is success. On any other code the answer's data are missing.</summary>
    public long errorCode { get; private set; }

    /// <summary>Why the answer could not be read, if it couldn't.</summary>
    public string? Damage { get; private set; }

    /// <summary>The request's body.</summary>
    public abstract JsonObject GetSendJsonProtocolData();

    /// <summary>Sends the request, once. The handler gets it back with its answer, be that good or bad.</summary>
    public void Send(Action<Protocol>? inResponseHandler = null)
    {
        responseHandler = inResponseHandler;
        Client.Net.SendProtocol(this);
    }

    /// <summary>Takes the answer in. One that can't be read counts as a failed request.</summary>
    public void OnServerResponse(JsonObject serverResponse)
    {
        try
        {
            ParseResponse(serverResponse);
        }
        catch (Exception exception)
        {
            errorCode = ErrorCode.FAILED;
            Damage = exception.Message;
        }
    }

    public virtual void HandleResponse() => responseHandler?.Invoke(this);

    /// <summary>Reads the result code, and in each message its data; false when the server reports an error.</summary>
    protected virtual bool ParseResponse(JsonObject response)
    {
        errorCode = JsonHelper.Parse("code", JsonHelper.Parse("errorCode", 0L, response), response);
        return errorCode == ErrorCode.SUCCESS;
    }

    protected static JsonObject Body(string type) => new() { ["type"] = type };
}

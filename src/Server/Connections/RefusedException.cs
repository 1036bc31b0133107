namespace Parlune.Server.Connections;

/// <summary>The server does not do what a request asks for. The client gets the code.</summary>
sealed class RefusedException(string reason, int code = Codes.Failed) : Exception(reason)
{
    public int Code => code;

    public static RefusedException UnknownAction(int action) => new($"action {action}");
}

/// <summary>Result codes that the client knows. An activity keeps its own in its folder.</summary>
static class Codes
{
    public const int Failed = 1;
    public const int LoginFailed = 10001;
    public const int SocialLoginFailed = 10002;
    public const int AccountTaken = 10003;
    public const int AccountBound = 10005;
    public const int BindFailed = 10006;
    public const int InvalidMachine = 30001;
}

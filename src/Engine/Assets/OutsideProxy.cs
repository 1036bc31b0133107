using System.Net;

namespace Parlune.Engine;

/// <summary>The system's proxy, but never for this computer: it can't reach our servers here, and what goes to them is private.</summary>
public sealed class OutsideProxy : IWebProxy
{
    OutsideProxy() { }

    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    /// <summary>Each request sets its own time limit.</summary>
    public static HttpClient CreateClient(int longestAnswer = int.MaxValue) =>
        new(new SocketsHttpHandler { Proxy = new OutsideProxy() })
        {
            Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = longestAnswer,
        };

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}

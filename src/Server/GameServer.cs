using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Parlune.Server.Http;
using Parlune.Server.Connections;

namespace Parlune.Server;

/// <summary>
/// The server that owns every chip: a socket for the game and a few HTTP addresses beside it. It runs inside the
/// game's own process or alone.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly Casino casino;
    readonly List<Connection> connections = [];
    WebApplication? host;

    GameServer(ServerOptions options) => casino = new Casino(options);

    /// <summary>The port of the game socket.</summary>
    public int Port { get; private set; }

    /// <summary>Where status, statistics and content are served.</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>The developer's commands; only with the option Dev.</summary>
    public DevCommands Dev => casino.Options.Dev
        ? casino.Commands
        : throw new InvalidOperationException("The server was started without development commands.");

    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            server.Port = options.Port;
            await server.OpenAsync();
            return server;
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
    }

    /// <summary>Lets clients in, again at the same ports after it was closed.</summary>
    public async Task OpenAsync()
    {
        if (host is not null)
            return;
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        ListenOptions? socket = null, http = null;
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = casino.Options.Connections;
            kestrel.Listen(casino.Options.Bind, Port, listen => (socket = listen).Run(ServeAsync));
            kestrel.Listen(casino.Options.Bind, Address?.Port ?? casino.Options.HttpPort, listen => http = listen);
        });
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        host = builder.Build();
        host.MapEndpoints(casino);
        await host.StartAsync();
        Port = socket!.IPEndPoint!.Port;
        Address = new Uri($"http://{http!.IPEndPoint}");
        casino.Log($"game socket at port {Port}, {Address}");
    }

    /// <summary>Sends everyone away and lets nobody in until it is opened again.</summary>
    public Task CloseAsync() => CloseAsync(connection => connection.Close());

    /// <summary>As if the process had died: every connection is torn down in the middle of what it was doing.</summary>
    public Task KillAsync() => CloseAsync(connection => connection.Abort());

    async Task CloseAsync(Action<Connection> end)
    {
        if (host is not { } closing)
            return;
        lock (connections)
        {
            host = null;
            connections.ForEach(end);
        }
        // A client that has not read its last answer by then is cut off.
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        await closing.StopAsync(timeout.Token);
        await closing.DisposeAsync();
    }

    async Task ServeAsync(ConnectionContext context)
    {
        var connection = new Connection(context, casino);
        lock (connections)
        {
            // A client that connects during the shutdown would keep the server from closing.
            if (host is null)
                return;
            connections.Add(connection);
        }
        try
        {
            await connection.RunAsync();
        }
        finally
        {
            lock (connections)
                connections.Remove(connection);
        }
    }

    public async ValueTask DisposeAsync()
    {
        await CloseAsync();
        casino.Dispose();
    }

    /// <summary>Leaves the process' signals to the program that the server is part of.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}

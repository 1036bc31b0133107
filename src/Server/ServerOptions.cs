using System.Net;

namespace Parlune.Server;

/// <summary>How a server runs. The defaults serve a game in the same process, with nothing to set up.</summary>
public sealed record ServerOptions
{
    /// <summary>Where players and statistics are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The data is thrown away afterwards, so no change waits for the disk.</summary>
    internal bool DataIsTemporary { get; init; }

    /// <summary>Bundles and catalog for clients that update; null serves none.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>The time that players, jackpots and limits go by. In the game's own process it is the stage's clock.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Makes chance repeatable. Without it nobody can foresee a spin.</summary>
    public long? Seed { get; init; }

    /// <summary>Opens the commands that force outcomes and change players.</summary>
    public bool Dev { get; init; }

    /// <summary>Development commands of the program that the server is part of.</summary>
    public IReadOnlyList<HostCommand> HostCommands { get; init; } = [];

    /// <summary>Public keys, in PEM, of the games whose receipts and other signed tokens are believed.</summary>
    public IReadOnlyList<string> TrustedKeys { get; init; } = [];

    /// <summary>Who can connect: only this computer, unless told otherwise.</summary>
    public IPAddress Bind { get; init; } = IPAddress.Loopback;

    /// <summary>The game socket's port; 0 takes a free one.</summary>
    public int Port { get; init; }

    public int HttpPort { get; init; }

    /// <summary>What one connection may send on average; one that floods the server is dropped. 0 sets no limit.</summary>
    public int RequestsPerSecond { get; init; } = 50;

    /// <summary>
    /// How many connections each port takes at once. Without a limit, running out of file handles would kill the process.
    /// </summary>
    public int Connections { get; init; } = 1500;

    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Gets the server's own faults, such as exceptions and unreadable saves. Without it they go to <see cref="Log"/>.</summary>
    public Action<string>? LogError { get; init; }

    /// <summary>Gets the cause, in words for a player, when a running server can no longer read or save its data.</summary>
    public Action<string>? StorageFailed { get; init; }

    /// <summary>Features of a test, in addition to the server's own.</summary>
    internal Type[] ExtraFeatures { get; init; } = [];
}

/// <param name="Run">Gets the one word after the name.</param>
public sealed record HostCommand(string Name, string Argument, string Help, Action<string> Run);

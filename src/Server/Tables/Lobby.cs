using System.Text.Json;

namespace Parlune.Server;

/// <summary>What the lobby shows, in the form in which the client reads it.</summary>
sealed record Lobby
{
    public int PolicyVersion { get; init; }
    public required string SupportedVersion { get; init; }
    public JsonElement LobbyBoards { get; init; }
    public JsonElement DialogConfig { get; init; }
    public JsonElement SystemMessageMap { get; init; }
}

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

    /// <summary>A banner opens its machine at any level.</summary>
    public bool HasBanner(int subjectId) => LobbyBoards.GetProperty("floatedBoards").EnumerateArray()
        .Any(banner => banner.GetProperty("jumpInfo").TryGetProperty("jumpParam1", out var machine) && machine.ValueEquals($"{subjectId}"));
}

using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Server.Slots;

namespace Parlune.Game.Tests.Machines;

/// <summary>The odds that the server plays by, to compare with the numbers that the client shows by itself.</summary>
static class ServerOdds
{
    public static JsonNode Of(int id)
    {
        using var file = typeof(IMachine).Assembly.GetManifestResourceStream($"Odds_{id}.json")!;
        return JsonNode.Parse(file, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!;
    }
}

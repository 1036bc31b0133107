/*
 * Maps the HTTP routes beside the game socket: the supported client version, a log for statistics
 * records, embedded pages and, if configured, a content folder. MapEndpoints is called on the
 * built host before it starts, and the handlers share one StatisticsFile.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;
using Parlune.Server.Connections;

namespace Parlune.Server.Http;

/// <summary>What the game asks for outside its socket: may it run, where does its log go, is there newer content.</summary>
static class Endpoints
{
    const int longestRecord = 64 * 1024;

    // Only these kinds of embedded resource are public; the tables are not.
    static readonly Dictionary<string, string> pageTypes = new() { [".html"] = "text/html", [".css"] = "text/css" };

    public static void MapEndpoints(this WebApplication host, Casino casino)
    {
        host.MapGet("/outpost-server/api/v1/projects/parlune_prod", context => Write(context, new
        {
            data = new { serverInfo = new { supportClientVersions = new Dictionary<string, string> { ["3"] = casino.Lobby.SupportedVersion } } },
        }));

        // Created once per host, not per request, because its lock orders the appends only among
        // callers of the same object.
        var statistics = new StatisticsFile(Path.Combine(casino.Options.DataFolder, "statistics.jsonl"));
        host.MapPost("/ParluneStatistic/logactions", async context =>
        {
            // A missing length fails the pattern too, as does 0, so a chunked body without
            // Content-Length gets 413. A body of 65,536 bytes is still accepted.
            if (context.Request.ContentLength is not (> 0 and <= longestRecord))
            {
                context.Response.StatusCode = StatusCodes.Status413PayloadTooLarge;
                return;
            }
            try
            {
                // The record must be written before the document is disposed, since its elements
                // are unusable afterwards.
                using var record = await JsonDocument.ParseAsync(context.Request.Body, Wire.Reading);
                statistics.Append(record.RootElement);
            }
            catch (Exception e) when (Wire.IsUnreadable(e))
            {
                context.Response.StatusCode = StatusCodes.Status400BadRequest;
            }
        });

        // The game asks for the player's language ("privacypolicy_de.html"); there is only English so far.
        host.MapGet("/pages/{name}.{kind}", context =>
        {
            // Cuts at the first underscore: "privacypolicy_de" becomes "privacypolicy", and a name
            // without one stays whole.
            string name = $"{context.Request.RouteValues["name"]}".Split('_')[0];
            return SendPage(context, $"{name}.{context.Request.RouteValues["kind"]}");
        });

        // The folder is looked for only here, so one created later is not served until the server
        // is opened again. PhysicalFileProvider accepts only absolute paths.
        if (casino.Options.ContentFolder is { } content && Directory.Exists(content))
            host.UseStaticFiles(new StaticFileOptions
            {
                RequestPath = "/content",
                FileProvider = new PhysicalFileProvider(Path.GetFullPath(content)),
                ServeUnknownFileTypes = true,
            });
    }

    static async Task SendPage(HttpContext context, string file)
    {
        // The extension decides before a resource is looked up, so a table's name gives the same
        // 404 as an unknown page. Both comparisons respect case.
        if (!pageTypes.TryGetValue(Path.GetExtension(file), out string? type)
            || typeof(Endpoints).Assembly.GetManifestResourceStream(file) is not { } page)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        // Headers leave with the first bytes of the body, so the type must be set before copying.
        context.Response.ContentType = $"{type}; charset=utf-8";
        await using (page)
            await page.CopyToAsync(context.Response.Body);
    }

    static Task Write(HttpContext context, object answer)
    {
        context.Response.ContentType = "application/json";
        return JsonSerializer.SerializeAsync(context.Response.Body, answer, Wire.Options);
    }
}

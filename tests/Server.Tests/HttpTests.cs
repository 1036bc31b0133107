/*
 * Checks the plain HTTP side of the server: the status with the lowest client version, the log of
 * reports, the content folder and the built-in pages. One server runs on two temporary folders,
 * one for data and one for content, so the test can tell what is served from what must stay
 * private.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

public class HttpTests
{
    [Fact]
    public async Task Game_learns_its_lowest_version_reports_and_fetches_content()
    {
        string folder = TestServer.NewFolder(), content = TestServer.NewFolder();
        File.WriteAllText(Path.Combine(folder, "secret.txt"), "not for clients");
        File.WriteAllText(Path.Combine(content, "catalog.json"), "{}");
        await using var server = await GameServer.StartAsync(new ServerOptions { DataFolder = folder, ContentFolder = content });
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = server.Address };
        var cancel = TestContext.Current.CancellationToken;

        var status = JsonNode.Parse(await http.GetStringAsync("outpost-server/api/v1/projects/parlune_prod", cancel))!;
        Assert.Equal("0.0.3", (string?)status["data"]!["serverInfo"]!["supportClientVersions"]!["3"]);

        // The record arrives with a line break inside and must be stored compactly on one line,
        // because the log holds one JSON value per line.
        Assert.Equal(HttpStatusCode.OK, await ReportAsync("""{"content": {"projName": "Parlune",""" + "\n" + """ "actions": []}}"""));
        Assert.Equal(HttpStatusCode.BadRequest, await ReportAsync("no record"));
        // The escape is half of a surrogate pair: correct JSON syntax, but no valid text, so it
        // counts as a bad request.
        Assert.Equal(HttpStatusCode.BadRequest, await ReportAsync("\"\\ud800\""));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, await ReportAsync($"\"{new string('x', 100_000)}\""));
        Assert.Equal(["""{"content":{"projName":"Parlune","actions":[]}}"""], File.ReadAllLines(Path.Combine(folder, "statistics.jsonl")));

        Assert.Equal("{}", await http.GetStringAsync("content/catalog.json", cancel));
        // These paths lead out of the content folder, by steps upward or a doubled slash, or name
        // a data file directly. HttpClient folds the plain `..` before sending, hence the escaped
        // form beside it.
        foreach (string path in (string[])["content/../secret.txt", $"content/%2e%2e/{Path.GetFileName(folder)}/secret.txt", "content//etc/passwd", "players.db"])
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(path, cancel)).StatusCode);

        // The German address is answered too, with the English text.
        Assert.Contains("Privacy policy", await http.GetStringAsync("pages/privacypolicy_de.html", cancel));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("pages/Progress.json", cancel)).StatusCode);

        async Task<HttpStatusCode> ReportAsync(string record) =>
            (await http.PostAsync("ParluneStatistic/logactions", new StringContent(record, Encoding.UTF8), cancel)).StatusCode;
    }
}

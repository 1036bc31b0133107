/*
 * Checks the records that the shell sends to a log collector, with a local HTTP listener in the
 * collector's place. A background task takes the requests one by one and puts the single action of
 * each into a queue, from which the tests draw with Take. The queue is the only link between the
 * two, so records keep the order in which they were received.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text.Json.Nodes;
using Parlune.Content.Tests;
using Xunit;

namespace Parlune.Shell.Tests;

public sealed class PackageRunTimeLogTests : IDisposable
{
    readonly HttpListener collector;
    readonly BlockingCollection<JsonNode> actions = [];
    readonly string address;

    public PackageRunTimeLogTests()
    {
        (collector, address) = FileServer.Listen();
        // Runs until Dispose closes the listener and GetContextAsync throws. A failed check in
        // here also ends the loop unseen; the test then notices it as a timeout in Take.
        _ = Task.Run(async () =>
        {
            while (true)
            {
                var request = await collector.GetContextAsync();
                var content = JsonNode.Parse(request.Request.InputStream)!["content"]!;
                Assert.Equal("Parlune", (string?)content["projName"]);
                actions.Add(Assert.Single(content["actions"]!.AsArray())!);
                request.Response.Close();
            }
        });
    }

    public void Dispose() => collector.Close();

    [Fact]
    public void A_start_tells_its_steps_in_order_and_all_from_one_installation()
    {
        using var game = new TestStage(settings: new Settings { CollectorAddress = address });
        game.Until("Game 1");
        var records = Enumerable.Range(0, 5).Select(_ => Take()).ToArray();

        // Only the events have a fixed order; the device record may come anywhere among them.
        // HotfixLaunch has no StepId, hence the blank at its end.
        Assert.Equal(
            ["AppLaunch 100", "InitAddressableSuccess 200", "LoadHotFixSuccess 300", "HotfixLaunch "],
            records.Where(record => (string?)record["type"] == "Event").Select(record => record["value"]!["data"]!)
                .Select(data => $"{data["EventType"]} {data["StepId"]}"));
        var device = Assert.Single(records, record => (string?)record["type"] == "DeviceInfo");
        Assert.Equal(
            "data RandomId Udid Adid OsVersion ClientTime ProcessorType DeviceModel PackageVersion Platform logId",
            string.Join(' ', device["value"]!.AsObject().Select(field => field.Key)));
        // One RandomId for all five marks the installation, while each record has a logId of its
        // own.
        Assert.Single(records.Select(record => (string?)record["value"]!["RandomId"]).Distinct());
        Assert.Equal(5, records.Select(record => (string?)record["value"]!["logId"]).Distinct().Count());
    }

    [Fact]
    public void An_errors_arguments_are_numbered_and_typed()
    {
        using var game = new TestStage(settings: new Settings { CollectorAddress = address });
        game.Until("Game 1");
        PackageRunTimeLog.LogError("Broken", "all", new Dictionary<string, object> { ["a"] = 5, ["b"] = "x" });
        JsonNode record;
        // The records of the start are in the queue first and are passed over.
        do
            record = Take();
        while ((string?)record["type"] != "AppError");
        // Arguments count from 1, and the key of each value names its .NET type.
        Assert.Equal(
            """{"ErrorDesc":"Broken","ErrorMessage":"all","ErrorType":"ClientError","ArgKey1":"a","ArgValue(Int32):1":5,"ArgKey2":"b","ArgValue(String):2":"x"}""",
            record["value"]!["data"]!.ToJsonString());
    }

    /// <summary>
    /// Waits up to 10 seconds, as records arrive from another thread.
    /// </summary>
    JsonNode Take()
    {
        Assert.True(actions.TryTake(out var record, TimeSpan.FromSeconds(10)));
        return record;
    }
}

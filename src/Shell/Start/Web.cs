using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Channels;
using Parlune.Engine;
using Channel = System.Threading.Channels.Channel;

namespace Parlune.Shell;

/// <summary>Small HTTP requests on a worker thread. They never throw.</summary>
public static class Web
{
    const int LongestAnswer = 1 << 20;
    const int LongestQueue = 1000;

    static readonly HttpClient client = OutsideProxy.CreateClient(LongestAnswer);

    // Posts go out one after another, so they arrive in order and need only one of the server's connections.
    static readonly Channel<Func<Task>> posts = Channel.CreateBounded<Func<Task>>(LongestQueue);

    static Web() => _ = Task.Run(async () =>
    {
        await foreach (var send in posts.Reader.ReadAllAsync())
            await send();
    });

    /// <summary>Hands over the answer's text on a later frame; null when none has come in time, or an error.</summary>
    public static void Get(string address, TimeSpan patience, Action<string?> answered)
    {
        var stage = Launch.Stage;
        if (address.Length == 0)
        {
            stage.Post(() => answered(null));
            return;
        }
        stage.Outside<string?>(async cut =>
        {
            using var time = CancellationTokenSource.CreateLinkedTokenSource(cut);
            time.CancelAfter(patience);
            return await client.GetStringAsync(address, time.Token);
        }, answered, exception =>
        {
            Note(stage, address, exception);
            answered(null);
        });
    }

    /// <summary>Queues JSON, which the caller must not change afterwards. It is dropped when it can't be delivered in time.</summary>
    public static void Post(string address, JsonObject json, TimeSpan patience)
    {
        if (address.Length == 0)
            return;
        var stage = Launch.Stage;
        var time = new CancellationTokenSource(patience);
        posts.Writer.TryWrite(async () =>
        {
            try
            {
                using var content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(json));
                content.Headers.TryAddWithoutValidation("Content-Type", "application/json;charset=UTF-8");
                using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = content };
                request.Headers.Add("paramaters", "no-cache");
                using var response = await client.SendAsync(request, time.Token);
            }
            catch (Exception exception)
            {
                Note(stage, address, exception);
            }
            time.Dispose();
        });
    }

    static void Note(Stage stage, string address, Exception exception) =>
        stage.Post(() => stage.Log.Info($"No answer from '{address}': {exception.Message}"));
}

using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Small HTTP requests on a worker thread. They never throw.</summary>
public static class Web
{
    const int LongestAnswer = 1 << 20;

    static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LongestAnswer };

    // Records come in bursts. They share one connection, so that many players don't use up the server's connection limit.
    static readonly HttpClient sender = new(new SocketsHttpHandler { MaxConnectionsPerServer = 1 })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LongestAnswer,
    };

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

    /// <summary>Sends JSON without waiting for an answer. The caller must not change it afterwards.</summary>
    public static void Post(string address, JsonObject json, TimeSpan patience)
    {
        if (address.Length == 0)
            return;
        var stage = Launch.Stage;
        _ = Task.Run(async () =>
        {
            try
            {
                using var time = new CancellationTokenSource(patience);
                using var content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(json));
                content.Headers.TryAddWithoutValidation("Content-Type", "application/json;charset=UTF-8");
                using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = content };
                request.Headers.Add("paramaters", "no-cache");
                using var response = await sender.SendAsync(request, time.Token);
            }
            catch (Exception exception)
            {
                Note(stage, address, exception);
            }
        });
    }

    static void Note(Stage stage, string address, Exception exception) =>
        stage.Post(() => stage.Log.Info($"No answer from '{address}': {exception.Message}"));
}

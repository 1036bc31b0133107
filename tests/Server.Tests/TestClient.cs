/*
 * Drives the server through a raw TCP socket with the game's own framing, so that tests also reach
 * cases a normal client never makes. ConnectAsync opens the socket and does the handshake,
 * LogInAsync takes the starting balance, and UseAsync, on which SpinAsync and FinishRoundAsync
 * build, sends a feature request and books its settlements into Chips. All requests go down
 * through SendRequestAsync, SendPackageAsync and WriteAsync; answers come up through
 * ReadPackageAsync and ReadAnswerAsync. Answers are taken in the order they arrive and not matched
 * by id, so a test sends one request at a time or counts its answers.
 */
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

/// <summary>Speaks to the server as the game does, or as badly as a test likes.</summary>
sealed class TestClient : IDisposable
{
    public const string LoginRoute = "connector.entryHandler.protocolEntry";
    public const string LogicRoute = "logic.logicHandler.protocolEntry";

    readonly TcpClient tcp = new() { NoDelay = true };
    /// <summary>
    /// Grows only while ReadAnswerAsync waits for an answer: a push that comes after the last
    /// answer stays in the socket until the next read.
    /// </summary>
    readonly List<JsonNode> pushes = [];
    uint lastId;

    public IReadOnlyList<JsonNode> Pushes => pushes;

    public static Task<TestClient> ConnectAsync(GameServer server, bool handshake = true) => ConnectAsync(server.Port, handshake);

    public static async Task<TestClient> ConnectAsync(int port, bool handshake = true)
    {
        var client = new TestClient();
        await client.tcp.ConnectAsync("127.0.0.1", port);
        if (handshake)
        {
            // The server has to answer type 1 with type 1 and code 200; the empty package of type
            // 2 then closes the handshake. Without the handshake a test gets the bare connection.
            await client.SendPackageAsync(1, """{"sys":{"version":"0.3.0","type":"test"},"user":{}}"""u8.ToArray());
            var (type, body) = await client.ReadPackageAsync();
            Assert.Equal(1, type);
            Assert.Equal(200, (int)JsonNode.Parse(body)!["code"]!);
            await client.SendPackageAsync(2, []);
        }
        return client;
    }

    /// <summary>A connected and logged-in player.</summary>
    public static Task<TestClient> LogInAsync(GameServer server, string account = "test-account") => LogInAsync(server.Port, account);

    public static async Task<TestClient> LogInAsync(int port, string account)
    {
        var client = await ConnectAsync(port);
        await client.LogInAsync(account);
        return client;
    }

    public long Chips { get; private set; }

    public async Task<JsonNode> LogInAsync(string account)
    {
        var answer = await AskAsync(new
        {
            type = "c2s_login", accountType = 1, accountId = account, accountName = "", platformType = 3, clientId = "device",
            clientVersion = "0.0.3", commonVersion = "v10", deviceModel = "test", adid = "", gaid = (string?)null, androidId = "",
        }, LoginRoute);
        Chips = (long?)answer["player"]?["chips"] ?? 0;
        return answer;
    }

    /// <summary>Enters a room, spins or chooses, and keeps the balance as the game does. Fails when the server refuses.</summary>
    public async Task<JsonNode> UseAsync(int feature, int action, object? data)
    {
        var answer = await AskAsync(new { type = "c2s_use_features", featureType = feature, actionType = action, actionData = data });
        Assert.True((int?)answer["errorCode"] is null or 0, answer.ToJsonString());
        // The order matters, as Settle compares the running balance after each entry: the action's
        // own settlements come first, those of feature 1 on top of them.
        Settle(answer["actionResult"]?["settlements"]);
        Settle(answer["featureResults"]?["1"]?["settlements"]);
        return answer;
    }

    public Task<JsonNode> SpinAsync(long bet = 5000, int machine = 111001) =>
        UseAsync(3, 302, new { subjectId = machine, totalBet = bet, msgId = 7 });

    /// <summary>Plays on until the next spin costs its bet again.</summary>
    public async Task FinishRoundAsync(int machine = 111001)
    {
        while ((bool)(await SpinAsync(machine: machine))["actionResult"]!["spinPanel"]!["nextNotCost"]!);
    }

    /// <summary>
    /// The map's keys are the feature numbers as text. Unlike UseAsync this neither checks
    /// errorCode nor books settlements.
    /// </summary>
    public async Task<JsonNode> InfoAsync(int feature) =>
        (await AskAsync(new { type = "c2s_get_features", featureTypeList = (int[])[feature] }))["featureInfoMap"]![$"{feature}"]!;

    /// <summary>
    /// Only settlements of type 1 move Chips. With 100000 chips a delta of -5000 must come with a
    /// current of 95000, so a lost or doubled settlement fails at once. A missing list counts as
    /// empty.
    /// </summary>
    void Settle(JsonNode? settlements)
    {
        foreach (var settlement in settlements?.AsArray() ?? [])
            if ((int)settlement!["type"]! == 1)
            {
                Chips += (long)settlement["delta"]!;
                Assert.Equal(Chips, (long)settlement["current"]!);
            }
    }

    public async Task<JsonNode> AskAsync(object request, string route = LogicRoute)
    {
        await SendRequestAsync(JsonSerializer.Serialize(request), route);
        return await ReadAnswerAsync() ?? throw new IOException("The server closed the connection.");
    }

    /// <summary>
    /// The body is a flags byte, the id as a varint, one byte for the route's length, the route and
    /// the JSON. Ids count up from 1; an id given by the test leaves the counter alone. The length
    /// counts characters, which equals the bytes sent only for an ASCII route of at most 255.
    /// </summary>
    public Task SendRequestAsync(string json, string route = LogicRoute, uint? id = null, byte flags = 0) =>
        SendPackageAsync(4, [flags, .. Varint(id ?? ++lastId), (byte)route.Length, .. Encoding.UTF8.GetBytes(route), .. Encoding.UTF8.GetBytes(json)]);

    /// <summary>False when the server takes no more.</summary>
    public bool TrySend(string json) => SendRequestAsync(json).Wait(TimeSpan.FromSeconds(1));

    /// <summary>The next answer, or null when the server closes the connection instead.</summary>
    public async Task<JsonNode?> ReadAnswerAsync()
    {
        while (true)
        {
            (int type, byte[] body) package;
            // A stream that ends before or inside a package throws EndOfStreamException, an
            // IOException, and gives null. The timeout in ReadPackageAsync throws
            // OperationCanceledException instead, which goes on to the test.
            try
            {
                package = await ReadPackageAsync();
            }
            catch (IOException)
            {
                return null;
            }
            if (package.type != 4)
                continue;
            // Byte 0 holds the flags. In an answer the id follows, and its last byte is the first
            // one below 0x80, so the loop further down stops where the JSON starts.
            int start = 1;
            // A push has no id but a length byte and a route: with a route of 10 bytes its JSON
            // starts at 1 + 1 + 10 = 12.
            if (package.body[0] == 3 << 1)
            {
                start += 1 + package.body[1];
                pushes.Add(JsonNode.Parse(package.body.AsSpan(start))!);
                continue;
            }
            while (package.body[start++] >= 0x80);
            return JsonNode.Parse(package.body.AsSpan(start))!;
        }
    }

    /// <summary>
    /// The length takes three bytes, the high one first: 300 becomes 0, 1, 44. A body above
    /// 0xFFFFFF bytes would have its length cut.
    /// </summary>
    public Task SendPackageAsync(byte type, byte[] body) =>
        WriteAsync([type, (byte)(body.Length >> 16), (byte)(body.Length >> 8), (byte)body.Length, .. body]);

    /// <summary>Any bytes, be they a package or not.</summary>
    public async Task WriteAsync(byte[] bytes) => await tcp.GetStream().WriteAsync(bytes);

    public async Task<(int Type, byte[] Body)> ReadPackageAsync()
    {
        // One minute for header and body together, so that a silent server fails the test and
        // doesn't hang it.
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        var header = new byte[4];
        await tcp.GetStream().ReadExactlyAsync(header, patience.Token);
        var body = new byte[header[1] << 16 | header[2] << 8 | header[3]];
        await tcp.GetStream().ReadExactlyAsync(body, patience.Token);
        return (header[0], body);
    }

    /// <summary>
    /// Seven bits a byte, the low ones first, with 0x80 set on all but the last: 300 becomes 0xAC,
    /// 0x02.
    /// </summary>
    static byte[] Varint(uint value) => value < 0x80 ? [(byte)value] : [(byte)(value | 0x80), .. Varint(value >> 7)];

    public void Dispose() => tcp.Dispose();
}

/*
 * Talks to a running server over real connections and sends it what the game never would: bad
 * requests, broken packages, floods, and clients that don't read or don't finish. Each test starts
 * its own server and logs in through TestClient, unless the time before the login is what it
 * tests. A bad request costs an error code, while a broken package costs the connection, which the
 * client sees as a missing answer or an IOException. Where the server has to run out of patience,
 * HastyClock shortens its waits. Message builds a package by hand for tests that need control over
 * its bytes.
 */
using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Parlune.Server.Tests;

public class ConnectionTests
{
    /// <summary>
    /// A spin that is valid for a new player. The rows below each spoil one value by replacing its
    /// text, so nothing else can be the reason for the refusal.
    /// </summary>
    const string spin = """{"type":"c2s_use_features","featureType":3,"actionType":302,"actionData":{"subjectId":111001,"totalBet":5000,"msgId":1}}""";

    /// <summary>What a hostile client may send as a request after its login, and whether that costs it the connection.</summary>
    public static TheoryData<string, string, bool> Requests => new()
    {
        { "not JSON", "{\"type\":", false },
        { "no object", "[1,2,3]", false },
        { "no type", "{}", false },
        { "half a character", """{"type":"\ud800"}""", false },
        { "half a character in a name", """{"\ud800":1,"type":"c2s_get_config"}""", false },
        { "unknown type", """{"type":"s2c_login"}""", false },
        { "login on the wrong route", """{"type":"c2s_login","accountType":1,"accountId":"somebody-else"}""", false },
        { "commands of another language", """{"type":"c2s_get_config'; DROP TABLE player; --"}""", false },
        { "nested deeper than any request", """{"type":"c2s_get_config","x":""" + new string('[', 5000) + new string(']', 5000) + "}", false },
        { "huge", """{"type":"c2s_get_config","x":" """ + new string('x', 40_000) + "\"}", true },
        { "feature types without end", """{"type":"c2s_get_features","featureTypeList":[""" + string.Join(',', Enumerable.Range(0, 5000)) + "]}", false },
        { "feature types of text", """{"type":"c2s_get_features","featureTypeList":["1"]}""", false },
        { "unknown feature", """{"type":"c2s_use_features","featureType":9,"actionType":901,"actionData":null}""", false },
        { "unknown action", """{"type":"c2s_use_features","featureType":3,"actionType":399,"actionData":{"subjectId":111001}}""", false },
        { "spin without data", """{"type":"c2s_use_features","featureType":3,"actionType":302,"actionData":null}""", false },
        { "unknown machine", spin.Replace("111001", "999999"), false },
        { "machine that is not open yet", spin.Replace("111001", "111002"), false },
        { "bet of nothing", spin.Replace("5000", "0"), false },
        { "negative bet", spin.Replace("5000", "-5000"), false },
        { "bet between two bets", spin.Replace("5000", "5050"), false },
        { "bet above the player's level", spin.Replace("5000", "50000000"), false },
        { "bet too large for a number", spin.Replace("5000", "99999999999999999999999"), false },
        { "bet with a fraction", spin.Replace("5000", "5000.5"), false },
        { "bet as text", spin.Replace("5000", "\"5000\""), false },
        { "policy of the future", """{"type":"c2s_confirm_policy","policyVersion":99}""", false },
        { "social account nobody has proved", """{"type":"c2s_bind_account","accountType":2,"accountId":"1","clientId":"","accountInfo":{}}""", false },
        { "made-up reward key", """{"type":"c2s_use_features","featureType":6,"actionType":603,"actionData":{"rewardKey":"FREE"}}""", false },
        { "guide notes with half a character", """{"type":"c2s_use_features","featureType":8,"actionType":801,"actionData":{"guideInfo":{"x":"\ud800"}}}""", false },
        { "guide notes that the game can't read", """{"type":"c2s_use_features","featureType":8,"actionType":801,"actionData":{"guideInfo":{"1":1,"1":2}}}""", false },
        { "guide notes without end", """{"type":"c2s_use_features","featureType":8,"actionType":801,"actionData":{"guideInfo":{"x":" """ + new string('x', 5000) + "\"}}}", false },
    };

    /// <summary>
    /// Every row is a well-framed package, so only its content is at fault. The last value of a row
    /// tells whether the connection is lost, as it is for the one request that is too large.
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests))]
    public async Task Hostile_request_is_refused_and_changes_nothing(string what, string json, bool dropped)
    {
        // The server may log from several threads at once.
        var errors = new ConcurrentQueue<string>();
        await using var server = await GameServer.StartAsync(TestServer.Options() with { LogError = errors.Enqueue });
        using var client = await TestClient.LogInAsync(server);
        await client.SendRequestAsync(json);
        var answer = await client.ReadAnswerAsync();
        // No answer means that the connection was closed.
        Assert.Equal(dropped, answer is null);
        if (answer is not null)
        {
            // Any code but zero is a refusal. The row's name is the message if it fails.
            Assert.True((int)answer["errorCode"]! != 0, what);
            // The refusal must leave the connection fit for an ordinary spin.
            await client.SpinAsync();
        }
        // Another player must still be let in, and with the chips that a new one starts with.
        using var other = await TestClient.LogInAsync(server, "another-player");
        Assert.Equal(2_000_000, other.Chips);
        // What a client sends wrongly is no error of the server's, and must not be logged as one.
        Assert.Empty(errors);
    }

    /// <summary>Bytes that no client of ours would send. The connection is dropped, and nobody else notices.</summary>
    public static TheoryData<string, byte[]> Packages => new()
    {
        { "type nobody knows", [9, 0, 0, 0] },
        { "length of 16 MB", [4, 0xFF, 0xFF, 0xFF, 0, 0] },
        { "empty message", [4, 0, 0, 0] },
        { "message cut short", [4, 0, 0, 3, 0, 2, 200] },
        { "id without end", [4, 0, 0, 8, 0, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF] },
        { "unknown message flags", [4, 0, 0, 2, 0x55, 1] },
        { "route that is no text", [4, 0, 0, 5, 0, 2, 2, 0xC3, 0x28] },
        { "second handshake", [1, 0, 0, 2, (byte)'{', (byte)'}'] },
        { "server's own kick", [5, 0, 0, 0] },
        { "message sent twice", Message(1) },
        { "message out of order", Message(5) },
    };

    /// <summary>
    /// A package is a type, three bytes of length with the highest first, and the body. The body
    /// holds flags, the message's id, the route's length, the route and the JSON. Only the last
    /// length byte is filled, so the body must stay below 256 bytes; the JSON alone takes 120. The
    /// login had id 1, so 2 is the next in order, 1 is a repeat and 5 leaves a gap.
    /// </summary>
    static byte[] Message(byte id)
    {
        byte[] body = [0, id, (byte)TestClient.LogicRoute.Length, .. Encoding.UTF8.GetBytes(TestClient.LogicRoute + spin)];
        return [4, 0, 0, (byte)body.Length, .. body];
    }

    /// <summary>
    /// Unlike a bad request, none of these gets an error code. Some lie about a length, some have a
    /// type that a client may not send at this point, and the last two are whole spins with the
    /// wrong id.
    /// </summary>
    [Theory]
    [MemberData(nameof(Packages))]
    public async Task Broken_framing_costs_the_connection(string what, byte[] bytes)
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        await client.WriteAsync(bytes);
        Assert.True(await client.ReadAnswerAsync() is null, what);
        // The same player logs in again and must have all the chips: the spins with a wrong id
        // were not played.
        Assert.Equal(2_000_000, (await TestClient.LogInAsync(server)).Chips);
    }

    /// <summary>
    /// In turn: another protocol, a handshake whose JSON is no object, an acknowledgement, and a
    /// message, the last two without the handshake that must come before them.
    /// </summary>
    [Theory]
    [InlineData("GET / HTTP/1.1\r\n\r\n")]
    [InlineData("\u0001\0\0\u0002[]")]
    [InlineData("\u0002\0\0\0")]
    [InlineData("\u0004\0\0\0")]
    public async Task Nothing_is_answered_before_a_handshake(string bytes)
    {
        await using var server = await TestServer.StartAsync();
        // The client would otherwise shake hands by itself while connecting.
        using var client = await TestClient.ConnectAsync(server, handshake: false);
        // Latin-1 turns each character below 256 into the byte of the same value, so the strings
        // above can hold raw bytes.
        await client.WriteAsync(Encoding.Latin1.GetBytes(bytes));
        Assert.Null(await client.ReadAnswerAsync());
    }

    [Fact]
    public async Task Message_in_pieces_is_one_message()
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        // Every byte is a write of its own, so the server can't count on getting a header or a
        // body in one read. It has to gather bytes until the announced length is there.
        foreach (byte part in Message(2))
            await client.WriteAsync([part]);
        Assert.NotNull((await client.ReadAnswerAsync())?["actionResult"]);
    }

    [Fact]
    public async Task Heartbeats_are_echoed_and_a_notice_comes_unasked()
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        await client.SendPackageAsync(3, []);
        // A heartbeat is type 3 with no body, both ways. The body's length is compared, as two
        // arrays are equal in a tuple only if they are the same object.
        Assert.Equal((3, 0), await client.ReadPackageAsync() is var (type, body) ? (type, body.Length) : default);
        await server.Dev.NotifyAsync("Hello");
        // The client has to read for the notice to be seen. While it waits for the spin's answer,
        // it puts aside what comes unasked.
        await client.SpinAsync();
        Assert.Equal("Hello", (string?)client.Pushes[0]["systemMessageMap"]!["1"]!["message"]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Flood_costs_the_connection(bool ofHeartbeats)
    {
        // The clock stands still, so the allowance doesn't grow during the test, however slow the
        // computer is: 5 a second for ten seconds is 50, less one for the login.
        await using var server = await GameServer.StartAsync(TestServer.Options() with { RequestsPerSecond = 5, Clock = new StoppedClock() });
        using var client = await TestClient.LogInAsync(server);
        int answered = 0;
        await Assert.ThrowsAnyAsync<IOException>(async () =>
        {
            // The count goes up only after a reply has been read, so the attempt that fails isn't
            // in it. The end at 200 makes the test fail instead of running on if there is no
            // limit.
            for (; answered < 200; answered++)
            {
                await (ofHeartbeats ? client.SendPackageAsync(3, []) : client.SendRequestAsync("""{"type":"c2s_get_config"}"""));
                await client.ReadPackageAsync();
            }
        });
        // Ten seconds' worth may come at once, and the login was one of them.
        Assert.Equal(49, answered);
    }

    [Fact]
    public async Task Only_so_many_are_let_in_at_once()
    {
        await using var server = await GameServer.StartAsync(new ServerOptions { DataFolder = TestServer.NewFolder(), Connections = 2 });
        using var first = await TestClient.LogInAsync(server, "first-guest");
        // The second guest stays connected until this statement is done, so both places are taken
        // when the third one tries.
        using (await TestClient.LogInAsync(server, "second-guest"))
            await Assert.ThrowsAnyAsync<IOException>(() => TestClient.LogInAsync(server, "third-guest"));
        // Turning somebody away must not disturb those who are in.
        await first.SpinAsync();
    }

    [Fact]
    public async Task Client_that_never_reads_loses_its_connection()
    {
        var clock = new HastyClock();
        await using var server = await GameServer.StartAsync(TestServer.Options() with { Clock = clock });
        using var client = await TestClient.LogInAsync(server);
        // Only now, so that the login has the usual time.
        clock.Haste = 100;
        // The server may have set its timer before the haste began. After this answer it sets it again.
        await client.AskAsync(new { type = "c2s_get_config" });
        // The answers pile up unread until the server can't send any more, and its shortened wait
        // runs out. The client notices when its own sending fails.
        await Assert.ThrowsAnyAsync<IOException>(SendOnAsync).WaitAsync(TimeSpan.FromSeconds(60), TestContext.Current.CancellationToken);

        async Task SendOnAsync()
        {
            while (true)
                await client.SendRequestAsync("""{"type":"c2s_get_features","featureTypeList":[3]}""");
        }
    }

    [Fact]
    public async Task Client_that_never_finishes_its_first_word_loses_its_connection()
    {
        // The haste is there from the start, as this client never gets as far as a login.
        await using var server = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = TestServer.NewFolder(), Clock = new HastyClock { Haste = 20 },
        });
        using var client = await TestClient.ConnectAsync(server, handshake: false);
        // The header of a handshake that announces 0x7000, or 28,672, bytes.
        await client.WriteAsync([1, 0, 0x70, 0]);
        await Assert.ThrowsAnyAsync<IOException>(SendSlowlyAsync).WaitAsync(TimeSpan.FromSeconds(10), TestContext.Current.CancellationToken);

        async Task SendSlowlyAsync()
        {
            while (true)
            {
                // At one byte every 50 milliseconds the handshake would take about 24 minutes. The
                // steady trickle must not count as progress that renews the wait, or the ten
                // seconds above run out first.
                await client.WriteAsync([0]);
                await Task.Delay(50);
            }
        }
    }

    /// <summary>Waits only a part of the time it is told.</summary>
    sealed class HastyClock : TimeProvider
    {
        /// <summary>
        /// What a wait is divided by; 1 leaves it as it is.
        /// </summary>
        public double Haste { get; set; } = 1;

        /// <summary>
        /// The first wait of a timer is passed on in full. Only one that is set later by Change is
        /// shortened.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            new HastyTimer(this, base.CreateTimer(callback, state, dueTime, period));

        sealed class HastyTimer(HastyClock clock, ITimer timer) : ITimer
        {
            /// <summary>
            /// The haste is read at each change, so a test can raise it while the server runs. At
            /// 100, a wait of 30 seconds becomes 0.3. The period stays as it is.
            /// </summary>
            public bool Change(TimeSpan dueTime, TimeSpan period) => timer.Change(dueTime / clock.Haste, period);
            public void Dispose() => timer.Dispose();
            public ValueTask DisposeAsync() => timer.DisposeAsync();
        }
    }

    [Fact]
    public async Task Client_writes_no_lines_into_the_log()
    {
        var log = new ConcurrentQueue<string>();
        await using var server = await GameServer.StartAsync(new ServerOptions { DataFolder = TestServer.NewFolder(), Log = log.Enqueue });
        using var client = await TestClient.LogInAsync(server, "secret-of-a-guest");
        // The raw string keeps the backslash, so the line break comes into being only when the
        // server reads the JSON. The route below carries a real one.
        await client.SendRequestAsync("""{"type":"one\ntwo"}""");
        await client.ReadAnswerAsync();
        await client.SendRequestAsync("""{"type":"x"}""", "route\nplayer 7 logged in");
        await client.ReadAnswerAsync();
        // A line break from a client could pass for a further entry, such as a login that never
        // was.
        Assert.All(log, line => Assert.DoesNotContain('\n', line));
        // The account's id is enough to log in as a guest, so it must not be found in the log.
        Assert.DoesNotContain(log, line => line.Contains("secret"));
    }

    [Fact]
    public async Task Client_that_never_reads_cannot_keep_the_server_open()
    {
        // Not disposed by a using, as the closing itself is what is tested.
        var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        // Sends without reading any answer until no more can be sent, so that the server is left
        // with answers that nobody takes.
        for (int i = 0; i < 20_000; i++)
            if (!client.TrySend("""{"type":"c2s_get_features","featureTypeList":[3]}"""))
                break;
        // Closing must not wait for those answers to be delivered.
        await server.DisposeAsync().AsTask().WaitAsync(TimeSpan.FromSeconds(10), TestContext.Current.CancellationToken);
    }

    [Fact]
    public async Task Commands_are_closed_to_players()
    {
        // Plain options, without those that the other tests start from: commands have to be
        // switched on, and nobody did so here.
        await using var server = await GameServer.StartAsync(new ServerOptions { DataFolder = TestServer.NewFolder() });
        using var client = await TestClient.LogInAsync(server);
        var answer = await client.AskAsync(new { type = "dev", command = "player chips 999999999" });
        Assert.Equal(1, (int)answer["errorCode"]!);
        // The way from inside the program is closed as well, not only the one over the connection.
        Assert.Throws<InvalidOperationException>(() => server.Dev);
    }

    /// <summary>
    /// Code 10001 stands for a login that is incomplete or malformed, with an id that is missing,
    /// too short or no text. Code 10002 is for an account of type 2 that comes with nothing to
    /// prove it.
    /// </summary>
    [Theory]
    [InlineData("""{"type":"c2s_login"}""", 10001)]
    [InlineData("""{"type":"c2s_login","accountType":1,"accountId":"short","platformType":3}""", 10001)]
    [InlineData("""{"type":"c2s_login","accountType":1,"accountId":12345678,"platformType":3}""", 10001)]
    [InlineData("""{"type":"c2s_login","accountType":2,"accountId":"whoever-i-say-i-am","platformType":3}""", 10002)]
    public async Task Login_is_refused_with_a_code_that_has_a_dialog(string json, int code)
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.ConnectAsync(server);
        await client.SendRequestAsync(json, TestClient.LoginRoute);
        Assert.Equal(code, (int)(await client.ReadAnswerAsync())!["errorCode"]!);
        // A refused login must not leave the connection half logged in: a spin that is otherwise
        // valid is refused on it.
        Assert.Equal(1, (int)(await client.AskAsync(JsonSerializer.Deserialize<object>(spin)!))["errorCode"]!);
    }
}

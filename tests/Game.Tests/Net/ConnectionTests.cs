/*
 * Tests the client's connection against a RawServer that follows a script given by each test.
 * Connect starts the server and waits for the first event, Ask sends a request and Expect compares
 * everything heard so far. Openings, answers, messages and losses all land in the one list events,
 * so order and count are checked as well as content. Script and test have to match: a ReadRequest
 * at the server needs an Ask in the test.
 */
using Hotfix;
using Xunit;
using static Parlune.Game.Tests.Net.RawConnection;

namespace Parlune.Game.Tests.Net;

[Collection(nameof(TestGame))]
public sealed class ConnectionTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> events = [];

    public ConnectionTests()
    {
        EventBus.Subscribe<EventNetWorkDisconnect>(_ => events.Add("lost"));
        EventBus.Subscribe<EventSystemMessage>(e => events.Add(e.systemMessage.resolvedData!.systemMessageMap!["1"].message!));
    }

    public void Dispose() => game.Dispose();

    RawServer Connect(Action<RawConnection> talk)
    {
        var server = new RawServer(talk);
        Client.Net.ConnectToServer("127.0.0.1", server.Port, success => events.Add(success ? "open" : "refused"));
        // Waits for any outcome, so a refused connection passes here and is judged by Expect.
        Assert.True(game.Until(() => events.Count > 0));
        return server;
    }

    /// <summary>
    /// The request is the same each time; name only marks its answer in events.
    /// </summary>
    void Ask(string name) =>
        new ProtocolUseFeature(3, 302, null).Send(answer => events.Add($"{name} {answer.errorCode}"));

    /// <summary>
    /// Takes the whole history, not just the latest events. Once the expected number is reached the
    /// game runs on a little, so that a surplus event shows up, and Outstanding must be back at 0.
    /// </summary>
    void Expect(params string[] expected)
    {
        game.Until(() => events.Count >= expected.Length, 60);
        game.Run(.1);
        Assert.Equal(expected, events);
        Assert.Equal(0, game.Stage.Outstanding);
    }

    [Fact]
    public void Answers_arrive_however_the_stream_cuts_them()
    {
        using var server = Connect(connection =>
        {
            connection.ShakeHands();
            connection.SendByteByByte(Answer(connection.ReadRequest().Id, """{"code":7}"""));
            byte second = connection.ReadRequest().Id;
            byte third = connection.ReadRequest().Id;
            // Answers find their request by id, so the third may come before the second, and id
            // 99, which nobody asked for, is dropped. Where errorCode is missing or 0 the code
            // counts, hence 2 for the second.
            connection.Send(Answer(third, """{"errorCode":3}"""), Answer(second, """{"errorCode":0,"code":2}"""), Answer(99, "{}"));
            connection.StaySilent();
        });
        Ask("first");
        Expect("open", "first 7");
        Ask("second");
        Ask("third");
        Expect("open", "first 7", "third 3", "second 2");
    }

    [Fact]
    public void An_answer_that_cannot_be_read_is_a_failed_one()
    {
        using var server = Connect(connection =>
        {
            connection.ShakeHands();
            // An object does not fit featureType, so reading fails and the request ends with error
            // code 1 instead of waiting on.
            connection.Send(Answer(connection.ReadRequest().Id, """{"featureType":{}}"""));
            connection.StaySilent();
        });
        Ask("spin");
        Expect("open", "spin 1");
        Assert.Contains(game.Complaints, complaint => complaint.Contains("ProtocolUseFeature can't be read"));
    }

    [Fact]
    public void Pushes_come_in_by_their_type_and_messages_keep_their_order()
    {
        using var server = Connect(connection =>
        {
            connection.ShakeHands();
            byte request = connection.ReadRequest().Id;
            // Of the three pushes just the last yields an event: the first is of another type and
            // the second goes to another route. Hello must come before the answer that was sent
            // after it.
            connection.Send(
                Push("onProtocol", """{"type":"s2c_login"}"""),
                Push("elsewhere", """{"type":"s2c_system_message"}"""),
                Push("onProtocol", """{"type":"s2c_system_message","systemMessageMap":{"1":{"message":"Hello"}}}"""),
                Answer(request, "{}"));
            connection.StaySilent();
        });
        Ask("spin");
        Expect("open", "Hello", "spin 0");
    }

    static readonly Dictionary<string, Action<RawConnection>> refusals = new()
    {
        ["closed"] = static _ => { },
        ["code"] = static connection => connection.ShakeHands("""{"code":500,"sys":{}}"""),
        ["no sys"] = static connection => connection.ShakeHands("""{"code":200}"""),
        ["garbage"] = static connection => connection.Send("HTTP/1.1 400 Bad Request"u8.ToArray()),
        ["silent"] = static connection => connection.StaySilent(),
    };

    public static TheoryData<string> Refusals => [.. refusals.Keys];

    [Theory, MemberData(nameof(Refusals))]
    public void A_server_that_does_not_shake_hands_is_no_connection(string how)
    {
        using var server = Connect(refusals[how]);
        Expect("refused");
        Assert.False(Client.Net.IsNetConnected());
    }

    /// <summary>
    /// These scripts run after the handshake and one request, so the loss meets a request that
    /// still waits. The entry "cut" leaves off the last three bytes, so its package never
    /// completes.
    /// </summary>
    static readonly Dictionary<string, Action<RawConnection>> losses = new()
    {
        ["closed"] = static _ => { },
        ["kick"] = static connection => { connection.Send(Package(Kick)); connection.StaySilent(); },
        ["push"] = static connection => { connection.Send(Push("disconnect", "{}")); connection.StaySilent(); },
        ["unknown package"] = static connection => { connection.Send(Package(9, "what")); connection.StaySilent(); },
        ["no JSON"] = static connection => { connection.Send(Answer(1, "]")); connection.StaySilent(); },
        ["id without end"] = static connection => { connection.Send(Package(Data, 4, 255, 255, 255, 255, 255, 255)); connection.StaySilent(); },
        ["cut"] = static connection => connection.Send(Answer(1, """{"code":0}""")[..^3]),
        ["silent"] = static connection => connection.StaySilent(),
    };

    public static TheoryData<string> Losses => [.. losses.Keys];

    [Theory, MemberData(nameof(Losses))]
    public void A_connection_that_breaks_is_reported_once(string how)
    {
        using var server = Connect(connection =>
        {
            connection.ShakeHands();
            connection.ReadRequest();
            losses[how](connection);
        });
        Ask(how);
        // The pending request gets no callback: an answer would add a third event.
        Expect("open", "lost");
    }

    [Fact]
    public void A_server_without_heartbeat_is_lost_though_nothing_is_asked()
    {
        using var server = Connect(connection =>
        {
            connection.ShakeHands("""{"code":200,"sys":{"heartbeat":10}}""");
            // Five heartbeats are echoed at an interval of 10, which carries the connection to
            // about 50. At 55 it is not yet given up, and the silence after that ends it.
            for (int i = 0; i < 5; i++)
                connection.Send(Package(connection.Read().Type));
            connection.StaySilent();
        });
        game.Run(55);
        Assert.Equal(["open"], events);
        Expect("open", "lost");
    }

    [Fact]
    public void A_connection_that_the_game_closes_is_not_lost()
    {
        using var server = Connect(connection => { connection.ShakeHands(); connection.StaySilent(); });
        Ask("unanswered");
        Client.Net.Disconnected(() => events.Add("closed"));
        Expect("open", "closed");
        // Closing again still calls back, and neither close raises a loss.
        Client.Net.Disconnected(() => events.Add("closed again"));
        Expect("open", "closed", "closed again");
    }
}

using Hotfix;
using Xunit;
using static Parlune.Game.Tests.Net.RawLine;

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

    RawServer Connect(Action<RawLine> talk)
    {
        var server = new RawServer(talk);
        Client.Net.ConnectToServer("127.0.0.1", server.Port, success => events.Add(success ? "open" : "refused"));
        Assert.True(game.Until(() => events.Count > 0));
        return server;
    }

    void Ask(string name) =>
        new ProtocolUseFeature(3, 302, null).Send(answer => events.Add($"{name} {answer.errorCode}"));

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
        using var server = Connect(line =>
        {
            line.ShakeHands();
            line.SendByteByByte(Answer(line.ReadRequest().Id, """{"code":7}"""));
            byte second = line.ReadRequest().Id;
            byte third = line.ReadRequest().Id;
            line.Send(Answer(third, """{"errorCode":3}"""), Answer(second, """{"errorCode":0,"code":2}"""), Answer(99, "{}"));
            line.StaySilent();
        });
        Ask("first");
        Expect("open", "first 7");
        Ask("second");
        Ask("third");
        Expect("open", "first 7", "second 2", "third 3");
    }

    [Fact]
    public void An_answer_that_cannot_be_read_is_a_failed_one()
    {
        using var server = Connect(line =>
        {
            line.ShakeHands();
            line.Send(Answer(line.ReadRequest().Id, """{"featureType":{}}"""));
            line.StaySilent();
        });
        Ask("spin");
        Expect("open", "spin 1");
        Assert.Contains(game.Complaints, complaint => complaint.Contains("ProtocolUseFeature can't be read"));
    }

    [Fact]
    public void Pushes_come_in_by_their_type_and_the_newest_message_goes_first()
    {
        using var server = Connect(line =>
        {
            line.ShakeHands();
            byte request = line.ReadRequest().Id;
            line.Send(
                Push("onProtocol", """{"type":"s2c_login"}"""),
                Push("elsewhere", """{"type":"s2c_system_message"}"""),
                Push("onProtocol", """{"type":"s2c_system_message","systemMessageMap":{"1":{"message":"Hello"}}}"""),
                Answer(request, "{}"));
            line.StaySilent();
        });
        Ask("spin");
        Expect("open", "spin 0", "Hello");
    }

    static readonly Dictionary<string, Action<RawLine>> refusals = new()
    {
        ["closed"] = static _ => { },
        ["code"] = static line => line.ShakeHands("""{"code":500,"sys":{}}"""),
        ["no sys"] = static line => line.ShakeHands("""{"code":200}"""),
        ["garbage"] = static line => line.Send("HTTP/1.1 400 Bad Request"u8.ToArray()),
        ["silent"] = static line => line.StaySilent(),
    };

    public static TheoryData<string> Refusals => [.. refusals.Keys];

    [Theory, MemberData(nameof(Refusals))]
    public void A_server_that_does_not_shake_hands_is_no_connection(string how)
    {
        using var server = Connect(refusals[how]);
        Expect("refused");
        Assert.False(Client.Net.IsNetConnected());
    }

    static readonly Dictionary<string, Action<RawLine>> losses = new()
    {
        ["closed"] = static _ => { },
        ["kick"] = static line => { line.Send(Package(Kick)); line.StaySilent(); },
        ["push"] = static line => { line.Send(Push("disconnect", "{}")); line.StaySilent(); },
        ["unknown package"] = static line => { line.Send(Package(9, "what")); line.StaySilent(); },
        ["no JSON"] = static line => { line.Send(Answer(1, "]")); line.StaySilent(); },
        ["id without end"] = static line => { line.Send(Package(Data, 4, 255, 255, 255, 255, 255, 255)); line.StaySilent(); },
        ["cut"] = static line => line.Send(Answer(1, """{"code":0}""")[..^3]),
        ["silent"] = static line => line.StaySilent(),
    };

    public static TheoryData<string> Losses => [.. losses.Keys];

    [Theory, MemberData(nameof(Losses))]
    public void A_line_that_breaks_is_reported_once(string how)
    {
        using var server = Connect(line =>
        {
            line.ShakeHands();
            line.ReadRequest();
            losses[how](line);
        });
        Ask(how);
        Expect("open", "lost");
    }

    [Fact]
    public void A_server_without_heartbeat_is_lost_though_nothing_is_asked()
    {
        using var server = Connect(line =>
        {
            line.ShakeHands("""{"code":200,"sys":{"heartbeat":10}}""");
            for (int i = 0; i < 5; i++)
                line.Send(Package(line.Read().Type));
            line.StaySilent();
        });
        game.Run(55);
        Assert.Equal(["open"], events);
        Expect("open", "lost");
    }

    [Fact]
    public void A_connection_that_the_game_closes_is_not_lost()
    {
        using var server = Connect(line => { line.ShakeHands(); line.StaySilent(); });
        Ask("unanswered");
        Client.Net.Disconnected(() => events.Add("closed"));
        Expect("open", "closed");
        Client.Net.Disconnected(() => events.Add("closed again"));
        Expect("open", "closed", "closed again");
    }
}

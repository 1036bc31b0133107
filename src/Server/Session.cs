using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server;

/// <summary>The requests of one connection. It runs them one by one, and stores what each has changed before it answers.</summary>
sealed class Session(Casino casino, Connection connection, string address)
{
    const string loginRoute = "connector.entryHandler.protocolEntry";
    const string logicRoute = "logic.logicHandler.protocolEntry";
    const int guest = 1;

    static readonly TimeSpan longestRequest = TimeSpan.FromSeconds(3);
    static readonly JsonElement noData = JsonSerializer.SerializeToElement(new { });

    readonly Lock gate = new();
    Task stored = Task.CompletedTask;
    Visit? visit;
    bool ended;
    TimeSpan delay;

    /// <summary>Null before the login and after the session's end.</summary>
    public Player? Player => visit?.Player;

    /// <summary>The reply to a request, once all that it says is stored. Every request gets one, whatever it holds.</summary>
    public async Task<Reply> AnswerAsync(string route, ReadOnlyMemory<byte> body)
    {
        delay = TimeSpan.Zero;
        var reply = Answer(route, body);
        if (delay > TimeSpan.Zero)
            await casino.ActionFaults.HoldAsync(delay, () => connection.IsGone);
        return await IsStoredAsync() ? reply : Refuse(Codes.Failed);
    }

    /// <summary>Runs a request that doesn't come from the client; false when the player has left.</summary>
    public bool Change(Action<Request> change)
    {
        Reply reply;
        lock (gate)
        {
            if (visit is null)
                return false;
            reply = Run(request =>
            {
                change(request);
                return noData;
            });
        }
        _ = PushWhenStoredAsync(reply.Pushes);
        return true;
    }

    public Task PushAsync(object message) => connection.PushAsync(message);

    /// <summary>Ends the session because its player has logged in elsewhere; false when it is stuck in a request.</summary>
    public bool TrySendAway()
    {
        connection.Close();
        if (!gate.TryEnter(longestRequest))
            return false;
        try
        {
            End();
            return true;
        }
        finally
        {
            gate.Exit();
        }
    }

    public void End()
    {
        lock (gate)
        {
            ended = true;
            if (Player is not { } player)
                return;
            _ = SaveLogoutAsync(player);
            Drop();
        }
    }

    async Task SaveLogoutAsync(Player player)
    {
        try
        {
            await casino.Store.SaveLogoutAsync(player.Id, casino.Now);
        }
        catch (Exception e)
        {
            casino.LogError("logout not stored", e);
        }
    }

    void Drop()
    {
        if (Player is { } player)
            casino.Leave(this, player.Id);
        visit = null;
    }

    async Task<bool> IsStoredAsync()
    {
        try
        {
            await stored;
            return true;
        }
        catch (Exception e)
        {
            // Memory is now ahead of the file. A new login reads the player from the file again.
            casino.LogError("not stored", e);
            lock (gate)
            {
                ended = true;
                Drop();
            }
            connection.Close();
            return false;
        }
    }

    async Task PushWhenStoredAsync(IReadOnlyList<object> pushes)
    {
        if (await IsStoredAsync())
            foreach (object push in pushes)
                await PushAsync(push);
    }

    Reply Answer(string route, ReadOnlyMemory<byte> body)
    {
        try
        {
            using var document = Wire.Parse(new(body)) ?? throw new RefusedException("no JSON");
            var fields = new Fields(document.RootElement);
            string type = fields.Text("type", most: 64);
            // A command is a request of its own, maybe of another session: it must not run under this one's lock.
            if (route == logicRoute && type == "dev" && casino.Options.Dev && Player is not null)
                return new Reply(new { answer = casino.Commands.Run(fields.Text("command", most: 200)) }, []);
            lock (gate)
                return route switch
                {
                    loginRoute when type == "c2s_login" => Login(fields),
                    logicRoute => Run(request => Answer(request, type, fields)),
                    _ => throw new RefusedException($"{type} on a wrong route"),
                };
        }
        catch (RefusedException refused)
        {
            casino.Log($"refused: {refused.Message}");
            return Refuse(refused.Code);
        }
        catch (Exception e)
        {
            casino.LogError("request failed", e);
            return Refuse(Codes.Failed);
        }
    }

    /// <summary>The one place where a player is changed: all that the work does is committed together, or nothing.</summary>
    Reply Run(Func<Request, object> work)
    {
        var request = new Request(casino, visit ?? throw new RefusedException("not logged in"));
        try
        {
            object answer = work(request);
            // A request that changes nothing may still tell of an earlier change, and so waits for that one.
            if (request.Commit() is { IsCompletedSuccessfully: false } commit)
                stored = commit;
            return new Reply(answer, request.Pushes);
        }
        catch
        {
            request.Discard();
            throw;
        }
    }

    object Answer(Request request, string type, Fields fields) => type switch
    {
        "c2s_confirm_policy" => ConfirmPolicy(request, fields),
        "c2s_get_config" => GetConfig(),
        "c2s_get_features" => GetFeatures(request, fields),
        "c2s_use_features" => UseFeature(request, fields),
        "c2s_system_message" => new { casino.Lobby.SystemMessageMap },
        "c2s_manual_logout" => new { errorCode = 0 },
        "c2s_bind_account" => BindAccount(request.Player, fields),
        _ => throw new RefusedException($"unknown type {type}"),
    };

    Reply Login(Fields fields)
    {
        if (visit is not null || ended)
            throw new RefusedException("already logged in", Codes.LoginFailed);
        var (account, social) = AccountOf(fields);
        long now = casino.Now;
        long id = casino.Store.FindOrAdd(account, casino.Progress.NewPlayer(now)).Id;
        if (social is not null)
            casino.Store.TryConnect(account, id, social);
        casino.Enter(this, id);
        try
        {
            // Read again: an earlier session may have played until a moment ago.
            visit = new Visit(casino, casino.Store.Find(account)!);
            return Run(request =>
            {
                request.Player = casino.Commands.Change(request.Player with { LastLogin = now });
                casino.Features.OnLogin(request);
                casino.Log($"player {id} logged in with {request.Player.Chips} chips");
                return Welcome(request.Player, social is null ? guest : SocialAccount.AccountType);
            });
        }
        catch
        {
            visit = null;
            casino.Leave(this, id);
            throw;
        }
    }

    /// <summary>Checks a login and returns the key under which its player is stored.</summary>
    (byte[] Key, SocialAccount? Social) AccountOf(Fields fields)
    {
        try
        {
            int type = fields.Int("accountType", 1, 3);
            var social = type == guest ? null : VerifySocial(fields, Codes.SocialLoginFailed);
            string account = social?.Id ?? fields.Text("accountId", most: 128, least: 8);
            fields.OptionalText("accountName", most: 128);
            fields.Int("platformType", 0, 100);
            foreach (string name in (string[])["clientId", "clientVersion", "commonVersion", "deviceModel", "adid", "gaid", "androidId"])
                fields.OptionalText(name, most: 256);

            return (KeyOf(type, account), social);
        }
        catch (RefusedException refused) when (refused.Code == Codes.Failed)
        {
            throw new RefusedException(refused.Message, Codes.LoginFailed);
        }
    }

    // The id is a guest's only secret. It is hashed, so that reading the file doesn't let anyone log in.
    static byte[] KeyOf(int accountType, string id) => SHA256.HashData(Encoding.UTF8.GetBytes($"{accountType}:{id}"));

    SocialAccount VerifySocial(Fields fields, int refusal)
    {
        try
        {
            fields.Int("accountType", SocialAccount.AccountType, SocialAccount.AccountType);
            return SocialAccount.Verify(casino.Tokens, fields) ?? throw new RefusedException("nobody vouches for the social account");
        }
        catch (RefusedException refused)
        {
            throw new RefusedException(refused.Message, refusal);
        }
    }

    /// <summary>The guest's own key stays valid: if the answer gets lost, he still comes back as the same player.</summary>
    object BindAccount(Player player, Fields fields)
    {
        var social = VerifySocial(fields, Codes.BindFailed);
        byte[] account = KeyOf(SocialAccount.AccountType, social.Id);
        if (casino.Store.TryConnect(account, player.Id, social))
            return new { accountInfoMap = AccountInfoMap(player) };
        throw casino.Store.Find(account) switch
        {
            null => new RefusedException("the player has another social account", Codes.BindFailed),
            var owner when owner.Id == player.Id => new RefusedException("connected before", Codes.AccountBound),
            _ => new RefusedException("another player's account", Codes.AccountTaken),
        };
    }

    Dictionary<int, SocialAccount>? AccountInfoMap(Player player) =>
        casino.Store.FindSocialAccount(player.Id) is { } social ? new() { [SocialAccount.AccountType] = social } : null;

    object Welcome(Player player, int accountType) => new
    {
        player = new
        {
            player.Id,
            accountType,
            accountInfoMap = AccountInfoMap(player),
            accountName = "",
            // The client shows this and passes it on, so it is not the secret id of the login.
            accountId = $"Guest {player.Id}",
            createTime = player.Created,
            lastLoginTime = player.LastLogin,
            lastLogoutTime = player.LastLogout,
            player.Chips,
            email = player.Email,
            ip = address,
        },
        serverTime = casino.Now,
        policyVersion = player.Policy < casino.Lobby.PolicyVersion ? casino.Lobby.PolicyVersion : 0,
    };

    object ConfirmPolicy(Request request, Fields fields)
    {
        int version = fields.Int("policyVersion", 0, casino.Lobby.PolicyVersion);
        request.Player = request.Player with { Policy = Math.Max(request.Player.Policy, version) };
        return new { errorCode = 0 };
    }

    object GetConfig() => new
    {
        featureTypeGroup = (int[][])[casino.Features.Numbers],
        casino.Lobby.LobbyBoards,
        dialogConfig = casino.Commands.DialogConfig ?? casino.Lobby.DialogConfig,
    };

    object GetFeatures(Request request, Fields fields)
    {
        var infos = new Dictionary<int, object>();
        foreach (int type in fields.Ints("featureTypeList", mostItems: 32))
            if (casino.Features.Find((FeatureType)type) is { } feature)
                infos[type] = feature.Info(request);
        return new { featureInfoMap = infos };
    }

    object UseFeature(Request request, Fields fields)
    {
        int type = fields.Int("featureType", 0, 100);
        int action = fields.Int("actionType", 0, 10000);
        var feature = casino.Features.Find((FeatureType)type) ?? throw new RefusedException($"feature {type}");
        delay = casino.ActionFaults.TakeDelay(action);
        casino.ActionFaults.ThrowIfRefused(action);
        object? actionResult = feature.Use(request, action, new Fields(fields.OptionalObject("actionData") ?? noData));
        if (actionResult is not null)
            casino.Commands.TellAnswered(actionResult);
        return new { featureType = type, actionType = action, actionResult, featureResults = request.Results };
    }

    static Reply Refuse(int errorCode) => new(new { errorCode }, []);
}

/// <summary>The answer to a request, and the messages that follow it.</summary>
readonly record struct Reply(object Answer, IReadOnlyList<object> Pushes);

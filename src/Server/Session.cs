using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Parlune.Server.Features;
using Parlune.Server.Connections;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server;

/// <summary>One player's visit. It answers requests one by one, and stores what each has changed before it answers.</summary>
sealed class Session(Casino casino, Connection connection, string address)
{
    const string loginRoute = "connector.entryHandler.protocolEntry";
    const string logicRoute = "logic.logicHandler.protocolEntry";
    const int guest = 1;

    readonly Lock gate = new();
    readonly Dictionary<int, object> machineStates = [];
    Task stored = Task.CompletedTask;
    Player? player;
    Chance? chance;

    public Player? Find() => player;
    public Player Player => player ?? throw new RefusedException("not logged in");
    public Chance Chance => chance!;

    /// <summary>
    /// The answer to a request, once all that it says is stored. Every request gets one, whatever it holds.
    /// </summary>
    public async Task<object> AnswerAsync(string route, ReadOnlyMemory<byte> body)
    {
        object answer = Answer(route, body);
        try
        {
            await stored;
            return answer;
        }
        catch (Exception e)
        {
            // What is known here is no longer what is stored: the player has to come in anew.
            casino.Log($"not stored: {e}");
            lock (gate)
                player = null;
            connection.Close();
            return new Refusal(Codes.Failed);
        }
    }

    object Answer(string route, ReadOnlyMemory<byte> body)
    {
        try
        {
            using var document = Wire.Parse(new(body)) ?? throw new RefusedException("no JSON");
            var request = new Fields(document.RootElement);
            string type = request.Text("type", most: 64);
            lock (gate)
                return Answer(route, type, request);
        }
        catch (RefusedException refused)
        {
            casino.Log($"refused: {refused.Message}");
            return new Refusal(refused.Code);
        }
        catch (Exception e)
        {
            casino.Log($"request failed: {e}");
            return new Refusal(Codes.Failed);
        }
    }

    object Answer(string route, string type, Fields request) => route switch
    {
        loginRoute when type == "c2s_login" => Login(request),
        logicRoute when player is null => throw new RefusedException("not logged in"),
        logicRoute => Answer(type, request),
        _ => throw new RefusedException($"{type} on a wrong route"),
    };

    object Answer(string type, Fields request) => type switch
    {
        "c2s_confirm_policy" => ConfirmPolicy(request),
        "c2s_get_config" => GetConfig(),
        "c2s_get_features" => GetFeatures(request),
        "c2s_use_features" => UseFeature(request),
        "c2s_system_message" => new { casino.Lobby.SystemMessageMap },
        "c2s_manual_logout" => new { errorCode = 0 },
        "c2s_bind_account" => throw new RefusedException("no social accounts here", Codes.BindFailed),
        "dev" when casino.Options.Dev => new { answer = casino.Commands.Run(request.Text("command", most: 200)) },
        _ => throw new RefusedException($"unknown type {type}"),
    };

    object Login(Fields request)
    {
        if (player is not null)
            throw new RefusedException("already logged in", Codes.LoginFailed);
        try
        {
            // There is no social network to ask whether the player is who he says, so nobody can be.
            if (request.Int("accountType", 1, 3) != guest)
                throw new RefusedException("social login", Codes.SocialLoginFailed);
            string account = request.Text("accountId", most: 128, least: 8);
            CheckDevice(request);

            // The id is a guest's only key. Who reads the file must not be able to log in with what he finds.
            byte[] key = SHA256.HashData(Encoding.UTF8.GetBytes($"{guest}:{account}"));
            Save(casino.Enter(this, key));
            // Who was sent away may come back before his line is closed. Meanwhile another session has played on.
            machineStates.Clear();
            chance = casino.ChanceFor(Player);
            casino.Log($"player {Player.Id} logged in with {Player.Chips} chips");
            return new
            {
                player = new
                {
                    Player.Id,
                    accountType = guest,
                    accountName = "",
                    // The client shows it and tells others: not the id that he has logged in with.
                    accountId = $"Guest {Player.Id}",
                    createTime = Player.Created,
                    lastLoginTime = Player.LastLogin,
                    lastLogoutTime = Player.LastLogout,
                    Player.Chips,
                    email = "",
                    ip = address,
                },
                serverTime = casino.Now,
                policyVersion = Player.Policy < casino.Lobby.PolicyVersion ? casino.Lobby.PolicyVersion : 0,
            };
        }
        catch (RefusedException refused) when (refused.Code == Codes.Failed)
        {
            throw new RefusedException(refused.Message, Codes.LoginFailed);
        }
    }

    static void CheckDevice(Fields request)
    {
        request.OptionalText("accountName", most: 128);
        request.Int("platformType", 0, 100);
        foreach (string name in (string[])["clientId", "clientVersion", "commonVersion", "deviceModel", "adid", "gaid", "androidId"])
            request.OptionalText(name, most: 256);
    }

    object ConfirmPolicy(Fields request)
    {
        int version = request.Int("policyVersion", 0, casino.Lobby.PolicyVersion);
        Save(Player with { Policy = Math.Max(Player.Policy, version) });
        return new { errorCode = 0 };
    }

    object GetConfig() => new
    {
        // Free bonus must be in the first group, and the shop before the inbox that sells its products.
        featureTypeGroup = (int[][])[[1, 2, 3, 5, 4, 6, 7, 8, 10, 11]],
        casino.Lobby.LobbyBoards,
        dialogConfig = casino.Commands.DialogConfig ?? casino.Lobby.DialogConfig,
    };

    object GetFeatures(Fields request)
    {
        var infos = new Dictionary<string, object>();
        foreach (int type in request.Ints("featureTypeList", mostItems: 32))
            if (casino.Features.TryGetValue(type, out var feature))
                infos[type.ToString()] = feature.Info(this);
        return new { featureInfoMap = infos };
    }

    object UseFeature(Fields request)
    {
        int type = request.Int("featureType", 0, 100);
        int action = request.Int("actionType", 0, 10000);
        if (!casino.Features.TryGetValue(type, out var feature))
            throw new RefusedException($"feature {type}");
        var result = feature.Use(this, action, new Fields(request.OptionalObject("actionData") ?? Nothing));
        return new { featureType = type, actionType = action, result.ActionResult, result.FeatureResults };
    }

    static readonly JsonElement Nothing = JsonSerializer.SerializeToElement(new { });

    public void Save(Player changed)
    {
        stored = casino.Store.SaveAsync(changed);
        player = changed;
    }

    public void Save(Player changed, IMachine machine, object state)
    {
        stored = casino.Store.SaveAsync(changed, machine.SubjectId, machine.Save(state));
        player = changed;
        machineStates[machine.SubjectId] = state;
    }

    /// <summary>The machine as the player left it.</summary>
    public object StateOf(IMachine machine)
    {
        if (!machineStates.TryGetValue(machine.SubjectId, out var state))
            machineStates[machine.SubjectId] = state = machine.Load(casino.Store.FindMachine(Player.Id, machine.SubjectId));
        return state;
    }

    /// <summary>Changes the player from outside; false when he has left.</summary>
    public bool Change(Func<Player, Player> change)
    {
        lock (gate)
        {
            if (player is not null)
                Save(change(player));
            return player is not null;
        }
    }

    public Task PushAsync(object message) => connection.PushAsync(message);

    /// <summary>Another session takes the player over.</summary>
    public void SendAway()
    {
        End();
        connection.Close();
    }

    public void Leave()
    {
        if (End() is { } left)
            casino.Leave(this, left);
    }

    Player? End()
    {
        lock (gate)
        {
            if (player is null)
                return null;
            var left = player with { LastLogout = casino.Now };
            _ = casino.Store.SaveAsync(left);
            player = null;
            return left;
        }
    }

    readonly record struct Refusal(int ErrorCode);
}

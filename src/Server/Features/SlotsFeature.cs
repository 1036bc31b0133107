using Parlune.Server.Connections;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Features;

/// <summary>The machines: what a player can bet, entering a room, and every request to its rules.</summary>
sealed class SlotsFeature(Casino casino) : IFeature
{
    const int enterRoom = 301;
    const int spin = 302;
    const int recommendBets = 303;
    const int betListResult = 301;
    const int closedTile = 3;
    const int recommended = 4;

    readonly Progress progress = casino.Progress;
    readonly MachineHall machines = casino.Machines;

    public int Type => 3;

    public object Info(Session session)
    {
        long level = session.Player.Level;
        return new
        {
            baseBetList = progress.BaseBets,
            validBaseBetIndexList = OpenBets(level),
            winLevelRange = WinInfo.Levels,
            jackpotInfoMap = machines.Playable.ToDictionary(machine => machine.Jackpot.Key, machine => Ticker(machine.Jackpot)),
            subjectBaseMap = machines.Places.ToDictionary(place => place.SubjectId.ToString(), place => new
            {
                place.SubjectId,
                jackpotIdList = machines.Find(place.SubjectId) is { } machine ? new[] { machine.Jackpot.JackpotId } : [],
                virtualLineNum = MachineHall.VirtualLines,
                place.Title,
            }),
            nextUnlockLevel = progress.NextBetLevel(level),
            recommendBetLimitLevel = progress.BetChoiceLevel,
            spinCount = session.Player.Spins,
            subjectOrder = machines.Places.Select(place => new
            {
                place.SubjectId,
                place.UnlockLevel,
                status = level >= place.UnlockLevel && machines.Find(place.SubjectId) is null ? closedTile : 0,
                place.Tag,
            }),
        };
    }

    public FeatureAnswer Use(Session session, int action, Fields data)
    {
        var machine = machines.Find(data.Int("subjectId", 0, int.MaxValue))
            ?? throw new RefusedException("no such machine", Codes.InvalidMachine);
        if (machines.Places.First(place => place.SubjectId == machine.SubjectId).UnlockLevel > session.Player.Level)
            throw new RefusedException("machine still locked", Codes.InvalidMachine);
        return action switch
        {
            enterRoom => EnterRoom(session, machine, data),
            spin => Spin(session, machine, data),
            recommendBets => new FeatureAnswer(new { recommendBetInfos = RecommendBets(session.Player) }),
            _ => throw new RefusedException($"action {action}"),
        };
    }

    FeatureAnswer EnterRoom(Session session, IMachine machine, Fields data)
    {
        data.Int("enterType", 0, 1);
        return new FeatureAnswer(machine.Enter(session.StateOf(machine)) with { JackpotValueMap = JackpotValue(machine) });
    }

    FeatureAnswer Spin(Session session, IMachine machine, Fields data)
    {
        long bet = data.Long("totalBet", 0, long.MaxValue);
        int messageId = data.Int("msgId", 0, 999);
        var choice = data.OptionalObject("params");

        var player = session.Player;
        object state = session.StateOf(machine);
        var kind = machine.Next(state);
        if (kind == SpinKind.Paid)
            CheckBet(player, bet);

        var turn = machine.Play(state, new Play(bet, machine.Jackpot.ValueAt(casino.Clock.GetUtcNow()), session.Chance, choice,
            casino.Forced.Take(machine, kind)));
        player = player with { Chips = player.Chips - turn.Cost + turn.Paid };
        Settlement[]? settlements = turn.Cost == 0 && turn.Paid == 0 ? null :
            [new Settlement(Settlement.Chips, turn.Paid - turn.Cost, player.Chips)];

        Dictionary<string, object>? news = null;
        if (kind == SpinKind.Paid)
            (player, news) = Count(player with { Spins = player.Spins + 1 }, turn);
        session.Save(player, machine, turn.State);

        return new FeatureAnswer(new
        {
            machine.SubjectId,
            spinPanel = turn.Panel,
            jackpotValueMap = JackpotValue(machine),
            settlements,
            spinCount = player.Spins,
            msgId = messageId,
        }, news);
    }

    void CheckBet(Player player, long bet)
    {
        if (bet % MachineHall.VirtualLines != 0 || !progress.BaseBets.AsSpan(0, progress.Level(player.Level).OpenBets).Contains(bet / MachineHall.VirtualLines))
            throw new RefusedException($"bet {bet}");
        if (player.Chips < bet)
            throw new RefusedException("not enough chips");
    }

    /// <summary>
    /// What a paid spin does for the player's level. The client shows a new level when the round ends, and takes its
    /// reward for a wrong balance before that: while a round goes on, the stake is only counted.
    /// </summary>
    (Player, Dictionary<string, object>?) Count(Player player, Turn turn)
    {
        if (turn.RoundGoesOn)
            return (player with { Experience = player.Experience + turn.Cost }, null);
        if (casino.Forced.TakeLevelUp())
            player = player with { Experience = progress.Level(player.Level).Stake };

        int open = progress.Level(player.Level).OpenBets;
        (player, object level) = LevelFeature.Stake(progress, machines, player, turn.Cost);
        var news = new Dictionary<string, object> { ["1"] = level };
        if (progress.Level(player.Level).OpenBets != open)
            news["3"] = new
            {
                type = betListResult,
                validBaseBetIndexList = OpenBets(player.Level),
                nextUnlockLevel = progress.NextBetLevel(player.Level),
            };
        return (player, news);
    }

    int[] OpenBets(long level) => [.. Enumerable.Range(0, progress.Level(level).OpenBets)];

    /// <summary>Four bets in ascending order, the highest one good for a fair number of spins where there is a choice.</summary>
    object[] RecommendBets(Player player)
    {
        const int spins = 50;
        int open = progress.Level(player.Level).OpenBets;
        int highest = Array.FindLastIndex(progress.BaseBets, open - 1, open, bet => bet * MachineHall.VirtualLines * spins <= player.Chips);
        int first = Math.Clamp(highest - recommended + 1, 0, open - recommended);
        return [.. Enumerable.Range(first, recommended).Select(index =>
            new { betLevel = index, totalBet = progress.BaseBets[index] * MachineHall.VirtualLines })];
    }

    object Ticker(Jackpot jackpot) => new
    {
        jackpot.JackpotId,
        jackpot.JackpotType,
        jackpotValue = jackpot.ValueAt(casino.Clock.GetUtcNow()),
        jackpot.BaseValue,
        jackpot.MaxValue,
        jackpot.IncPerSec,
        jackpot.JackpotLevelRatios,
    };

    Dictionary<string, double> JackpotValue(IMachine machine) =>
        new() { [machine.Jackpot.Key] = machine.Jackpot.ValueAt(casino.Clock.GetUtcNow()) };
}

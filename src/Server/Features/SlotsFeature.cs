/*
 * Runs the slot machines for the client: it describes the lobby, lets players into rooms and plays
 * spins on the state saved for each machine. Use finds the machine and checks its lock before an
 * action runs. A spin goes from the saved state through the machine's rules into a Turn, whose new
 * state and chips are put into the Request; then the other features and the round tracker hear of
 * it. The Request holds these changes until its commit.
 */
using Parlune.Server.Activities.Quest;
using Parlune.Server.Connections;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Features;

/// <summary>The machines: what a player can bet, entering a room, and every request to its rules.</summary>
sealed class SlotsFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int enterRoom = 301;
    public const int SpinAction = 302;
    const int recommendBets = 303;
    /// <summary>
    /// The same number as enterRoom, but that one is an action the client asks for and this one a
    /// type of result.
    /// </summary>
    const int betListResult = 301;
    const int closedTile = 3;
    const int recommended = 4;

    readonly Progress progress = casino.Progress;
    readonly MachineHall machines = casino.Machines;
    /// <summary>
    /// One object per machine, made once. Request looks up a changed state by this very object, so
    /// reading and writing must share it; a new SavedMachine would miss a state written earlier in
    /// the request.
    /// </summary>
    readonly Dictionary<IMachine, SavedMachine> saved = casino.Machines.Playable.ToDictionary(rules => rules, rules => new SavedMachine(rules));
    readonly RoundTracker rounds = new();

    public FeatureType Type => FeatureType.Slots;

    /// <summary>
    /// A place can lack a playable machine. It then has an empty jackpot list, and its tile is
    /// marked closed once the player's level reaches UnlockLevel; below that level the status stays
    /// 0.
    /// </summary>
    public object Info(Request request)
    {
        long level = request.Player.Level;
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
            spinCount = request.Player.Spins,
            subjectOrder = machines.Places.Select(place => new
            {
                place.SubjectId,
                place.UnlockLevel,
                status = level >= place.UnlockLevel && machines.Find(place.SubjectId) is null ? closedTile : 0,
                place.Tag,
            }),
        };
    }

    /// <summary>
    /// Each action needs a known subjectId, even the bet recommendations, which make no use of the
    /// machine.
    /// </summary>
    public object? Use(Request request, int action, Fields data)
    {
        var machine = machines.Find(data.Int("subjectId", 0, int.MaxValue))
            ?? throw new RefusedException("no such machine", Codes.InvalidMachine);
        // The level, a lobby banner or a quest is enough to open a machine. The quest is asked
        // only when the other two say no.
        if (machines.Places.First(place => place.SubjectId == machine.SubjectId).UnlockLevel > request.Player.Level
            && !Casino.Lobby.HasBanner(machine.SubjectId) && !Casino.Features.Get<QuestFeature>().Opens(request, machine.SubjectId))
            throw new RefusedException("machine still locked", Codes.InvalidMachine);
        return action switch
        {
            enterRoom => EnterRoom(request, machine),
            SpinAction => Spin(request, machine, data),
            recommendBets => new { recommendBetInfos = RecommendBets(request.Player) },
            _ => throw RefusedException.UnknownAction(action),
        };
    }

    RoomEntry EnterRoom(Request request, IMachine machine) =>
        machine.Enter(StateOf(request, machine)) with { JackpotValueMap = JackpotValue(machine) };

    object Spin(Request request, IMachine machine, Fields data)
    {
        long bet = data.Long("totalBet", 0, long.MaxValue);
        int messageId = data.Int("msgId", 0, 999);

        var player = request.Player;
        var state = StateOf(request, machine);
        if (!machine.TryChoose(state, data.OptionalObject("params"), out var choice))
            throw new RefusedException("choice not on offer");
        var kind = machine.Next(state, choice);
        // The bet is checked before Play, so a refusal comes before anything is drawn.
        if (kind == SpinKind.Paid)
            CheckBet(player, bet);

        var chance = request.Visit.MachineChance(state);
        var turn = machine.Play(state, new Play(bet, machine.Jackpot.ValueAt(Casino.Clock.GetUtcNow()), chance, choice,
            Casino.Forced.Take(machine, kind, state)));
        request.Write(saved[machine], turn.State);
        // Cost and win are booked in one step: 1,000 chips with a cost of 200 and a win of 500
        // become 1,300, and the settlement reports 300.
        request.Player = player = player with
        {
            Chips = player.Chips - turn.Cost + turn.Paid,
            Spins = kind == SpinKind.Paid ? player.Spins + 1 : player.Spins,
        };
        // Taken before the features run, so Current is the balance after this turn alone, without
        // what they grant on top. A win equal to the cost still gives a settlement, with Delta 0.
        Settlement[]? settlements = turn.Cost == 0 && turn.Paid == 0 ? null :
            [new Settlement(ItemType.Chips, turn.Paid - turn.Cost, player.Chips)];
        TellFeatures(request, machine, turn);
        Casino.Commands.TellPlayed(machine, turn);

        return new
        {
            machine.SubjectId,
            spinPanel = turn.Panel,
            jackpotValueMap = JackpotValue(machine),
            settlements,
            spinCount = player.Spins,
            msgId = messageId,
        };
    }

    MachineState StateOf(Request request, IMachine machine) => (MachineState)request.Read(saved[machine]);

    void CheckBet(Player player, long bet)
    {
        // The remainder must be tested first, because the division drops it: with 25 lines, 2,510
        // would pass as base bet 100, just like 2,500. Only the first OpenBets entries of the list
        // are open to the player.
        if (bet % MachineHall.VirtualLines != 0 || !progress.BaseBets.AsSpan(0, progress.Level(player.Level).OpenBets).Contains(bet / MachineHall.VirtualLines))
            throw new RefusedException($"bet {bet}");
        if (player.Chips < bet)
            throw new RefusedException("not enough chips");
    }

    /// <summary>
    /// Count must run for each spin request, since it also saves the bet and the win so far. It
    /// returns a round only when that has ended and had a bet.
    /// </summary>
    void TellFeatures(Request request, IMachine machine, Turn turn)
    {
        var played = new Spin(machine.SubjectId, turn.Cost, InBonusGame: turn.RoundGoesOn);
        Casino.Features.OnSpin(request, played);
        if (rounds.Count(request, played, turn) is { } round)
            Casino.Features.OnRoundFinished(request, round);
    }

    /// <summary>
    /// The player must already have the new level. The comparison looks back one level only, and
    /// nothing is reported when both open equally many bets.
    /// </summary>
    public override void OnLevelUp(Request request)
    {
        long level = request.Player.Level;
        if (progress.Level(level).OpenBets != progress.Level(level - 1).OpenBets)
            request.Report(Type, new
            {
                type = betListResult,
                validBaseBetIndexList = OpenBets(level),
                nextUnlockLevel = progress.NextBetLevel(level),
            });
    }

    int[] OpenBets(long level) => [.. Enumerable.Range(0, progress.Level(level).OpenBets)];

    /// <summary>Four bets in ascending order, the highest one good for a fair number of spins where there is a choice.</summary>
    object[] RecommendBets(Player player)
    {
        const int spins = 50;
        int open = progress.Level(player.Level).OpenBets;
        // Searches backwards from the highest open bet; -1 when the chips do not last for 50 spins
        // even at the lowest.
        int highest = Array.FindLastIndex(progress.BaseBets, open - 1, open, bet => bet * MachineHall.VirtualLines * spins <= player.Chips);
        // With 10 open bets and highest 6, first is 3 and the bets 3 to 6 are offered; with
        // highest -1 it is raised to 0. The level must open at least four bets, or Clamp throws.
        int first = Math.Clamp(highest - recommended + 1, 0, open - recommended);
        return [.. Enumerable.Range(first, recommended).Select(index =>
            new { betLevel = index, totalBet = progress.BaseBets[index] * MachineHall.VirtualLines })];
    }

    object Ticker(Jackpot jackpot) => new
    {
        jackpot.JackpotId,
        jackpot.JackpotType,
        jackpotValue = jackpot.ValueAt(Casino.Clock.GetUtcNow()),
        jackpot.BaseValue,
        jackpot.MaxValue,
        jackpot.IncPerSec,
        jackpot.JackpotLevelRatios,
    };

    Dictionary<string, double> JackpotValue(IMachine machine) =>
        machine.Jackpot.ValueMap(machine.Jackpot.ValueAt(Casino.Clock.GetUtcNow()));

    /// <summary>
    /// Ties one machine's rules to the saving of its state. The SubjectId keeps the names apart,
    /// and a null text is passed on for the machine to handle.
    /// </summary>
    sealed class SavedMachine(IMachine machine) : ISavedState
    {
        public string Name { get; } = $"machine {machine.SubjectId}";
        public object Load(string? text) => machine.Load(text);
        public string Save(object state) => machine.Save((MachineState)state);
    }
}

/*
 * Simulates a single player from the first login on, in simulated time, against a casino of its
 * own. Play sets up the casino in a temporary folder and runs PlayFor, which picks a machine,
 * looks for bonuses and quest rewards, and then plays a round or waits for coins. What the player
 * does goes through Use as a Request on the shared visit, and the balance is read back from there.
 * The casino's Played event leaves the result of a spin in lastTurn for PlayRound. Time moves only
 * where this code adds to clock.Elapsed.
 */
using System.Text.Json;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Simulation;

/// <summary>
/// One new player's first hours, played on the real features and tables. He bets moderately, changes the machine now and
/// then, follows the quest once it is open, collects what is free and buys nothing.
/// </summary>
sealed class Career
{
    public const int QuestModes = 3;

    /// <summary>A moderate bet is the highest one that the balance covers so many times.</summary>
    const int betsInBalance = 80;

    /// <summary>
    /// Counted in passes of PlayFor's loop, so passes spent waiting or on the quest's machine count
    /// too.
    /// </summary>
    const int roundsPerMachine = 40;
    const int milestones = 3;
    const int claimWheel = 401, claimCoins = 402, claimWonderSlot = 403, claimStoreBonus = 504, claimMission = 701, claimMilestone = 702;
    const int claimGuideTask = 802, selectQuestMode = 1101, claimQuestStop = 1102;

    // What the client takes to show a request, wins and dialogs included.
    static readonly TimeSpan requestTime = TimeSpan.FromSeconds(5);
    /// <summary>
    /// Also the length of one wait without chips, so that bonuses are due again right after it.
    /// </summary>
    static readonly TimeSpan lookForBonuses = TimeSpan.FromMinutes(1);

    readonly Casino casino;
    readonly SteppedClock clock;
    readonly Visit visit;
    readonly Chance whim;
    /// <summary>
    /// Entry level - 1 holds the time at which that level was reached; level 1 is there from the
    /// start.
    /// </summary>
    readonly List<TimeSpan> levelTimes = [TimeSpan.Zero];
    /// <summary>
    /// Null until the first spin, so it may only be read after a spin has gone through Use.
    /// </summary>
    Turn lastTurn = null!;
    int guideTask = 1;
    /// <summary>
    /// Null until FollowQuest finds a stop; from then on it takes the place of the machine chosen
    /// by whim.
    /// </summary>
    IMachine? questMachine;

    Career(Casino casino, SteppedClock clock, long seed)
    {
        (this.casino, this.clock) = (casino, clock);
        // Consecutive seeds spread the players evenly over the modes: seeds 1, 2 and 3 give modes
        // 2, 3 and 1.
        QuestMode = 1 + (int)(seed % QuestModes);
        visit = new Visit(casino, casino.Store.FindOrAdd([1], casino.Progress.NewPlayer(casino.Now)));
        whim = new SeededChance(seed);
        casino.Commands.Played += (_, turn) => lastTurn = turn;
    }

    public long Staked { get; private set; }
    public long FromMachines { get; private set; }
    public long FromLevels { get; private set; }
    public long FromBonuses { get; private set; }
    public long HighestBet { get; private set; }

    /// <summary>1 to <see cref="QuestModes"/>; he always chooses the same one.</summary>
    public int QuestMode { get; }
    /// <summary>
    /// Counts stakes only from the moment questMachine is set, which makes it the base for
    /// FromQuest.
    /// </summary>
    public long StakedInQuest { get; private set; }
    public long FromQuest { get; private set; }

    /// <summary>How long he could not afford the lowest bet, and waited for free coins.</summary>
    public TimeSpan Waited { get; private set; }

    public long Level => visit.Player.Level;

    /// <summary>Null when the level was not reached.</summary>
    public TimeSpan? TimeTo(long level) => level <= levelTimes.Count ? levelTimes[(int)level - 1] : null;

    public static Career Play(TimeSpan length, long seed)
    {
        // A folder for each career keeps careers that run in parallel out of each other's data.
        string folder = Directory.CreateTempSubdirectory("parlune-career-").FullName;
        try
        {
            var clock = new SteppedClock();
            using var casino = new Casino(new ServerOptions { DataFolder = folder, DataIsTemporary = true, Clock = clock, Seed = seed });
            var career = new Career(casino, clock, seed);
            career.PlayFor(length);
            return career;
        }
        finally
        {
            // The casino is declared inside the try, so it is disposed before its folder is
            // deleted.
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// The length is checked only between rounds, so the last round may run past it.
    /// </summary>
    void PlayFor(TimeSpan length)
    {
        IMachine machine = null!;
        var nextLook = TimeSpan.Zero;
        for (int round = 0; clock.Elapsed < length; round++)
        {
            if (round % roundsPerMachine == 0)
                machine = whim.OneOf(casino.Machines.OpenTo(Level));
            // The first look comes before the first bet, as nextLook starts at zero.
            if (clock.Elapsed >= nextLook)
            {
                CollectBonuses();
                FollowQuest();
                nextLook = clock.Elapsed + lookForBonuses;
            }
            long bet = ModerateBet();
            if (bet <= visit.Player.Chips)
                PlayRound(questMachine ?? machine, bet);
            else
            {
                // ModerateBet falls back to the lowest bet, so only that one can be too high here.
                // Without this step the clock would stand still and the loop would never end.
                clock.Elapsed += lookForBonuses;
                Waited += lookForBonuses;
            }
        }
    }

    long ModerateBet()
    {
        // Turns the base bets open at this level into total bets. They must ascend, because the
        // last one that fits is taken as the highest: with 80,000 chips, that is the last one up
        // to 1,000.
        long[] open = [.. casino.Progress.BaseBets.Take(casino.Progress.Level(Level).OpenBets).Select(bet => bet * MachineHall.VirtualLines)];
        return open.LastOrDefault(bet => bet * betsInBalance <= visit.Player.Chips, open[0]);
    }

    /// <summary>
    /// Plays one paid spin and all that follows from it, until the machine's next spin is a paid
    /// one and no choice is open. The first request carries no choice.
    /// </summary>
    void PlayRound(IMachine machine, long totalBet)
    {
        HighestBet = Math.Max(HighestBet, totalBet);
        IReadOnlyList<Choice> offered = [];
        do
        {
            long before = visit.Player.Chips;
            object? choice = offered.Count > 0 ? whim.OneOf(offered).Params : null;
            Use(FeatureType.Slots, SlotsFeature.SpinAction, new { machine.SubjectId, totalBet, msgId = 0, @params = choice });
            Staked += lastTurn.Cost;
            StakedInQuest += questMachine is null ? 0 : lastTurn.Cost;
            FromMachines += lastTurn.Paid;
            // What the balance gained beyond the spin itself. From 10,000 to 9,900 chips with a
            // cost of 500 and 200 paid, it is -100 + 500 - 200 = 200.
            FromLevels += visit.Player.Chips - before + lastTurn.Cost - lastTurn.Paid;
            clock.Elapsed += requestTime;
            offered = machine.Choices(lastTurn.State);
        }
        while (machine.Next(lastTurn.State) != SpinKind.Paid || offered.Count > 0);
        // A round may pass several levels; each of them gets the same time.
        while (levelTimes.Count < Level)
            levelTimes.Add(clock.Elapsed);
    }

    void CollectBonuses()
    {
        long before = visit.Player.Chips;
        foreach (int action in (int[])[claimWheel, claimCoins, claimWonderSlot])
            TryUse(FeatureType.FreeBonus, action, new { });
        TryUse(FeatureType.Shop, claimStoreBonus, new { });
        // Claims the tasks in order until one is refused; guideTask keeps that one for the next
        // look.
        while (TryUse(FeatureType.Guide, claimGuideTask, new { taskId = guideTask }))
            guideTask++;
        var missions = Info(FeatureType.Missions);
        int taskIndex = missions.GetProperty("taskIndex").GetInt32();
        // The index may stand past the end of the list, and then there is no task to claim.
        if (missions.GetProperty("taskList") is var tasks && taskIndex < tasks.GetArrayLength())
            TryUse(FeatureType.Missions, claimMission, new { taskIndex, taskId = tasks[taskIndex].GetProperty("taskId").GetInt32() });
        for (int pointIndex = 0; pointIndex < milestones; pointIndex++)
            TryUse(FeatureType.Missions, claimMilestone, new { pointIndex });
        // No spin runs in between, so the whole difference comes from the claims.
        FromBonuses += visit.Player.Chips - before;
    }

    void FollowQuest()
    {
        long before = visit.Player.Chips;
        bool claimed;
        do
        {
            TryUse(FeatureType.Quest, selectQuestMode, new { mode = QuestMode });
            // Read anew in each pass, since a claim may move nodeIndex, which picks both the
            // machine and the stop.
            var quest = Info(FeatureType.Quest);
            var stops = quest.GetProperty("nodeList");
            if (stops.GetArrayLength() == 0)
                return;
            int nodeIndex = quest.GetProperty("nodeIndex").GetInt32();
            questMachine = casino.Machines.Find(quest.GetProperty("subjectIdList")[nodeIndex].GetInt32());
            int nodeId = stops[nodeIndex].GetProperty("nodeId").GetInt32();
            claimed = TryUse(FeatureType.Quest, claimQuestStop, new { nodeIndex, nodeId });
        }
        while (claimed);
        FromQuest += visit.Player.Chips - before;
    }

    JsonElement Info(FeatureType feature)
    {
        var request = new Request(casino, visit);
        var info = ClientJson.From(casino.Features.Find(feature)!.Info(request));
        // The task is not awaited: the career goes on with the player in memory and doesn't read
        // him from the store again.
        _ = request.Commit();
        return info;
    }

    void Use(FeatureType feature, int action, object data)
    {
        // A refusal leaves by exception before the commit.
        var request = new Request(casino, visit);
        casino.Features.Find(feature)!.Use(request, action, new Fields(ClientJson.From(data)));
        _ = request.Commit();
    }

    /// <summary>False when the reward is not ready yet.</summary>
    bool TryUse(FeatureType feature, int action, object data)
    {
        // Any other exception passes through and ends the career.
        try
        {
            Use(feature, action, data);
            return true;
        }
        catch (RefusedException)
        {
            return false;
        }
    }

    sealed class SteppedClock : TimeProvider
    {
        /// <summary>
        /// Noon, so the first midnight in UTC comes after 12 hours of play.
        /// </summary>
        static readonly DateTimeOffset start = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

        public TimeSpan Elapsed { get; set; }

        public override DateTimeOffset GetUtcNow() => start + Elapsed;
    }
}

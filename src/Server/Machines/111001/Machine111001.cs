using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>
/// Sevens Aglow. Five reels with stacked symbols; rapid hits anywhere pay jackpots; three gems win free spins, and
/// every tenth series of them is a super one; stars win spins on a small classic machine with jackpots of its own.
/// </summary>
public sealed class Machine111001 : Machine<State111001>
{
    const int marksForSuper = 10;
    const int ordinarySeries = 1;
    const int superSeries = 2;

    readonly Odds111001 odds = JsonTable.Load<Odds111001>("Odds_111001.json");
    readonly ClassicReels111001 classic;

    public Machine111001()
    {
        Reels = new Reels111001(odds, MachineFile.Load(SubjectId));
        classic = new ClassicReels111001(odds);
    }

    internal Reels111001 Reels { get; }

    public override int SubjectId => 111001;
    public override Jackpot Jackpot => odds.Jackpot;
    public override long[] UnlockTotalBets => odds.UnlockTotalBets;
    public override IReadOnlyDictionary<string, Force[]> Outcomes => Outcomes111001.All;

    public override SpinKind Next(State111001 state) => (state.SuperBonus ?? state.FreeSpins)?.Stage switch
    {
        null => SpinKind.Paid,
        RunStage.Award => SpinKind.Award,
        _ => state.SuperBonus is null ? SpinKind.Free : SpinKind.Bonus,
    };

    public override Turn Play(State111001 state, in Play play) => Next(state) switch
    {
        SpinKind.Paid => PlayPaidSpin(state, play),
        SpinKind.Free => PlayFreeSpin(state, play),
        SpinKind.Bonus => PlaySuperBonus(state, play),
        _ => state.SuperBonus is null ? CollectFreeSpins(state) : CollectSuperBonus(state),
    };

    public override RoomEntry Enter(State111001 state) => new()
    {
        SubjectId = SubjectId,
        FreeSpinInfo = state.FreeSpins?.ToFreeSpinInfo(),
        StepSpinInfo = state.SuperBonus?.ToStepSpinInfo(insideFreeSpins: state.FreeSpins is not null),
        NextNotCost = Next(state) != SpinKind.Paid,
        UnlockTotalBetList = odds.UnlockTotalBets,
        EnterExtra = new ExtraInfo111001
        {
            FreeSpinCount = state.Marks,
            GameInGameStatus = state.SuperBonus?.Stage ?? RunStage.None,
            GameInGameResult = state.StarSpins is { } spins ? ByStar(spins, count => count > 0) : null,
            RecordJackpotValues = state.SuperBonus is null ? null : JackpotValues(state.JackpotValue),
        },
    };

    Turn PlayPaidSpin(State111001 state, in Play play)
    {
        if (play.Force?.What == Outcomes111001.SuperFreeSpins)
            state = state with { Marks = marksForSuper - 1 };
        state = state with { Spins = state.Spins + 1, Staked = state.Staked + play.TotalBet };

        var stopped = Draw(ReelSet111001.Base, play.TotalBet, play);
        string? started = null;
        if (stopped.WinFreeSpins)
        {
            state = StartFreeSpins(state, stopped, play.TotalBet);
            started = SeriesName(state.FreeSpins!);
        }
        else if (stopped.Stars is not null)
        {
            state = StartSuperBonus(state, stopped, play.TotalBet, stopped.Win, play.JackpotValue);
            started = "super bonus";
        }

        bool goesOn = Next(state) != SpinKind.Paid;
        return new Turn(state, Show(state, stopped, play.TotalBet, play.JackpotValue))
        {
            Cost = play.TotalBet,
            Paid = goesOn ? 0 : stopped.Win,
            Gains = Gains("lines", stopped.LineWin, "rapid hit", stopped.JackpotWin),
            Started = started,
            RoundGoesOn = state.SuperBonus is not null,
        };
    }

    Turn PlayFreeSpin(State111001 state, in Play play)
    {
        var run = state.FreeSpins!;
        var stopped = Draw(run.Type == superSeries ? ReelSet111001.Super : ReelSet111001.Free, run.TotalBet, play);
        int added = stopped.WinFreeSpins ? odds.FreeSpins.Added[stopped.Gems - Reels111001.GemsForFreeSpins] : 0;
        state = state with { FreeSpins = run.Played(stopped.Win, added) };
        if (stopped.Stars is not null)
            state = StartSuperBonus(state, stopped, run.TotalBet, startWin: 0, play.JackpotValue);

        return new Turn(state, Show(state, stopped, run.TotalBet, play.JackpotValue, added))
        {
            Gains = Gains(SeriesName(run), stopped.LineWin, "rapid hit", stopped.JackpotWin),
            Started = stopped.Stars is null ? null : "super bonus",
        };
    }

    State111001 StartFreeSpins(State111001 state, StoppedReels111001 stopped, long totalBet)
    {
        int spins = odds.FreeSpins.Won[stopped.Gems - Reels111001.GemsForFreeSpins];
        state = state with { Marks = state.Marks + 1 };
        if (state.Marks < marksForSuper)
            return state with { FreeSpins = FeatureRun.Start(totalBet, spins, stopped.Win, stopped.Grid, ordinarySeries) };

        long average = state.Staked / state.Spins / Paylines.BetUnits * Paylines.BetUnits;
        return state with
        {
            Spins = 0,
            Staked = 0,
            FreeSpins = FeatureRun.Start(average, spins, stopped.Win, stopped.Grid, superSeries),
        };
    }

    static State111001 StartSuperBonus(State111001 state, StoppedReels111001 stopped, long totalBet, long startWin, double jackpotValue)
    {
        int[] spins = [.. stopped.Stars!.Select(cells => cells.Length)];
        return state with
        {
            SuperBonus = FeatureRun.Start(totalBet, spins.Sum(), startWin, stopped.Grid),
            StarSpins = spins,
            JackpotValue = jackpotValue,
        };
    }

    /// <summary>One spin on the small machine. Kinds of stars are played one after the other.</summary>
    Turn PlaySuperBonus(State111001 state, in Play play)
    {
        int kind = Array.FindIndex(state.StarSpins!, left => left > 0);
        long bet = state.SuperBonus!.TotalBet;
        var spin = classic.Draw(kind, bet, state.JackpotValue, UnlockedLevel(bet) >= kind, play.Chance,
            wantsJackpot: play.Force?.What == Outcomes111001.Jackpot);

        int[] left = [.. state.StarSpins!];
        left[kind]--;
        state = state with
        {
            SuperBonus = state.SuperBonus.Played(spin.Win),
            StarSpins = left,
            FreeSpins = state.FreeSpins is { } run ? run with { Win = run.Win + spin.Win } : null,
        };

        var win = WinInfo.Of(spin.Win, bet);
        var panel = new SpinPanel
        {
            PanelInfos =
            [
                new PanelInfo { Panel = state.SuperBonus.Trigger },
                new PanelInfo
                {
                    Panel = spin.Grid,
                    WinLines = spin.WinLines,
                    WinInfo = win,
                    JackpotWinInfos = JackpotWins(spin.JackpotLevel, spin.JackpotWin, bet),
                },
            ],
            FreeSpinInfo = state.FreeSpins?.ToFreeSpinInfo(),
            StepSpinInfo = state.SuperBonus.ToStepSpinInfo(insideFreeSpins: state.FreeSpins is not null),
            TotalWinInfo = win,
            NextNotCost = true,
            ExtraInfo = new ExtraInfo111001
            {
                FreeSpinCount = state.Marks,
                // The client starts the bonus with the first answer; to it every further one is running.
                GameInGameStatus = state.SuperBonus.Stage,
                RecordJackpotValues = JackpotValues(state.JackpotValue),
            },
        };
        return new Turn(state, panel) { Gains = Gains("super bonus", spin.LineWin, "star jackpot", spin.JackpotWin) };
    }

    Turn CollectSuperBonus(State111001 state)
    {
        var run = state.SuperBonus!.Collected();
        bool insideFreeSpins = state.FreeSpins is not null;
        long paid = insideFreeSpins ? 0 : run.WholeWin;
        var panel = new SpinPanel
        {
            FreeSpinInfo = state.FreeSpins?.ToFreeSpinInfo(),
            StepSpinInfo = run.ToStepSpinInfo(insideFreeSpins),
            FinalWinInfo = insideFreeSpins ? null : WinInfo.Of(paid, run.TotalBet),
            NextNotCost = insideFreeSpins,
            ExtraInfo = new ExtraInfo111001
            {
                FreeSpinCount = state.Marks,
                GameInGameStatus = run.Stage,
                RefreshJackpotValues = JackpotValues(state.JackpotValue),
            },
        };
        state = state with { SuperBonus = null, StarSpins = null, JackpotValue = 0 };
        return new Turn(state, panel) { Paid = paid };
    }

    static Turn CollectFreeSpins(State111001 state)
    {
        var run = state.FreeSpins!.Collected();
        state = state with { FreeSpins = null, Marks = run.Type == superSeries ? 0 : state.Marks };
        var panel = new SpinPanel
        {
            FreeSpinInfo = run.ToFreeSpinInfo(),
            FinalWinInfo = WinInfo.Of(run.WholeWin, run.TotalBet),
            ExtraInfo = new ExtraInfo111001 { FreeSpinCount = state.Marks },
        };
        return new Turn(state, panel) { Paid = run.WholeWin };
    }

    SpinPanel Show(State111001 state, StoppedReels111001 stopped, long totalBet, double jackpotValue, int added = 0)
    {
        var win = WinInfo.Of(stopped.Win, totalBet);
        bool goesOn = Next(state) != SpinKind.Paid;
        var stars = stopped.Stars;
        return new SpinPanel
        {
            PanelInfos =
            [
                new PanelInfo
                {
                    Panel = stopped.Grid,
                    WinLines = stopped.WinLines,
                    WinInfo = win,
                    JackpotWinInfos = JackpotWins(stopped.JackpotLevel, stopped.JackpotWin, totalBet),
                },
            ],
            FreeSpinInfo = state.FreeSpins?.ToFreeSpinInfo(added),
            StepSpinInfo = state.SuperBonus?.ToStepSpinInfo(insideFreeSpins: state.FreeSpins is not null),
            TotalWinInfo = win,
            FinalWinInfo = goesOn ? null : win,
            NextNotCost = goesOn,
            ExtraInfo = new ExtraInfo111001
            {
                FreeSpinCount = state.Marks,
                SpecialSymbolId = stopped.Special,
                Scatters = stopped.WinFreeSpins ? stopped.CellsOf(Symbol.Scatter) : null,
                JackpotPositions = stopped.RapidHits,
                GameInGameStatus = state.SuperBonus?.Stage ?? RunStage.None,
                BonusGameResult = stars is null ? null : ByStar(stars, cells => cells.Length > 0),
                RecordJackpotValues = stopped.JackpotWin > 0 || stars is not null ? JackpotValues(jackpotValue) : null,
                RefreshJackpotValues = stopped.JackpotWin > 0 && stars is null ? JackpotValues(jackpotValue) : null,
                FreeSpinAverageBet = state.FreeSpins?.Type == superSeries ? state.FreeSpins.TotalBet : null,
            },
        };
    }

    StoppedReels111001 Draw(ReelSet111001 set, long totalBet, in Play play)
    {
        int unlocked = UnlockedLevel(totalBet);
        if (play.Force is not { } force)
            return Reels.Draw(set, totalBet, play.JackpotValue, unlocked, play.Chance, default);

        const int patience = 1_000_000;
        var wish = Outcomes111001.Wish(force, play.Chance);
        for (int tries = 1; ; tries++)
        {
            var drawn = Reels.Draw(set, totalBet, play.JackpotValue, unlocked, play.Chance, wish);
            if (tries == patience || Outcomes111001.Fits(force, drawn, totalBet))
                return drawn;
        }
    }

    JackpotWin[]? JackpotWins(int level, long chips, long totalBet) => chips == 0 ? null :
        [new JackpotWin(odds.Jackpot.JackpotId, odds.Jackpot.JackpotType, level, chips, (int)(chips / totalBet))];

    Dictionary<string, double> JackpotValues(double value) => new() { [odds.Jackpot.Key] = value };

    static Dictionary<string, T> ByStar<T>(T[] values, Func<T, bool> counts)
    {
        var stars = new Dictionary<string, T>();
        for (int kind = 0; kind < values.Length; kind++)
            if (counts(values[kind]))
                stars[(Reels111001.FirstStar + kind).ToString()] = values[kind];
        return stars;
    }

    static string SeriesName(FeatureRun run) => run.Type == superSeries ? "super free spins" : "free spins";

    static Gain[] Gains(string source, long chips, string jackpot, long jackpotChips) => (chips, jackpotChips) switch
    {
        (0, 0) => [],
        (_, 0) => [new Gain(source, chips)],
        (0, _) => [new Gain(jackpot, jackpotChips)],
        _ => [new Gain(source, chips), new Gain(jackpot, jackpotChips)],
    };
}

using System.Diagnostics.CodeAnalysis;

namespace Parlune.Server.Slots;

/// <summary>
/// One request while the rules play it. They say what is shown, won and triggered; the step keeps the books: which run
/// a win belongs to, and what the round has won so far.
/// </summary>
public sealed class Step<TState, TExtra> where TState : MachineState where TExtra : ExtraInfo, new()
{
    readonly Jackpot jackpot;
    readonly string source;
    readonly double tickerNow;

    /// <param name="source">What a simulation calls the wins of this request, unless the rules name them.</param>
    internal Step(TState state, in Play play, SpinKind kind, Jackpot jackpot, string source)
    {
        (State, Chance, Choice, Force) = (state, play.Chance, play.Choice, play.Force);
        (this.jackpot, this.source, tickerNow) = (jackpot, source, play.JackpotValue);
        // Only the bet of a paid spin has been checked and paid for.
        TotalBet = kind == SpinKind.Paid ? play.TotalBet : (state.Bonus ?? state.FreeSpins)?.TotalBet ?? 0;
        RoundWin = (state.FreeSpins ?? state.Bonus)?.WholeWin ?? 0;
    }

    public TState State { get; set; }
    public TExtra Extra { get; } = new();
    public Chance Chance { get; }
    public Choice? Choice { get; }
    public Force? Force { get; }

    /// <summary>The bet of a paid spin, or the one that the running feature was won with. 0 between rounds.</summary>
    public long TotalBet { get; }

    /// <summary>The ticker that jackpots are paid by; through a bonus, as it stood when that was won.</summary>
    public double JackpotValue => State.Bonus is null ? tickerNow : State.JackpotValue;

    public FeatureRun FreeSpins
    {
        get => State.FreeSpins ?? throw new InvalidOperationException("no free spins are running");
        set => State = State with { FreeSpins = value };
    }

    /// <summary>Set to null, the bonus goes without a word to the client: for a choice that has been made.</summary>
    [AllowNull]
    public FeatureRun Bonus
    {
        get => State.Bonus ?? throw new InvalidOperationException("no bonus is running");
        set => State = State with { Bonus = value };
    }

    internal long RoundWin { get; private set; }
    internal PanelInfo[]? Panels { get; private set; }
    internal long? PanelWin { get; private set; }
    internal Gain[] Gains { get; private set; } = [];
    internal int AddedFreeSpins { get; private set; }
    internal bool StartsFeature { get; private set; }

    /// <summary>The ticker that this request's jackpot was paid by, or null. The bonus that held it may be over by now.</summary>
    internal double? WonJackpotValue { get; private set; }

    /// <summary>Shows a grid that wins nothing by itself, as in a respin. Each call fills the next panel.</summary>
    public void Show(int[][] grid) => Panels = [.. Panels ?? [], new PanelInfo { Panel = grid, WinInfo = WinInfo.Of(0, TotalBet) }];

    /// <summary>Shows a grid and wins its lines. The client counts this win up, and makes a show of it if it is big.</summary>
    /// <param name="jackpotWin">From <see cref="WinJackpot"/>, where the client takes a jackpot as part of the panel's win.</param>
    public void Show(int[][] grid, LineWins lines, JackpotWin? jackpotWin = null)
    {
        Win(lines.Chips);
        long chips = lines.Chips + (jackpotWin?.WinChips ?? 0);
        PanelWin = (PanelWin ?? 0) + chips;
        Panels =
        [
            .. Panels ?? [],
            new PanelInfo
            {
                Panel = grid,
                WinLines = lines.Lines,
                WinInfo = WinInfo.Of(chips, TotalBet),
                JackpotWinInfos = jackpotWin is { } won ? [won] : null,
            },
        ];
    }

    /// <summary>Wins chips that the client learns of through the machine's own keys.</summary>
    public void Win(long chips, string? name = null) => Book(new Gain(name ?? source, chips));

    /// <summary>What a jackpot would pay, for showing it ahead of the request that wins it.</summary>
    public JackpotWin JackpotOf(int level) => jackpot.Win(level, JackpotValue, TotalBet);

    public JackpotWin WinJackpot(int level, string name = "jackpot")
    {
        var won = JackpotOf(level);
        WinShownJackpot(level, won.WinChips, name);
        return won;
    }

    /// <summary>Wins a jackpot whose amount an earlier answer has named. It holds even if the odds have changed since.</summary>
    public void WinShownJackpot(int level, long chips, string name = "jackpot")
    {
        Book(new Gain(name, chips, level));
        WonJackpotValue = JackpotValue;
    }

    /// <summary>Wins a <see cref="Prize"/>: its jackpot, or its chips under this name.</summary>
    public void WinPrize(double prize, string? name = null)
    {
        if (Prize.JackpotLevel(prize) is { } level)
            WinJackpot(level);
        else
            Win(Prize.Chips(prize, TotalBet), name);
    }

    /// <summary>Lines alone pay the greatest wins too seldom to wait for them, so a forced one gets more wilds.</summary>
    /// <param name="wilds">How many, by the level of the win.</param>
    public void HelpBigWin(int[][] grid, Func<int, int> wilds)
    {
        if (Force is { Hint: Force.BigWin, Amount: var level })
            grid.Lay(Symbol.Wild, wilds(level), Chance);
    }

    /// <param name="totalBet">Where they are not played at the bet of this request, but at an average, say.</param>
    public void StartFreeSpins(int spins, int type = 1, long? totalBet = null)
    {
        if (State.FreeSpins is not null)
            throw new InvalidOperationException("free spins are running: add to them");
        FreeSpins = Start(spins, type, totalBet ?? TotalBet, RoundWin);
    }

    public void AddFreeSpins(int spins)
    {
        FreeSpins = FreeSpins.Extended(spins);
        AddedFreeSpins += spins;
        StartsFeature = true;
    }

    /// <summary>Starts a game inside the round, in place of the one that is running, if any.</summary>
    /// <param name="steps">Its spins or picks, if it counts any.</param>
    public void StartBonus(int type, int steps = 0) => State = State with
    {
        JackpotValue = JackpotValue,
        Bonus = Start(steps, type, TotalBet, State.FreeSpins is null ? RoundWin : 0),
    };

    /// <summary>Starts a bonus that the client follows through "linkBonus".</summary>
    public void StartRespins(int type, int respins, IEnumerable<LockedCell> locked)
    {
        StartBonus(type, respins);
        Bonus = Bonus with { Locked = [.. locked] };
    }

    /// <summary>The trigger grid is the one shown by this request, or else that of the bonus which leads to the new feature.</summary>
    FeatureRun Start(int steps, int type, long totalBet, long startWin)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(totalBet);
        StartsFeature = true;
        return new FeatureRun
        {
            Stage = RunStage.Triggered,
            Type = type,
            TotalBet = totalBet,
            Left = steps,
            Total = steps,
            StartWin = startWin,
            Trigger = Panels?[0].Panel ?? State.Bonus?.Trigger ?? [],
            TriggerExtra = Panels is null ? State.Bonus?.TriggerExtra : null,
        };
    }

    /// <summary>A win of a bonus inside free spins counts for both. One that comes before a feature begins is its start win.</summary>
    void Book(Gain gain)
    {
        if (gain.Chips == 0)
            return;
        Gains = [.. Gains, gain];
        RoundWin += gain.Chips;
        if (State.FreeSpins is { } freeSpins)
            FreeSpins = Credited(freeSpins);
        if (State.Bonus is { } bonus && (bonus.Stage != RunStage.Triggered || State.FreeSpins is null))
            Bonus = Credited(bonus);

        FeatureRun Credited(FeatureRun run) => run.Stage == RunStage.Triggered
            ? run with { StartWin = run.StartWin + gain.Chips }
            : run with { Win = run.Win + gain.Chips };
    }
}

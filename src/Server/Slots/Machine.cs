using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Server.Players;

namespace Parlune.Server.Slots;

/// <summary>
/// What all machines do alike. A machine overrides one method for each kind of request that it has. This class decides
/// which kind comes next, holds wins back until the round is over, and writes the parts of the answer that they share.
/// </summary>
public abstract class Machine<TState, TExtra> : IMachine where TState : MachineState, new() where TExtra : ExtraInfo, new()
{
    /// <summary>How often a forced request is played before it goes out as it is.</summary>
    const int forcedTries = 2_000_000;

    StateFormat<TState> Format => field ??= new(Upgrades);

    public abstract int SubjectId { get; }
    public abstract Jackpot Jackpot { get; }
    public abstract IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    /// <summary>The total bets that unlock jackpots or features, ascending. The client needs at least one.</summary>
    protected abstract long[] UnlockTotalBets { get; }

    /// <summary>Steps that turn older saves into the present state. Append one whenever a property is renamed or removed.</summary>
    protected virtual Action<JsonObject>[] Upgrades => [];

    public virtual long JackpotBet(int level) => 0;

    protected abstract void PlayPaidSpin(Step<TState, TExtra> step);

    /// <summary>The spin has been counted already.</summary>
    protected virtual void PlayFreeSpin(Step<TState, TExtra> step) => throw new NotSupportedException();

    /// <summary>One respin, pick or choice. The rules count it themselves, by setting the step's bonus.</summary>
    protected virtual void PlayBonus(Step<TState, TExtra> step) => throw new NotSupportedException();

    /// <summary>The request that closes a bonus. Prizes that the client counts up during the award are won here.</summary>
    protected virtual void CollectBonus(Step<TState, TExtra> step) { }

    protected virtual void CollectFreeSpins(Step<TState, TExtra> step) { }

    /// <summary>A choice made between rounds.</summary>
    protected virtual void Redeem(Step<TState, TExtra> step) => throw new NotSupportedException();

    protected virtual IReadOnlyList<Choice> Choices(TState state) => [];

    /// <summary>Adds what every answer and the room entry tell of the state. A feature that has just finished is still in it.</summary>
    protected virtual void Describe(TState state, TExtra extra) { }

    /// <summary>Adds what only a player who enters the room is told.</summary>
    protected virtual void DescribeEntry(TState state, TExtra extra) { }

    /// <summary>What a simulation calls this type of free spins.</summary>
    protected virtual string FreeSpinsName(int type) => "free spins";

    protected virtual string BonusName(int type) => "bonus";

    public MachineState Load(string? saved) => Format.Read(saved);
    public string Save(MachineState state) => Format.Write((TState)state);

    IReadOnlyList<Choice> IMachine.Choices(MachineState state) => Choices((TState)state);
    RoomEntry IMachine.Enter(MachineState state) => Enter((TState)state);

    public bool TryChoose(MachineState state, JsonElement? sent, out Choice? choice)
    {
        var offered = Choices((TState)state);
        choice = null;
        if (sent is not { } selection || selection.GetPropertyCount() == 0)
            return offered.Count == 0 || Next(state) == SpinKind.Paid;
        choice = offered.FirstOrDefault(offer => offer.IsSelectedBy(selection));
        return choice is not null;
    }

    public SpinKind Next(MachineState state, Choice? choice = null) => (state.Bonus ?? state.FreeSpins)?.Stage switch
    {
        null => choice is null ? SpinKind.Paid : SpinKind.Redeem,
        RunStage.Award => SpinKind.Award,
        _ => state.Bonus is null ? SpinKind.Free : SpinKind.Bonus,
    };

    public Turn Play(MachineState state, in Play play)
    {
        var turn = PlayOnce((TState)state, play);
        for (int tries = 1; play.Force?.Fits(turn) == false && tries < forcedTries; tries++)
            turn = PlayOnce((TState)state, play);
        return turn;
    }

    /// <summary>Override it where a machine's client wants a shared record different, and change the result.</summary>
    protected virtual RoomEntry Enter(TState state)
    {
        var extra = new TExtra();
        DescribeBonus(state, extra);
        Describe(state, extra);
        DescribeEntry(state, extra);
        return new RoomEntry
        {
            SubjectId = SubjectId,
            FreeSpinInfo = state.FreeSpins?.ToFreeSpinInfo(),
            StepSpinInfo = state.Bonus?.ToStepSpinInfo(insideFreeSpins: state.FreeSpins is not null),
            NextNotCost = Next(state) != SpinKind.Paid,
            UnlockTotalBetList = UnlockTotalBets,
            EnterExtra = extra,
        };
    }

    /// <summary>Where a machine's client wants a shared record different, the change is made here.</summary>
    protected virtual SpinPanel Amend(TState state, SpinPanel panel) => panel;

    Turn PlayOnce(TState state, in Play play)
    {
        var kind = Next(state, play.Choice);
        var step = new Step<TState, TExtra>(state, play, kind, Jackpot, NameOf(state, kind));
        switch (kind)
        {
            case SpinKind.Paid:
                PlayPaidSpin(step);
                break;
            case SpinKind.Free:
                step.FreeSpins = step.FreeSpins.Played();
                PlayFreeSpin(step);
                step.FreeSpins = WithBestWin(step.FreeSpins, step.PanelWin);
                break;
            case SpinKind.Bonus:
                step.Bonus = step.Bonus with { Stage = RunStage.Running };
                PlayBonus(step);
                step.Bonus = WithBestWin(step.State.Bonus, step.PanelWin);
                break;
            case SpinKind.Award when state.Bonus is not null:
                step.Bonus = step.Bonus.Finished();
                CollectBonus(step);
                break;
            case SpinKind.Award:
                step.FreeSpins = step.FreeSpins.Finished();
                CollectFreeSpins(step);
                break;
            case SpinKind.Redeem:
                Redeem(step);
                break;
        }
        return Answer(step, kind);
    }

    Turn Answer(Step<TState, TExtra> step, SpinKind kind)
    {
        var (shown, extra) = (step.State, step.Extra);
        var (saved, finished) = WithoutFinished(shown);
        bool goesOn = Next(saved) != SpinKind.Paid;

        DescribeBonus(shown, extra);
        if (step.WonJackpotValue is { } wonValue)
            extra.RecordJackpotValues = Jackpot.ValueMap(wonValue);
        if (saved.Bonus is null && (step.WonJackpotValue is not null || shown.JackpotValue != 0))
            extra.RefreshJackpotValues = Jackpot.ValueMap(step.JackpotValue);
        Describe(shown, extra);

        var panel = new SpinPanel
        {
            PanelInfos = step.Panels,
            FreeSpinInfo = shown.FreeSpins?.ToFreeSpinInfo(step.AddedFreeSpins),
            StepSpinInfo = shown.Bonus?.ToStepSpinInfo(insideFreeSpins: shown.FreeSpins is not null),
            TotalWinInfo = step.PanelWin is { } win ? WinInfo.Of(win, step.TotalBet) : null,
            // Redeemed chips belong to no round: the client adds them to the balance itself.
            FinalWinInfo = goesOn || kind == SpinKind.Redeem ? null : WinInfo.Of(step.RoundWin, step.TotalBet),
            NextNotCost = goesOn,
            ExtraInfo = extra,
        };
        return new Turn(saved, Amend(shown, panel))
        {
            Cost = kind == SpinKind.Paid ? step.TotalBet : 0,
            Paid = goesOn ? 0 : step.RoundWin,
            Gains = step.Gains,
            StartsFeature = step.StartsFeature,
            Finished = finished,
        };
    }

    (TState Saved, Gain? Finished) WithoutFinished(TState state) => state switch
    {
        { Bonus: { Stage: RunStage.Finished } run } =>
            (state with { Bonus = null, JackpotValue = 0 }, new Gain(BonusName(run.Type), run.Win)),
        { FreeSpins: { Stage: RunStage.Finished } run } => (state with { FreeSpins = null }, new Gain(FreeSpinsName(run.Type), run.Win)),
        { Bonus: null, JackpotValue: not 0 } => (state with { JackpotValue = 0 }, null),
        _ => (state, null),
    };

    void DescribeBonus(TState state, TExtra extra)
    {
        if (state.Bonus is not { } bonus)
            return;
        extra.LinkBonus = bonus.ToLinkBonus();
        if (bonus.Stage != RunStage.Finished)
            extra.RecordJackpotValues = Jackpot.ValueMap(state.JackpotValue);
    }

    string NameOf(TState state, SpinKind kind) => state switch
    {
        { Bonus: { } run } => BonusName(run.Type),
        { FreeSpins: { } run } => FreeSpinsName(run.Type),
        _ => kind == SpinKind.Paid ? "base game" : "redeemed",
    };

    [return: NotNullIfNotNull(nameof(run))]
    static FeatureRun? WithBestWin(FeatureRun? run, long? win) => win > run?.BestWin ? run with { BestWin = win.Value } : run;
}

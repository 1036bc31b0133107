/*
 * Drives a machine's rules request by request, without a server, and checks every answer as it
 * comes. Play is the centre: it picks a choice, plays the request, replays it from the saved
 * state, and only then takes over the new state and runs the checks that read it. FinishRound and
 * PlayUntil merely repeat Play until the state asks for a paid spin or a force is due. The win
 * label and the stages of free spins and respins are carried from one answer to the next, so one
 * player has to see all of a machine's answers in order.
 */
using System.Text.Json;
using Parlune.Server.Connections;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

/// <summary>
/// Plays any machine's rules, follows the answers as the game does, and fails where a player would see a wrong sum, lose
/// a win or be stuck. He leaves after every answer and comes back to the saved state. Choices are made at random.
/// </summary>
sealed class CheckedPlayer(IMachine machine, Chance chance)
{
    /// <summary>What a cheating client would send with a request that costs nothing.</summary>
    const long falseBet = 777_000_000;

    /// <summary>
    /// The lowest bet starts at the top and the highest at zero, so the first paid bet sets both.
    /// </summary>
    long winLabel, lowestBet = long.MaxValue, highestBet;
    RunStage freeSpins;
    string? respins;

    public MachineState State { get; private set; } = machine.Load(null);

    /// <summary>The random numbers that a request is played with, from a seed.</summary>
    public Func<int, Chance> Dice { get; init; } = seed => new SeededChance(seed);

    public void FinishRound()
    {
        // The count keeps rules that never lead back to a paid spin from hanging the test.
        for (int requests = 0; machine.Next(State) != SpinKind.Paid; requests++)
        {
            Assert.True(requests < 10_000, "the round does not end");
            Play(highestBet);
        }
    }

    /// <summary>Plays on until a request comes that the force applies to, and plays that one with it.</summary>
    public Turn PlayUntil(long bet, Force force)
    {
        // Asks with the same choice that Play will make for this force when a paid spin is next.
        for (int requests = 0; !force.IsDue(machine.Next(State, FirstChoiceFor(force)), State); requests++)
        {
            Assert.True(requests < 50_000, "no request comes that could be forced");
            Play(bet);
        }
        return Play(bet, force);
    }

    /// <summary>One request, whatever it plays.</summary>
    public Turn Play(long bet, Force? force = null)
    {
        // Where a paid spin is next, a force settles whether something is redeemed instead.
        // Otherwise chance picks among what is offered.
        var choice = force is not null && machine.Next(State) == SpinKind.Paid ? FirstChoiceFor(force) : Choose();
        var kind = machine.Next(State, choice);
        int seed = chance.Below(int.MaxValue);
        // The seed also moves the jackpot's value by 0 to 9. The replay copies this play and gets
        // the same value.
        var play = new Play(bet, machine.Jackpot.BaseValue + seed % 10, Dice(seed), choice, force);
        string saved = machine.Save(State);
        var turn = machine.Play(State, play);

        Assert.True(saved == machine.Save(State), "the rules changed the state that they were given");
        // The replay needs a new source from the same seed, since the first one has been used up.
        // A free request also gets a false bet, which must make no difference: its bet has to come
        // from the state.
        var again = play with { Chance = Dice(seed), TotalBet = kind == SpinKind.Paid ? bet : falseBet };
        var replayed = machine.Play(machine.Load(saved), again);
        Assert.True(Describe(turn) == Describe(replayed),
            $"the answer depends on what isn't saved, or on the bet of a request that is free:\n{Describe(turn)}\n{Describe(replayed)}");

        if (kind == SpinKind.Paid)
            (lowestBet, highestBet) = (Math.Min(lowestBet, bet), Math.Max(highestBet, bet));
        // Only a paid spin costs anything, and it costs exactly the bet.
        Assert.Equal(kind == SpinKind.Paid ? bet : 0, turn.Cost);
        // Read before the state moves on: a bonus or free spins that this request belongs to keep
        // their own bet, the bonus first.
        long playedBet = (State.Bonus ?? State.FreeSpins)?.TotalBet ?? bet;
        CheckReels(turn, playedBet);
        // A jackpot level may be won only from its own lowest bet upwards, unless a force brings
        // it.
        if (force is null)
            Assert.DoesNotContain(turn.Gains, gain => gain.JackpotLevel is { } level && playedBet < machine.JackpotBet(level));
        CheckJackpots(turn, playedBet);

        // The checks from here on look at the new state, those above at the one that was played.
        State = turn.State;
        // An average lies between the bets that were paid, too.
        Assert.All([State.FreeSpins, State.Bonus], run => Assert.InRange(run?.TotalBet ?? highestBet, lowestBet, highestBet));
        CheckSums(turn, kind);
        CheckFreeSpins(turn.Panel.FreeSpinInfo);
        CheckRespins(turn.Panel);
        CheckRoomEntry();
        return turn;
    }

    /// <summary>
    /// Only a force for redeeming needs a choice, and takes the first one on offer.
    /// </summary>
    Choice? FirstChoiceFor(Force force) => force.When == SpinKind.Redeem ? machine.Choices(State).FirstOrDefault() : null;

    Choice? Choose()
    {
        var offered = machine.Choices(State);
        // Choosing nothing must be allowed exactly when nothing is offered, or when a paid spin
        // can be made instead.
        Assert.Equal(offered.Count == 0 || machine.Next(State) == SpinKind.Paid, machine.TryChoose(State, null, out _));
        if (offered.Count == 0)
            return null;
        var wanted = chance.OneOf(offered);
        // The choice goes through JSON, as it would from the game, and must come back as the same
        // one.
        Assert.True(machine.TryChoose(State, JsonSerializer.SerializeToElement(wanted.Params, Wire.Options), out var choice));
        Assert.Equal((wanted.Name, wanted.Index), (choice!.Name, choice.Index));
        return choice;
    }

    static void CheckReels(Turn turn, long bet)
    {
        long shown = 0;
        foreach (var panel in turn.Panel.PanelInfos ?? [])
        {
            Assert.True(panel.Panel.All(reel => reel.Length > 0 && reel.Min() >= 0), "a reel is empty or shows a placeholder");
            long chips = panel.WinInfo?.WinChips ?? 0;
            // A panel's chips are its lines' rates times the bet, give or take one chip for
            // rounding. A panel with a jackpot win isn't held to that.
            if (panel.JackpotWinInfos is null)
                Assert.Equal(chips, (panel.WinLines?.Sum(line => line.WinRate) ?? 0) * bet, tolerance: 1);
            shown += chips;
        }
        // The reels may show less than was gained, but never more.
        Assert.InRange(shown, 0, turn.Gains.Sum(gain => gain.Chips));
    }

    /// <summary>While a jackpot is celebrated, its plate shows the recorded value.</summary>
    void CheckJackpots(Turn turn, long bet)
    {
        // Each jackpot win is worked out again from the value recorded in the answer, and must
        // come to the same chips.
        var recorded = ((ExtraInfo)turn.Panel.ExtraInfo).RecordJackpotValues;
        Assert.All(turn.Gains.Where(gain => gain.JackpotLevel is not null), gain =>
            Assert.Equal(gain.Chips, machine.Jackpot.Win(gain.JackpotLevel!.Value, recorded![machine.Jackpot.Key], bet).WinChips));
    }

    /// <summary>The win label counts up through the round. The round's last answer, and no other, moves it to the balance.</summary>
    void CheckSums(Turn turn, SpinKind kind)
    {
        // Wins of 300 and then 200 raise the label to 300 with nothing paid, then to 500. If the
        // round ends there, 500 is paid and the label is back at zero.
        Assert.All(turn.Gains, gain => Assert.True(gain.Chips > 0));
        winLabel += turn.Gains.Sum(gain => gain.Chips);
        bool goesOn = machine.Next(State) != SpinKind.Paid;
        Assert.Equal(goesOn, turn.Panel.NextNotCost);
        Assert.Equal(goesOn ? 0 : winLabel, turn.Paid);
        // A redeem's answer shows no final win, whatever it pays.
        Assert.Equal(kind == SpinKind.Redeem ? 0 : turn.Paid, turn.Panel.FinalWinInfo?.WinChips ?? 0);
        winLabel -= turn.Paid;
    }

    void CheckFreeSpins(FreeSpinInfo? info)
    {
        var stage = info?.Status ?? RunStage.None;
        // The first of each pair is the stage before, the second the one now. A run that has
        // started can't simply vanish: it has to be seen as finished before there is none or a new
        // one is triggered.
        Assert.True((freeSpins, stage) is (RunStage.None or RunStage.Finished, RunStage.None or RunStage.Triggered)
            or (RunStage.Triggered, RunStage.Triggered or RunStage.Running or RunStage.Award)
            or (RunStage.Running or RunStage.Award, RunStage.Running or RunStage.Award or RunStage.Finished),
            $"free spins go from {freeSpins} to {stage}");
        Assert.True(info is null || info.TotalBet > 0 && info.LeftCount >= 0 && info.LeftCount <= info.TotalCount);
        freeSpins = stage;
    }

    void CheckRespins(SpinPanel panel)
    {
        var link = ((ExtraInfo)panel.ExtraInfo).LinkBonus;
        // Respins can't end straight from their start, nor from a pick: a respin or an award must
        // come between.
        Assert.True((respins, link?.Status) is (null or LinkBonus.Finish, null or LinkBonus.Start)
            or (LinkBonus.Start or LinkBonus.Respin, LinkBonus.Respin or LinkBonus.Pick or LinkBonus.Award)
            or (LinkBonus.Pick, LinkBonus.Pick or LinkBonus.Award)
            or (LinkBonus.Respin or LinkBonus.Award, LinkBonus.Finish), $"respins go from {respins} to {link?.Status}");
        Assert.True(link is null || link.TotalBet > 0 && link.LeftCount >= 0);
        respins = link?.Status;
    }

    void CheckRoomEntry()
    {
        var entry = machine.Enter(State);
        // Whoever enters the machine now must find the same win standing as one who stayed. This
        // relies on CheckSums having already taken off what was paid.
        Assert.Equal(winLabel, (entry.FreeSpinInfo?.FinalWinChips ?? 0) + (entry.StepSpinInfo?.FinalWinChips ?? 0));
        Assert.Equal(machine.Next(State) != SpinKind.Paid, entry.NextNotCost);
        Assert.True(!entry.NextNotCost || (entry.StepSpinInfo?.TotalBet ?? entry.FreeSpinInfo?.TotalBet) > 0, "the bet is not restored");
        Assert.NotEmpty(entry.UnlockTotalBetList);
    }

    /// <summary>
    /// What the replay is compared by: the payment, the answer as it would be sent, and the state
    /// as it would be saved.
    /// </summary>
    string Describe(Turn turn) => $"{turn.Paid} {JsonSerializer.Serialize(turn.Panel, Wire.Options)} {machine.Save(turn.State)}";
}

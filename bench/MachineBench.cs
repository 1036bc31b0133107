using Parlune.Engine;
using Parlune.Scenarios;
using Parlune.Server.Slots;

namespace Parlune.Bench;

/// <summary>Plays a machine of the real game through its forced outcomes, and measures every frame.</summary>
sealed class MachineBench(Game game, Player player, IMachine machine, FrameMeter meter)
{
    const int MostRepeatsInVain = 5;
    const int SpinAction = 302;

    /// <summary>In seconds: how long an answer is held back, and how long the reels get to reach their speed meanwhile.</summary>
    const double LateAnswer = 12, RunUp = 2;

    /// <summary>With these outcomes or all. False when a budget is missed.</summary>
    public static bool Run(int subjectId, string[] outcomes)
    {
        using var game = new Game(seed: 1, drawsEveryFrame: true);
        var machine = game.Dev.Machines.FirstOrDefault(machine => machine.SubjectId == subjectId)
            ?? throw new StepException($"There is no machine {subjectId}.");
        var player = Regular.InLobby(game);
        player.GoTo(subjectId);
        using var meter = new FrameMeter(game.Host);
        FrameMeter.PrintHeading($"machine {subjectId}");
        var bench = new MachineBench(game, player, machine, meter);
        // The first frames paint the whole scene, and the first round compiles the code.
        game.Host.Run(RunUp);
        meter.PrintUnjudged("(first look)");
        player.PlayRound();
        meter.PrintUnjudged("(first round)");
        bool good = bench.SpinSteadily();
        int turns = game.Ledger.Turns;
        good &= bench.PlayOutcomes(outcomes.Length > 0 ? outcomes : OutcomesOfRounds(machine));
        return good & meter.ReportBytes(Math.Max(1, game.Ledger.Turns - turns));
    }

    /// <summary>What is traded in between rounds never comes by spinning; <see cref="Screens"/> opens the album.</summary>
    static string[] OutcomesOfRounds(IMachine machine) =>
        [.. machine.Outcomes.Where(outcome => outcome.Value.All(step => step.When != SpinKind.Redeem)).Select(outcome => outcome.Key)];

    /// <summary>While the answer is late nothing happens in the game, so what is allocated then recurs.</summary>
    bool SpinSteadily()
    {
        game.Command($"delay {SpinAction} {LateAnswer}");
        game.Hand.Press(game.View.SpinButton!);
        game.Host.Run(RunUp);
        meter.Forget();
        game.Host.Run(LateAnswer - 2 * RunUp);
        bool good = meter.Report("(late answer)", mostAllocating: .1);
        player.Finish();
        meter.Forget();
        return good;
    }

    bool PlayOutcomes(string[] outcomes)
    {
        // What can only happen inside a feature waits on the server until one of the others has begun it.
        var beginsRound = outcomes.ToLookup(name => !machine.Outcomes.TryGetValue(name, out var steps) || steps[0].When.HasFlag(SpinKind.Paid));
        foreach (string outcome in beginsRound[false])
            game.Command($"force {outcome}");
        bool good = true;
        List<string> features = [];
        foreach (string outcome in beginsRound[true])
        {
            int turns = game.Ledger.Turns;
            good &= Play(outcome);
            if (game.Ledger.Turns - turns > PaidSpins(outcome))
                features.Add(outcome);
        }
        // A feature takes only some of what waits, and where the player has a choice he may have gone the other way.
        foreach (string outcome in features)
        {
            for (int inVain = 0; inVain < MostRepeatsInVain && game.Dev.WaitingOutcomes.Count is > 0 and var before;)
            {
                good &= Play(outcome);
                inVain = game.Dev.WaitingOutcomes.Count < before ? 0 : inVain + 1;
            }
        }
        if (game.Dev.WaitingOutcomes is not [_, ..] missing)
            return good;
        Console.WriteLine($"not measured, as they did not come: {string.Join(", ", missing)}");
        return false;
    }

    // Some outcomes build up over several paid spins.
    int PaidSpins(string outcome) => Math.Max(1, machine.Outcomes[outcome].Count(step => step.When == SpinKind.Paid));

    bool Play(string outcome)
    {
        game.Command($"force {outcome}");
        for (int round = 0; round < PaidSpins(outcome); round++)
            player.PlayRound();
        return meter.Report(outcome, mostAllocating: .5);
    }
}

using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>
/// A patient player who knows no machine and no activity. He finds his way into a machine, spins, gets rid of pop-ups,
/// and presses whatever a feature waits for.
/// </summary>
sealed class Player(Game game, Random chance)
{
    const double LongestWay = 300;
    const double LongestRound = 900;

    // A win is counted up and coins fly for at most so long.
    const double LongestCount = 20;

    // He looks at the screen so often, and presses something after so long.
    const double Glance = .1;
    const double Pause = 1.5;

    // When the server has not been asked for so long, a feature may wait for something that was there before it began.
    const double Stall = 30;

    readonly Chooser chooser = new(chance);

    /// <summary>What can be pressed between rounds too: figures, widgets, an album.</summary>
    readonly HashSet<string> furniture = [];

    HeadlessHost Host => game.Host;
    View View => game.View;
    Ledger Ledger => game.Ledger;
    double Now => Host.Stage.Clock.Time;

    /// <summary>
    /// From wherever he is into a machine, or with null into the lobby, until no pop-up is left. Asked for his bet, he takes
    /// one that suits him, or else the lowest.
    /// </summary>
    public void GoTo(int? machine, Predicate<string>? suits = null)
    {
        var search = new TileSearch(game);
        for (double end = Now + LongestWay; !HasArrived(machine); Host.Run(Pause / 3))
        {
            if (Now > end)
                throw Stuck(machine == null ? "The player can't get into the lobby." : $"The player can't get into machine {machine}.");
            game.CheckLog();
            if ((View.Pressable("guestBtn") ?? OfferedBet(suits) ?? View.Pressable("SelectBetDialog/BetBtn_4")) is { } button)
                game.Hand.Press(button);
            else if (DismissPopup() || View.Loading)
                continue;
            else if (View.Machine is { } here && here != machine)
                Leave();
            else if (View.Machine == null)
                search.GoOn(machine);
        }
    }

    /// <summary>Presses plus or minus until the spin panel shows this bet.</summary>
    public void SetBet(string bet)
    {
        const int mostBets = 50;
        for (int i = 0; View.Bet != bet; i++)
        {
            PlayUntil(() => IsIdle);
            string button = Chips(View.Bet!) < Chips(bet) ? "AddButton" : "SubButton";
            if (i == mostBets || View.Pressable(button) is not { } node)
                throw Stuck($"The player can't bet {bet} again, but {View.Bet}.");
            game.Hand.Press(node);
        }

        static long Chips(string text) => long.Parse(text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
    }

    Node? OfferedBet(Predicate<string>? suits)
    {
        var bets = Enumerable.Range(1, 4).Select(n => View.Pressable($"SelectBetDialog/BetBtn_{n}")).OfType<Node>()
            .Where(bet => suits?.Invoke(Finder.LabelBelow(bet, "Text2")!.Text) == true).ToList();
        return bets.Count > 0 ? bets[chance.Next(bets.Count)] : null;
    }

    bool HasArrived(int? machine)
    {
        bool IsThere() => View.Machine == machine && !View.HasPopup && !View.Loading
            && (machine != null || View.Pressable("LobbyScrollView") != null);

        // The lobby's pop-ups come one after another, with a moment between them.
        return IsThere() && !WaitFor(() => !IsThere(), machine == null ? Pause : Glance);
    }

    /// <summary>A feature's dialog may cover the way out, and a guide may want a spin first.</summary>
    void Leave()
    {
        if ((View.Pressable("BackBtn") ?? View.SpinButton) is { } button)
            game.Hand.Press(button);
        else
            PressInMachine(stalled: false);
    }

    /// <summary>Presses one button of the pop-up; false when there is none to press.</summary>
    public bool DismissPopup()
    {
        CheckConnection();
        if (View.PopupTargets() is not [_, ..] buttons)
            return false;
        game.Hand.Press(chooser.WayOut(buttons));
        return true;
    }

    /// <summary>Pressing it away would start the game anew and hide that a request has failed.</summary>
    public void CheckConnection()
    {
        if (View.LostConnection is { } dialog)
            throw new StepException($"The game can't go on: \"{Finder.LabelBelow(dialog, "Content")?.Text}\"");
    }

    public void PlayRound()
    {
        Spin();
        Finish();
    }

    /// <summary>Begins a round, after the one that still runs.</summary>
    public void Spin()
    {
        const int attempts = 3;
        for (int i = 0; i < attempts; i++)
        {
            PlayUntil(() => IsIdle);
            furniture.UnionWith(View.MachineTargets().Select(Chooser.Key));
            int turns = Ledger.Turns;
            game.Hand.Press(View.SpinButton!);
            if (WaitFor(() => Ledger.Turns > turns, 2 * Pause))
                return;
        }
        throw Stuck($"The spin button does not begin a round. The player has {game.Balance} chips.");
    }

    /// <summary>Plays the running round to its end, and checks what the game has shown against what the server has paid.</summary>
    public void Finish()
    {
        PlayUntil(() => IsIdle);
        // A pop-up that comes late holds the counting up, and may bring chips of its own.
        do
        {
            PlayUntil(() => IsIdle);
            WaitFor(() => Mismatch() == null || !IsIdle, LongestCount);
        }
        while (!IsIdle);
        if (Mismatch() is { } mismatch)
            throw new StepException(mismatch);
        game.Reader.Settle();
        game.CheckLog();
    }

    public bool IsIdle => !Ledger.RoundGoesOn && View.SpinButton != null && !View.HasPopup;

    string? Mismatch() => Ledger.Win is { } win && win != View.Win
        ? $"The game shows a win of \"{View.Win}\", the server has paid \"{win}\"."
        : View.FeatureMusic is { } music ? $"The music '{music}' goes on in the base game."
        : !View.CanChangeBet ? "The machine waits for the player, but he can't change his bet."
        : BalanceMismatch();

    string? BalanceMismatch() => View.Balance != game.Balance ? $"The game shows {View.Balance} chips, the server has {game.Balance}." : null;

    public void CheckBalance()
    {
        if (!WaitFor(() => BalanceMismatch() == null, LongestCount))
            throw new StepException(BalanceMismatch()!);
    }

    /// <summary>Presses what the game waits for until the condition holds. He begins no round.</summary>
    public void PlayUntil(Func<bool> condition, bool stopsAutoSpin = true)
    {
        int machine = View.Machine ?? throw new StepException("The player is in no machine.");
        double end = Now + LongestRound;
        var (turns, lastTurn) = (Ledger.Turns, Now);
        while (!WaitFor(condition, Pause))
        {
            if (Now > end)
                throw Stuck("The round does not end.");
            game.CheckLog();
            if (Ledger.Turns != turns)
                (turns, lastTurn) = (Ledger.Turns, Now);
            if (DismissPopup())
                continue;
            if (View.Machine != machine)
                GoTo(machine);
            else if (stopsAutoSpin && View.Pressable("AutoStopButton") is { } stop)
                game.Hand.Press(stop);
            else if (Ledger.RoundGoesOn && View.SpinButton is { } spin)
                game.Hand.Press(spin);
            else
                PressInMachine(stalled: Now - lastTurn > Stall);
        }
    }

    void PressInMachine(bool stalled)
    {
        var targets = View.MachineTargets().FindAll(node => stalled || !furniture.Contains(Chooser.Key(node)));
        if (targets.Count == 0)
            return;
        var target = chooser.Pick(targets);
        if (View.DialogOf(target) is { } dialog)
            Read(dialog);
        if (target.ActiveInTree)
            game.Hand.Press(target);
    }

    /// <summary>Leaves a dialog on the screen until no sum is counted up any more, so that all of them are checked.</summary>
    void Read(Node dialog)
    {
        string before;
        double end = Now + LongestCount;
        do
        {
            before = Texts();
            Host.Run(Pause / 2);
        }
        while (Texts() != before && Now < end);

        string Texts() => string.Join('\n', Finder.ShownBelow(dialog).Select(node => node.Get<Label>()?.Text));
    }

    /// <summary>Looking takes longer than a frame of the game, so he does not do it in each.</summary>
    bool WaitFor(Func<bool> condition, double seconds)
    {
        for (double end = Now + seconds; !condition(); Host.Run(Glance))
        {
            if (Now >= end)
                return false;
        }
        return true;
    }

    StepException Stuck(string complaint) => new(
        $"{complaint} He can press {Finder.List(View.Targets())}."
        + (game.RunningStep() is { } step ? $" The machine waits until {step} calls back." : ""));

    /// <summary>Looks for a machine's tile in the lobby's list, which has only those that can be seen.</summary>
    sealed class TileSearch(Game game)
    {
        const int Stride = 400;
        const int StridesAcross = 10;

        int strides;

        public void GoOn(int? machine)
        {
            var view = game.View;
            if (view.Pressable($"FlagStone_{machine}") is { } tile)
                game.Hand.Press(tile);
            // A guide covers the lobby and leaves one thing to press.
            else if (view.HasPopup && view.Targets() is [var only, ..])
                game.Hand.Press(only);
            else if (machine != null && view.Pressable("LobbyScrollView") is { } list)
                game.Hand.Drag(list, new Vector2(strides++ / StridesAcross % 2 == 0 ? -Stride : Stride, 0), fling: false);
        }
    }
}

/*
 * Turns the words of one scenario step into actions on a running game: Do passes the step to Take,
 * whose patterns choose between the game, the hand, the player and the methods below. Waits are
 * measured on the stage's clock, and a step that can't be done, or finds something else than it
 * expects, ends in a StepException. One random source, made from the seed, is shared with the
 * player, the monkey and the double clicks, so an extra draw anywhere shifts all later choices.
 * Between steps only the picture scale and the first inventory are kept here; the rest lives in
 * the game, which is closed with Dispose.
 */
using System.Numerics;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>One run of a scenario, step by step.</summary>
sealed class Play : IDisposable
{
    // A step waits so long for what it needs: things move and fade in.
    const double Patience = 3;
    /// <summary>
    /// In seconds of the stage's clock, for one whole series of pop-ups and not for each of them.
    /// </summary>
    const double LongestPopups = 120;

    readonly string output;
    readonly TextWriter console;
    readonly Game game;
    readonly Player player;
    readonly Random chance;
    /// <summary>
    /// Set by a "size" step and used only when a picture is saved.
    /// </summary>
    float scale = 1;
    /// <summary>
    /// Null until the first "expect same"; after that it stays the measure for the whole run.
    /// </summary>
    Inventory? inventory;

    /// <summary>
    /// Game and random source start from the same seed, and the player must get this very source,
    /// not one of his own, to share the sequence of draws.
    /// </summary>
    public Play(string output, int seed, TextWriter console)
    {
        this.output = output;
        this.console = console;
        chance = new Random(seed);
        game = new Game(seed);
        player = new Player(game, chance);
    }

    HeadlessHost Host => game.Host;
    Stage Stage => Host.Stage;
    Finder Finder => game.Finder;
    Hand Hand => game.Hand;

    /// <summary>
    /// The log is checked after a step that went well, too. An exception from within finally
    /// replaces the one the step has thrown, so a complaint about the log is the one that gets out.
    /// </summary>
    public void Do(Step step)
    {
        try
        {
            Take(step);
        }
        finally
        {
            // Where a step has failed too, the error in the log is the likelier cause.
            game.CheckLog();
        }
    }

    void Take(Step step)
    {
        // The first pattern that fits wins, so the narrow ones stand before the wide: "expect
        // balance" must come before "expect" with any node, or it would look for a node called
        // "balance". A step with too few or too many words fits nothing and falls through to the
        // exception at the end.
        switch (step.Words)
        {
            case ["player", "new"]: game.NewPlayer(); break;
            case ["player", "new", "guided"]: game.NewPlayer(guided: true); break;
            case ["player", ..] or ["force", _, ..] or ["offer", _, ..]: game.Command(step.ToString()); break;
            case ["notice", _, ..]: Command(step.Words); break;
            case ["dev", .. var command]: Command(command); break;
            case ["until", var node]: Until(node, 10); break;
            case ["until", var node, var seconds]: Until(node, Step.Number(seconds)); break;
            case ["gone", var node]: Gone(node, 10); break;
            case ["gone", var node, var seconds]: Gone(node, Step.Number(seconds)); break;
            case ["tap", var node]: Hand.Press(Reach(node)); break;
            case ["double"]: Hand.DoubleClick(Stage.Pointer.Position, chance); break;
            case ["double", var node]: Hand.DoubleClick(Hand.Place(Reach(node)), chance); break;
            case ["hold", var node, var seconds]: Hand.Press(Reach(node), Step.Number(seconds)); break;
            case ["drag", var node, var x, var y]:
                Hand.Drag(Reach(node), new Vector2((float)Step.Number(x), (float)Step.Number(y)));
                break;
            case ["key", var key]: Hand.Key(key); break;
            case ["type", .. var text]: Type(string.Join(' ', text)); break;
            case ["wait", var seconds]: Host.Run(Step.Number(seconds)); break;
            case ["away", var seconds]: Host.Minimise(Step.Number(seconds)); break;
            case ["skip", var count, var unit]: Skip(Step.Number(count), unit); break;
            case ["expect", "balance"]: ExpectBalance(); break;
            case ["expect", "same"]: ExpectSame(); break;
            case ["expect", "played"]: ExpectPlayed(); break;
            case ["expect", "clear"]: ExpectClear(); break;
            case ["expect", "kept"]: ExpectKept(); break;
            // Has to stand before the next pattern, which would take the closing "..." for the
            // name of a dialog.
            case ["expect", "dialogs", .. var dialogs, "..."]: ExpectDialogs(dialogs, leavesLast: false); break;
            case ["expect", "dialogs", .. var dialogs]: ExpectDialogs(dialogs, leavesLast: true); break;
            case ["expect", "unlogged", .. var text]: game.CheckNotLogged(string.Join(' ', text)); break;
            // With no words after the node, the label is expected to be empty.
            case ["expect", var node, .. var text]: Expect(node, string.Join(' ', text)); break;
            case ["enter", var machine]: player.GoTo((int)Step.Number(machine)); break;
            case ["lobby"]: player.GoTo(null); break;
            case ["finish"]: player.Finish(); break;
            case ["monkey", var actions]: new Monkey(game, player, chance).Run((int)Step.Number(actions)); break;
            case ["play", "until", var node]: PlayUntil(node); break;
            case ["play", var rounds]: PlayRounds((int)Step.Number(rounds)); break;
            case ["play", var rounds, "with", .. var troubles] when troubles.Length > 0:
                PlayRounds((int)Step.Number(rounds), troubles);
                break;
            case ["shot", var file]: Shot(file); break;
            case ["film", var title, var seconds]: Film(title, Step.Number(seconds)); break;
            case ["show", "portrait" or "upright", var template, .. var states]:
                Showcase.Show(template, states, output, portrait: true);
                break;
            case ["show", var template, .. var states]: Showcase.Show(template, states, output); break;
            // Only a single word picks a node; with none or several the whole stage is written.
            case ["tree", .. var node]: console.Write(Finder.Tree(node is [var name] ? Seen(name) : Stage.Root)); break;
            case ["size", var width, var height]: Resize(Step.Number(width), Step.Number(height)); break;
            case ["restart"]: game.Restart(); break;
            case ["link", var address]: game.OpenLink(address); break;
            case ["quit"]: game.Close(); break;
            case ["server", var what]: game.SetServer(what); break;
            default: throw new StepException($"There is no step '{step}'.");
        }
    }

    /// <summary>
    /// Unlike the steps that call game.Command directly, these wait for the news before the next
    /// step begins.
    /// </summary>
    void Command(string[] words)
    {
        game.Command(string.Join(' ', words));
        game.AwaitNews();
    }

    /// <summary>
    /// "hour" and "hours" are the same, as a closing s is cut off, and a negative count skips
    /// nothing: "skip 90 minutes" moves on by an hour and a half. An unknown unit throws before any
    /// time is skipped.
    /// </summary>
    void Skip(double count, string unit) => game.Skip(Math.Max(0, count) * (unit.TrimEnd('s') switch
    {
        "second" => TimeSpan.FromSeconds(1),
        "minute" => TimeSpan.FromMinutes(1),
        "hour" => TimeSpan.FromHours(1),
        "day" => TimeSpan.FromDays(1),
        _ => throw new StepException($"Time is skipped in seconds, minutes, hours or days, not in '{unit}'."),
    }));

    void Until(string node, double seconds)
    {
        if (!Host.RunUntil(() => Finder.FindShown(node) != null, seconds))
            throw new StepException(Finder.Explain(node));
    }

    /// <summary>
    /// A node that has not been shown at all counts as gone, so a scenario that means a
    /// disappearance has to wait for the node first.
    /// </summary>
    void Gone(string node, double seconds)
    {
        if (!Host.RunUntil(() => Finder.FindShown(node) == null, seconds))
            throw new StepException(Finder.Explain(node));
    }

    /// <summary>
    /// Until throws when the node does not show up in time, which is why the result of the search
    /// is taken as not null.
    /// </summary>
    Node Seen(string name)
    {
        Until(name, Patience);
        return Finder.Find(name)!;
    }

    /// <summary>
    /// Gives a node that the hand can press at once. Whether the wait ran out is not asked: the
    /// obstacle is looked up again afterwards, and only that decides.
    /// </summary>
    Node Reach(string name)
    {
        var node = Seen(name);
        // Any distance from NaN is NaN, which is not below the limit, so the first look can't
        // count as rest. It takes two looks at nearly the same place.
        var place = new Vector2(float.NaN);
        Host.RunUntil(() => Rests(node, ref place) && Hand.Obstacle(node) == null, Patience);
        // When the node itself is in a pop-up, getting rid of pop-ups would take it away too.
        if (Hand.Obstacle(node) != null && !game.View.IsInPopup(node))
            DismissPopups();
        return Hand.Obstacle(node) is { } obstacle ? throw new StepException(obstacle) : node;
    }

    /// <summary>A scenario need not know of every gift and offer. A message stays, as it may tell of a fault.</summary>
    void DismissPopups()
    {
        // One press every 1.5 seconds, so that the next pop-up has time to come, and thus about 80
        // presses at most. Running out of time is no error here, since Reach looks for the
        // obstacle once more.
        for (double end = Stage.Clock.Time + LongestPopups; game.View.HasPopup && Stage.Clock.Time < end; Host.Run(Patience / 2))
        {
            if (Finder.FindShown("CommonDialog") != null)
                return;
            player.DismissPopup();
        }
    }

    /// <summary>What still slides in would slip away under the finger.</summary>
    static bool Rests(Node node, ref Vector2 place)
    {
        var before = place;
        // The new place is stored on each look, so movement is measured from look to look and not
        // from the start.
        place = Hand.Middle(node);
        return Vector2.Distance(before, place) < .005f;
    }

    /// <summary>
    /// The first call only sets the measure, as it compares the inventory with itself. Later calls
    /// compare with that first one, so slow growth over many rounds adds up until it is noticed.
    /// </summary>
    void ExpectSame()
    {
        var now = Inventory.Of(Stage);
        inventory ??= now;
        if (now.Growth(inventory) is { } growth)
            throw new StepException(growth);
    }

    void ExpectPlayed()
    {
        if (game.Dev.WaitingOutcomes is [_, ..] waiting)
            throw new StepException($"These forced outcomes still wait: {string.Join(", ", waiting)}.");
    }

    /// <summary>
    /// The extra seconds after the round let things come to rest before the scene is examined. The
    /// player must be in a machine, or PlayUntil throws.
    /// </summary>
    void ExpectClear()
    {
        player.PlayUntil(() => player.IsIdle);
        Host.Run(Patience);
        if (Cover.Faults(game.View.MachineScene!).ToList() is [_, ..] faults)
            throw new StepException(string.Join('\n', faults));
    }

    /// <summary>
    /// Machine and bet are noted before he leaves, as the lobby has neither to offer. SetBet is
    /// needed because GoTo falls back to another button when this bet is not offered, and the two
    /// snapshots are to be compared at the same bet.
    /// </summary>
    void ExpectKept()
    {
        player.Finish();
        var (machine, bet) = (game.View.Machine!.Value, game.View.Bet!);
        var before = Snapshot.Of(game);
        player.GoTo(null);
        game.Restart();
        player.GoTo(machine, offer => offer == bet);
        player.SetBet(bet);
        if (before.ChangesTo(Snapshot.Of(game)).ToList() is [_, ..] changes)
            throw new StepException($"After the player came back, the machine was not as before.\n{string.Join('\n', changes)}");
    }

    /// <summary>Leaves every dialog as it comes, until none has come for a while. Auto spin goes on meanwhile.</summary>
    void ExpectDialogs(string[] expected, bool leavesLast)
    {
        // Seconds without an open dialog or a running round after which no further dialog is
        // expected.
        const double quiet = 20;
        var seen = new List<(Node Dialog, string Name)>();
        double last = Stage.Clock.Time;
        string? fight = null;
        Host.FrameEnded += Look;
        player.PlayUntil(IsOver, stopsAutoSpin: false);
        Host.FrameEnded -= Look;
        string[] names = [.. seen.Select(item => item.Name)];
        if (fight != null || !names.SequenceEqual(expected))
            throw new StepException($"The dialogs were: {string.Join(' ', names)}. {fight}");

        // For "expect dialogs A B ..." the play stops as soon as B is seen, and B stays open for
        // the next step. Without the dots B is dismissed as well, and a third dialog within the
        // quiet time makes the step fail.
        bool IsOver() => fight != null || Stage.Clock.Time > last + quiet || (!leavesLast && seen.Count >= expected.Length);

        // Runs at the end of each frame, so that it also sees dialogs that come and go while the
        // player presses something.
        void Look()
        {
            var open = game.View.OpenDialogs();
            if (open.Count > 0 || game.Ledger.RoundGoesOn)
                last = Stage.Clock.Time;
            // Dialogs are told apart by node and not by name: the same kind opened twice as two
            // nodes is listed twice.
            seen.AddRange([.. open.Except(seen.Select(item => item.Dialog)).Select(dialog => (dialog, dialog.Name.Replace("(Clone)", "")))]);
            // Only the first clash is kept; it ends the play and fails the step even if the names
            // are right.
            if (open.Count > 1)
                fight ??= $"{Finder.List(open)} are open at once.";
        }
    }

    void Expect(string name, string text)
    {
        var label = Seen(name).GetBelow<Label>() ?? throw new StepException($"'{name}' has no text.");
        if (!Host.RunUntil(() => label.Text == text, Patience))
            throw new StepException($"'{label.Node.Path}' says \"{label.Text}\".");
    }

    /// <summary>
    /// The server's balance is read anew at each look, as is the label, so chips that still fly in
    /// have time to arrive.
    /// </summary>
    void ExpectBalance()
    {
        var label = Seen("CoinObj/CoinTxt").Get<Label>()!;
        if (!Host.RunUntil(() => label.Text == game.Balance, Patience))
            throw new StepException($"The game shows {label.Text} chips, the server has {game.Balance}.");
    }

    void PlayRounds(int count)
    {
        for (int i = 0; i < count; i++)
            player.PlayRound();
    }

    /// <summary>
    /// Begins at most one round. If one is running already, it is played on instead.
    /// </summary>
    void PlayUntil(string node)
    {
        int turns = game.Ledger.Turns;
        // Where a machine greets the player, he is not idle although no round runs.
        if (!player.IsIdle && !game.Ledger.HasPlayedInThisVisit)
            player.PlayUntil(IsOver);
        // A turn taken during the greeting counts as the round, so no spin follows it.
        if (player.IsIdle && game.Ledger.Turns == turns)
            player.Spin();
        // Stops at the node or at the end of the round; only the wait after it tells which, and
        // throws if the node does not show.
        player.PlayUntil(IsOver);
        Until(node, Patience);

        bool IsOver() => Finder.FindShown(node) != null || player.IsIdle;
    }

    /// <summary>The player is thrown out again and again, in these ways in turn, and comes back each time.</summary>
    void PlayRounds(int count, string[] troubles)
    {
        const int mostTimes = 200;
        int times = 0;
        for (int i = 0; i < count; i++)
        {
            player.Spin();
            // Noted now, since the player may be in the lobby or the game closed when he has to
            // find his way back.
            int machine = game.View.Machine!.Value;
            // He stays longer each time that nothing has moved on, or a long show would never come to its end.
            for (int left = mostTimes, fruitless = 0; !PlayOn(1 + 6 * chance.NextDouble() + 3 * fruitless, ref fruitless); left--)
            {
                // Reached after 200 returns in one round, when the visit after the last of them
                // has not ended it either.
                if (left == 0)
                    throw new StepException($"The round has not ended after the player came back {mostTimes} times.");
                // The count runs on over all rounds: with "leave cut" the ways are leave, cut,
                // leave, cut, wherever a round ends.
                ThrowOut(troubles[times++ % troubles.Length]);
                // On his way back he prefers an offered bet other than the one chosen.
                player.GoTo(machine, offer => offer != game.Stakes.Chosen);
            }
            player.Finish();
        }
    }

    /// <summary>True when the round has ended within this time. Counts the visits in a row in which the server was not asked.</summary>
    bool PlayOn(double seconds, ref int fruitless)
    {
        // A visit without a new turn lengthens the next by 3 seconds: after four in a row it lasts
        // 13 to 19 instead of 1 to 7. One new turn sets the count back to zero.
        int turns = game.Ledger.Turns;
        double end = Stage.Clock.Time + seconds;
        player.PlayUntil(() => player.IsIdle || Stage.Clock.Time >= end);
        fruitless = game.Ledger.Turns == turns ? fruitless + 1 : 0;
        return player.IsIdle;
    }

    void ThrowOut(string trouble)
    {
        // Only throws him out; the caller brings him back. When the way out is covered, "leave"
        // does nothing, and the round plays on, but the attempt still counts.
        switch (trouble)
        {
            // A dialog or a cut scene of the machine covers the way out.
            case "leave" when game.View.Pressable("BackBtn") is { } back:
                Hand.Press(back);

                // What covers the button while the finger is down takes the press away.
                if (game.View.Loading || game.View.Pressable("BackBtn") != null)
                    Until("LobbyView", 10);
                break;
            case "leave": break;
            case "restart": game.Restart(); break;
            case "quit": game.Close(); break;
            case "cut":
                game.SetServer("kill");
                game.SetServer("start");
                Until("HighPriorityDialog", 30);
                Hand.Press(Reach("HighPriorityDialog/Confirm"));
                // The scene has to be gone first, or GoTo could still find him in the machine and
                // take him for arrived.
                Gone("SlotSceneView", 10);
                break;
            default: throw new StepException($"A player can leave, restart, quit or be cut off, but not '{trouble}'.");
        }
    }

    void Type(string text)
    {
        Stage.Keys.Type(text);
        Host.Step();
    }

    /// <summary>
    /// The screen of the game keeps its size. The smaller ratio wins, so a picture keeps its shape
    /// and fits: a screen of 1000 by 500 with "size 500 500" gives .5, a picture of 500 by 250.
    /// </summary>
    void Resize(double width, double height) =>
        scale = (float)Math.Min(width / Stage.Screen.Width, height / Stage.Screen.Height);

    /// <summary>
    /// Does nothing while the game is not running, for instance after "quit".
    /// </summary>
    public void Shot(string file)
    {
        if (game.Runs)
            Host.SavePicture(Path.Combine(output, file), scale);
    }

    /// <summary>Plays one round, with a picture every so many seconds.</summary>
    void Film(string name, double seconds)
    {
        int count = 0;
        // The first picture comes after one interval, not at the start.
        double next = Stage.Clock.Time + seconds;
        Host.FrameEnded += TakeWhenDue;
        player.PlayRound();
        Host.FrameEnded -= TakeWhenDue;

        void TakeWhenDue()
        {
            if (Stage.Clock.Time < next)
                return;
            // Counted from the time that was due and not from the present one, so late frames
            // don't push the later pictures back.
            next += seconds;
            Shot($"{name}-{count++:000}.png");
        }
    }

    public void Dispose() => game.Dispose();
}

/*
 * Plays a number of random actions and fails with the latest of them listed. Each round acts, lets
 * the game run for a while, checks log and connection, and leads the player home if he has strayed
 * too long; at the end he goes home and the result is checked. The choices made here are drawn
 * from the one generator passed in, so an added or removed draw changes all that follow it.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>An impatient player who presses anything at any time. He finds double presses and dead ends.</summary>
sealed partial class Monkey(Game game, Player player, Random chance)
{
    // After so many actions elsewhere, or in pop-ups, he is taken back to the machine or the lobby where he began.
    const int LongestTrip = 8;
    const int Remembered = 12;
    const double MenuOpens = .3;

    static readonly string[] keys = ["Space", "Space", "Escape", "Return"];

    readonly Queue<string> latest = [];

    /// <summary>
    /// Asked for anew each time, because closing the game drops the host and the next use starts
    /// another.
    /// </summary>
    HeadlessHost Host => game.Host;

    public void Run(int actions)
    {
        int? home = game.View.Machine;
        try
        {
            // The trip is counted in actions in a row: the ninth away from home or with a pop-up
            // open leads him back.
            for (int i = 0, away = 0; i < actions; i++)
            {
                Act();
                // Where there is something to watch, he watches it now and then.
                bool watches = chance.Next(away > 0 ? 5 : 2) == 0;
                Host.Run((watches ? 3 : .3) * chance.NextDouble());
                // Checked after each action, so that a failure comes while its cause is still
                // among the remembered ones.
                game.CheckLog();
                player.CheckConnection();
                if (Host.Stage.QuitRequested)
                    game.Close();
                away = game.View.Machine == home && !game.View.HasPopup ? 0 : away + 1;
                if (away > LongestTrip)
                    player.GoTo(home);
            }
            End(home);
        }
        catch (StepException exception)
        {
            throw new StepException($"{exception.Message}\nThe monkey's last actions:\n  {string.Join("\n  ", latest)}");
        }
    }

    void End(int? home)
    {
        player.GoTo(home);
        // Comes after the way home, since a turn noted later would set the win again.
        game.Ledger.ForgetWin();
        if (home == null)
            player.CheckBalance();
        else
            player.Finish();
    }

    void Act()
    {
        var targets = game.View.Targets();
        // The first case that fits wins, and a failed guard passes the roll on. Without a spin
        // button, rolls 8 to 64 all become a single tap on a target; without targets as well, 8 to
        // 99 tap anywhere.
        switch (chance.Next(100))
        {
            case < 8:
                Key();
                break;
            case < 25 when game.View.SpinButton is { } spin:
                Tap(spin, times: chance.Next(1, 3));
                break;
            case < 40 when game.View.SpinButton is { } spin:
                AutoSpin(spin);
                break;
            case < 65 when targets.Count > 0:
                Tap(Any(targets), times: 1);
                break;
            case < 78 when targets.Count > 0:
                Tap(Any(targets), times: 2);
                break;
            case < 90 when targets.Count > 0:
                DoubleClick(Any(targets));
                break;
            case < 93 when targets.Count > 0:
                Hold(Any(targets));
                break;
            default:
                TapAnywhere();
                break;
        }
    }

    /// <summary>
    /// The list must not be empty, which the callers check first.
    /// </summary>
    T Any<T>(IReadOnlyList<T> items) => items[chance.Next(items.Count)];

    void Key()
    {
        string key = Any(keys);
        Note($"key {key}");
        game.Hand.Key(key);
    }

    /// <summary>The second tap comes at the same place, whatever is there by then, up to a few frames later.</summary>
    void Tap(Node node, int times)
    {
        Note($"tap {node.Path}{(times > 1 ? " twice" : "")}");
        var place = game.Hand.Place(node);
        // Each press lasts zero to three frames.
        for (int i = 0; i < times; i++)
            game.Hand.Press(place, chance.Next(4) * HeadlessHost.FrameTime);
    }

    void DoubleClick(Node node)
    {
        Note($"double {node.Path}");
        game.Hand.DoubleClick(game.Hand.Place(node), chance);
    }

    void Hold(Node node)
    {
        Note($"hold {node.Path}");
        game.Hand.Press(node, seconds: 1.2);
    }

    /// <summary>He stops it as he does everything: by chance.</summary>
    void AutoSpin(Node spin)
    {
        Hold(spin);
        // The choices are looked up only after this wait; if none has appeared, the hold was the
        // whole action.
        Host.Run(MenuOpens);
        if (game.View.Targets().FindAll(node => AutoSpins().IsMatch(node.Name)) is [_, ..] choices)
            Tap(Any(choices), times: 1);
    }

    void TapAnywhere()
    {
        var place = new Vector2(chance.Next(Host.Stage.Screen.Width), chance.Next(Host.Stage.Screen.Height));
        Note($"tap at {place.X}, {place.Y}");
        game.Hand.Press(place);
    }

    void Note(string action)
    {
        // Noted before the action is carried out, so that one which fails is in the list too.
        latest.Enqueue($"{Host.Stage.Clock.Time:f2} s: {action}");
        if (latest.Count > Remembered)
            latest.Dequeue();
    }

    [GeneratedRegex(@"^Auto\d+Button")]
    private static partial Regex AutoSpins();
}

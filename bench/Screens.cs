/*
 * Measures the lobby at rest and while scrolled, then an album that is opened by a forced outcome
 * and a played round. Each half has its own meter on the same game, and the lobby goes first
 * because the album leaves it. Every press or drag is followed by two seconds of frames, so that
 * what it sets off is measured too.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Scenarios;

namespace Parlune.Bench;

/// <summary>The frames of busy screens that no forced outcome leads to: the lobby, and Hornwind's album.</summary>
static class Screens
{
    const int Hornwind = 112005;
    const int Drags = 6;
    const double Look = 2;

    public static bool Run()
    {
        using var game = new Game(seed: 1, drawsEveryFrame: true);
        var player = Regular.InLobby(game);
        FrameMeter.PrintHeading("screens");
        return MeasureLobby(game) & MeasureAlbum(game, player);
    }

    static bool MeasureLobby(Game game)
    {
        using var meter = new FrameMeter(game.Host);
        game.Host.Run(Look);
        meter.PrintUnjudged("(first look)");
        game.Host.Run(Look * Drags);
        bool good = meter.Report("lobby");
        for (int drag = 0; drag < Drags; drag++)
        {
            // Three drags to one side and three back. The view is looked up anew for each.
            game.Hand.Drag(Find(game, "LobbyScrollView"), new Vector2(drag < Drags / 2 ? -400 : 400, 0));
            game.Host.Run(Look);
        }
        return good & meter.Report("lobby, scrolled");
    }

    static bool MeasureAlbum(Game game, Player player)
    {
        player.GoTo(Hornwind);
        game.Command("force album_page");
        player.PlayRound();
        Tap("MaxBetButton");
        // Made only now, so that the round and the first tap stay out of the album's frames.
        using var meter = new FrameMeter(game.Host);
        game.Host.Run(Look);
        meter.Forget();
        // The order is a path through the album: a button that can't be pressed when its turn
        // comes ends the run with a StepException.
        foreach (string button in (string[])["collectBtn", "item7/SlotCard", "pagedown_Btn", "close_Btn"])
            Tap(button);
        return meter.Report("album");

        void Tap(string name)
        {
            game.Hand.Press(Find(game, name));
            game.Host.Run(Look);
        }
    }

    static Node Find(Game game, string name) => game.View.Pressable(name) ?? throw new StepException($"'{name}' can't be pressed.");
}

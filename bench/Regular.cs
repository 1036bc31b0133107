using Parlune.Scenarios;

namespace Parlune.Bench;

/// <summary>The player who is measured: every machine is open to him, and every activity shows its widget.</summary>
static class Regular
{
    public static Player InLobby(Game game)
    {
        var player = new Player(game, new Random(1));
        // As in the program, the stage is made while the server starts.
        _ = game.Host;
        game.Command("player level 200 chips 1000000000000");
        player.GoTo(null);
        return player;
    }
}

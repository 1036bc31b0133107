/*
 * Lays out the lobby's lower bar as one tree, measured from the middle of the board. The VIP
 * button is built here for index 0, while the other places take the nodes Entrances.At returns for
 * their kind. The lamps are two lit rows on top of two unlit ones, switched by a looping clip.
 */
using System.Numerics;
using Parlune.Content.Activities;
using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>The bar at the foot of the lobby: five buttons in a row, and a wide place for the free bonus.</summary>
static class BottomBar
{
    const float FirstButtonX = -570;
    /// <summary>
    /// Also the width of a button's place, so neighbours touch without overlapping. Index 4 has its
    /// middle at -570 + 4 * 176 = 134 and ends at 222, short of the free bonus, which begins at 450
    /// - 380 / 2 = 260.
    /// </summary>
    const float ButtonStep = 176;
    const float ButtonY = -2;
    const float PlaceHeight = 112;
    const float FreeBonusX = 450;
    const float FreeBonusWidth = 380;
    const float BulbsY = 45;
    const float BulbStep = 24;
    /// <summary>
    /// Each lit row shows for half of this. The last track in Bulbs has its key at 1.2 to make the
    /// clip that long: without it the last key would be at .6, and the loop would restart just as
    /// the odd row lights up.
    /// </summary>
    const float ChaseTime = 1.2f;
    const string UnlitBulb = "#b4560a";

    static readonly Box board = new(-10, 648, 1400, 124);

    public static Node MainMenuBottom() => Area("MainMenuBottom",
    [
        Image("Board", "LobbyAtlas/bottom", board.Width, board.Height),
        Bulbs().At(0, BulbsY),
        VipClub().At(ButtonX(0), ButtonY),
        .. ButtonPlace(EntranceKind.BottomInbox, 1),
        .. ButtonPlace(EntranceKind.BottomMissions, 2),
        .. ButtonPlace(EntranceKind.BottomQuest, 3),
        .. ButtonPlace(EntranceKind.BottomPiggy, 4),
        .. Entrances.At(new Entrance(EntranceKind.BottomFreeBonus, FreeBonusWidth, PlaceHeight), new Vector2(FreeBonusX, ButtonY)),
    ]).Place(board);

    static float ButtonX(int index) => FirstButtonX + ButtonStep * index;

    static Node[] ButtonPlace(EntranceKind kind, int index) =>
        Entrances.At(new Entrance(kind, ButtonStep, PlaceHeight), new Vector2(ButtonX(index), ButtonY));

    /// <summary>The game shows the badge of the player's level.</summary>
    static Node VipClub() =>
        Entrances.BottomButton("PassBtn", Area("VipObj", VipLevels.Badges("VipLevel", "vip-", Entrances.BottomIconSize)), "VIP CLUB");

    /// <summary>Lamps along the rim; every other one is lit, in turn.</summary>
    static Node Bulbs() => Area("Bulbs",
            BulbRow("EvenOff", -BulbStep / 2).Tinted(UnlitBulb),
            BulbRow("OddOff", BulbStep / 2).Tinted(UnlitBulb),
            BulbRow("Even", -BulbStep / 2),
            BulbRow("Odd", BulbStep / 2))
        .Plays(Loop("Chase",
            Show("Even", until: ChaseTime / 2),
            Show("Odd", from: ChaseTime / 2),
            Move("", Channel.Active, new Key(ChaseTime, 1))));

    static Node BulbRow(string name, float x) => Image(name, "LobbyAtlas/bulbs").At(x, 0);
}

/*
 * Stacks the lobby's screen from its background, list, list edge, carousel and two bars, with the
 * list edge placed right of the carousel.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

static class LobbyScreens
{
    static readonly Box listEdge = new(275, 92, 60, 540);

    public static Node LobbyView() => View("LobbyView",
        Image("Background", "LobbyAtlas/background").Blocking(),
        LobbyList.View(),
        Image("ListEdge", "LobbyAtlas/list-edge").Place(listEdge),
        LobbyCarousel.View(),
        BottomBar.MainMenuBottom(),
        TitleBar.MainMenuTop());
}

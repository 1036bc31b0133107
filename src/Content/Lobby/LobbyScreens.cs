using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

static class LobbyScreens
{
    public static Node LobbyView() => View("LobbyView",
        Image("Background", "LobbyAtlas/background").Blocking(),
        LobbyList.View(), Image("ListEdge", "LobbyAtlas/list-edge").Place(275, 92, 60, 540), LobbyCarousel.View(), Bottom(), TitleBar.MainMenuTop());

    static Node Bottom() => Area("MainMenuBottom",
        Image("Board", "LobbyAtlas/bottom", 1400, 124),
        Entrance("PassBtn", "VIP CLUB", "gem").At(0, 0)).Place(-10, 648, 1400, 124);

    /// <summary>A picture with its name below; the whole place can be pressed.</summary>
    static Node Entrance(string name, string title, string sprite) => Shade(name, "#00000000").Blocking().With(new Button())
        .Pinned(.5f, .5f).Sized(170, 104).With(
            Image("Icon", sprite, 74).At(0, 5),
            Text("Text", title, Styles.White(19), 170).At(0, -38));
}

using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

static class LobbyScreens
{
    public static Node LobbyView() => View("LobbyView",
        Image("Background", "LobbyAtlas/background").Blocking(),
        IconButton("FlagStone_111001", "LobbyAtlas/tile-111001").With(
            Image("Key", "Loading_111001/key", 150).At(0, 30),
            Text("Name", "SEVENS AGLOW", Styles.Gold(22), 160).At(0, -70)),
        TitleBar.MainMenuTop());
}

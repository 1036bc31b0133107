using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

static class LobbyScreens
{
    public static Node LobbyView() => View("LobbyView",
        Image("Background", "LobbyAtlas/background").Blocking(),
        View("MainMenuTop", Area("CoinObj", Image("Coins", "coin", 58).At(-357, 345)).With(new Canvas())));
}

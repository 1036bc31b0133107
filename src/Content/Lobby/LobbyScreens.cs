using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

static class LobbyScreens
{
    public static Node LobbyView() => View("LobbyView",
        Image("Background", "LobbyAtlas/background").Blocking(),
        LobbyList.View(), Image("ListEdge", "LobbyAtlas/list-edge").Place(275, 92, 60, 540), LobbyCarousel.View(), Bottom(), TitleBar.MainMenuTop());

    static Node Bottom() => Area("MainMenuBottom",
        Image("Board", "LobbyAtlas/bottom", 1400, 124),
        Bulbs().At(0, 45),
        VipRoad().At(0, -7)).Place(-10, 648, 1400, 124);

    /// <summary>Lamps along the rim; every other one is lit, in turn.</summary>
    static Node Bulbs() => Area("Bulbs",
        Bulbs("EvenOff", 0).Tinted("#b4560a"), Bulbs("OddOff", 24).Tinted("#b4560a"), Bulbs("Even", 0), Bulbs("Odd", 24))
        .Plays(Loop("Chase", Show("Even", until: .6f), Show("Odd", from: .6f), Move("", Channel.Active, new Key(1.2f, 1))));

    static Node Bulbs(string name, float x) => Image(name, "LobbyAtlas/bulbs").At(x - 12, 0);

    /// <summary>The way through all VIP levels, with a light behind the player's own. The whole of it can be pressed.</summary>
    static Node VipRoad()
    {
        const float first = -342;
        const float step = 114;
        return Shade("PassBtn", "#00000000").Blocking().With(new Button()).Pinned(.5f, .5f).Sized(1340, 96).With(
        [
            Image("Icon", "gem", 84).At(-604, 4),
            Text("Text", "VIP CLUB", Styles.Gold(32), 160).At(-474, 4),
            Image("Road", "bar-frame", step * (VipLevels.Count - 1), 22).At(first + step * (VipLevels.Count - 1) / 2, 12),
            Area("VipObj", VipLevels.All.Select(level => Image($"VipLevel{level}", "glow", 120).At(first + step * (level - 1), 12).Hidden())),
            .. VipLevels.All.Select(level => Area($"Stop{level}",
                Image("Badge", $"vip-{level}", 66).At(0, 12), VipLevels.Name("Name", level, 17, level < VipLevels.Count ? 112 : 124).At(0, -34)).At(first + step * (level - 1), 0)),
        ]);
    }
}

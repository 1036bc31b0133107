using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

/// <summary>The boards at the lobby's left. The game fits the list between them and the screen's right edge.</summary>
static class LobbyCarousel
{
    const float Width = 231;
    const float Height = 452;

    public static Node View()
    {
        var pages = Shade("Scroll View", "#00000000").Blocking().With(new ScrollView { Horizontal = true, Vertical = false })
            .With(Area("Viewport", Area("Content")).Stretched().With(new ClipArea()));
        var content = pages.Find("Viewport/Content")!.Layout!;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0, .5f), new Vector2(0, .5f), new Vector2(0, .5f));
        content.Anchored = Vector2.Zero;
        var template = Area("PageTemplate").Sized(Width, Height).Pinned(0, .5f);
        template.Layout!.Pivot = new Vector2(0, .5f);
        return Area("LobbyFixedAdsView",
            pages, template, Welcome(),
            Area("PagePointContainer").At(0, -246),
            Image("PagePoint", "dot-off", 22).With(Image("Page", "dot-on", 22)))
            .Sized(Width, Height).Pinned(0, .5f).At(134, 23);
    }

    static Node Welcome() => IconButton("DefaultPage", "LobbyAtlas/poster").With(
        Text("Title", "WELCOME!", Styles.Gold(36), 196).At(0, 172),
        Image("Host", "LobbyAtlas/host", 196).At(0, 40),
        Text("Text", "Choose a machine and spin!", Styles.White(28), 186, wraps: true).Sized(186, 110).At(0, -146));
}

/*
 * Builds the carousel at the lobby's left as a tree of nodes. View joins an empty sideways scroll
 * view, an empty page template, a container for page points with one point beside it, and the
 * welcome poster. The names given here are the paths by which Find and the animation tracks reach
 * their nodes, so both sides must change together.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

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
        // With anchors and pivot at the left middle, a wider content grows to the right and its
        // left edge stays where it is.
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

    /// <summary>The game's host, for as long as there is nothing to advertise.</summary>
    static Node Welcome() => IconButton("DefaultPage", "LobbyAtlas/poster").With(
        Image("Crest", "emblem", 92).At(0, 222),
        Text("Title", "WELCOME!", Styles.Gold(36), 196).At(0, 156),
        Image("Host", "LobbyAtlas/host", 200).At(0, 32),
        Text("Text", "Pick a machine and spin!", Styles.White(26), 198, wraps: true).Sized(198, 80).At(0, -122),
        Image("Heap", "LobbyAtlas/heap", 118).At(-66, -216), Image("Stacks", "LobbyAtlas/stacks", 104).At(68, -220),
        Image("Coins", "LobbyAtlas/coins", 84).At(6, -236),
        Image("Spark1", "spark", 60).At(-66, -172), Image("Spark2", "spark", 48).At(84, -190), Image("Spark3", "spark", 54).At(10, -216))
        .Plays(Loop("Idle", Bob("Host", 6, 3), Twinkle("Spark1", 0), Twinkle("Spark2", 2.1f), Twinkle("Spark3", 4)));

    /// <summary>
    /// The spark waits at size 0 until at, swells to full size in .35 and is gone .8 after at. For
    /// Spark2, with at 2.1, the keys fall at 2.1, 2.45 and 2.9.
    /// </summary>
    static Track[] Twinkle(string path, float at) =>
        Scale(path, new Key(0, 0), new Key(at, 0), new Key(at + .35f, 1, KeyCurve.InOut), new Key(at + .8f, 0, KeyCurve.InOut));
}

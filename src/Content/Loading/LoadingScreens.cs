using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Loading;

/// <summary>What the player sees until the game is in: the splash picture with its bar, and the login on the same picture.</summary>
static class LoadingScreens
{
    /// <summary>Also covers the way from a machine back to the lobby. It must not have a way back itself.</summary>
    public static Node LoadingView() => View("LoadingView",
        Splash(),
        View("UI",
            Image("LoadingBar", "SplashAtlas/load-frame").Place(310, 646, 760, 84).With(
                Filled("ProgressBar", "SplashAtlas/load-fill"),
                Text("TipText", "Checking updates…", Styles.White(26), 700).At(0, 53))),
        Contact());

    /// <summary>The overlay for every short wait; the game turns the circle. The shortest ones pass without it being seen.</summary>
    public static Node ScreenLoadingView() => View("ScreenLoadingView", Shade("Blocker", "#8012042a").Blocking(), Image("circle", "spinner"))
        .Plays(Once("Wait", FadeIn(at: .3f)));

    public static Node LoginView() => View("LoginView",
        Splash(),
        Button("facebookBtn", "SOCIAL LOGIN", Paint.Blue, 400, 92).At(-215, -290),
        Button("guestBtn", "PLAY AS GUEST", Paint.Green, 400, 92).At(215, -290),
        Contact());

    static Node Contact() => IconButton("ContactUsBtn", "round-contact", 70).Pinned(1, 0).At(-56, 56);

    static Node Splash() => Area("body",
        Image("Background", "SplashAtlas/background").Blocking(),
        Hero("dragon", 196, 320, 230, 6), Hero("wolf", 350, 400, 210, 0), Hero("cat", 970, 320, 230, -6), Hero("queen", 826, 394, 214, 0),
        Image("Coins", "SplashAtlas/coins").Place(590, 446, 200, 180),
        Image("Logo", "SplashAtlas/logo").Place(330, 92, 720, 382).Shining());

    static Node Hero(string sprite, float x, float y, float size, float turn) => Image(sprite, $"SplashAtlas/{sprite}").Place(x, y, size, size).Turned(turn);
}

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
            Image("LoadingBar", "SplashAtlas/load-frame").Place(310, 666, 760, 84).With(
                Filled("ProgressBar", "SplashAtlas/load-fill"),
                Text("TipText", "Checking updates…", Styles.White(26), 700).At(0, 53))),
        Contact());

    /// <summary>The overlay for every short wait; the game turns the circle. The shortest ones pass without it being seen.</summary>
    public static Node ScreenLoadingView() => View("ScreenLoadingView", Shade("Blocker", "#8012042a").Blocking(), Image("circle", "spinner"))
        .Plays(Once("Wait", FadeIn(at: .3f)));

    public static Node LoginView() => View("LoginView",
        Splash(),
        Button("facebookBtn", "SOCIAL LOGIN", Paint.Blue, 400, 92).At(-215, -306),
        Button("guestBtn", "PLAY AS GUEST", Paint.Green, 400, 92).At(215, -306),
        Contact());

    static Node Contact() => IconButton("ContactUsBtn", "round-contact", 70).Pinned(1, 0).At(-56, 56);

    static Node Splash() => Area("body",
        Image("Background", "SplashAtlas/background").Blocking(),
        Hero("dragon", Box.Around(272, 452, 220, 220), turn: 8, time: 2.6f),
        Hero("cat", Box.Around(1110, 450, 220, 220), turn: -8, time: 3),
        Hero("wolf", Box.Around(440, 490, 196, 196), turn: 3, time: 2.2f),
        Hero("queen", Box.Around(942, 490, 196, 196), turn: -3, time: 2.8f),
        CoinBurst.Heap("LeftHeap", 290).At(-404, -202),
        CoinBurst.Heap("RightHeap", 290).At(404, -202),
        CoinBurst.Heap("Heap", 520).At(0, -132),
        Image("Treasure", "SplashAtlas/treasure", 170).At(0, -142),
        Image("Logo", "SplashAtlas/logo").Place(330, 62, 720, 382).Shining(),
        CoinBurst.Twinkles("Twinkles", 760, 300).At(0, 120));

    static Node Hero(string sprite, Box place, float turn, float time) =>
        Image(sprite, $"SplashAtlas/{sprite}").Place(place).Turned(turn).Plays(Loop("Idle", Bob(height: 9, time: time)));
}

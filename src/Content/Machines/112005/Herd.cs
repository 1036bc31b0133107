/*
 * Puts a rhino together from separate sprites and sets it in motion. Runner builds the figure and
 * its running loop; Walker makes it small and calm for the title and the tally, and Crossing sends
 * it across the screen for Stampede, which the dialog of the wheel's free spins plays as it
 * closes. Times must fit together: whoever shows the stampede shows it for StampedeTime, and the
 * last rhino has to be through before that.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>Running rhinos, put together from their parts. They face left.</summary>
static class Herd
{
    /// <summary>
    /// Must outlast the latest crossing, which starts at 0.8 s and takes 1.7 s, so ends at 2.5 s.
    /// The haze also fades out by this time.
    /// </summary>
    public const float StampedeTime = 2.6f;

    const float Stride = .32f;
    const float RunWidth = 1500;
    const float WalkerScale = .3f;
    const float BlinkPause = 2.7f;
    const float BlinkTime = .15f;

    /// <summary>Its hide is "gold" or the grey "rhino". Its legs swing by so many degrees in each stride.</summary>
    static Node Runner(string name, string hide, float swing = 30, float stride = Stride)
    {
        Node Part(string node, string part, float x, float y) => Image(node, $"{Feature}{hide}-{part}").At(x, y);
        // The far legs come first and darker, so that body and near legs cover them. The blink has
        // its own loop, apart from the stride: the lid shows from 2.7 s to 2.85 s.
        var figure = Area("Figure",
            Part("FarFront", "leg", -70, -75).Tinted("#b3b3b3"),
            Part("FarHind", "leg", 140, -70).Tinted("#b3b3b3"),
            Part("Tail", "tail", 178, 50),
            Part("Body", "body", 0, 0),
            Part("Front", "leg", -110, -85),
            Part("Hind", "leg", 105, -85),
            Part("Head", "head", -225, 25).With(Area("Eye", Part("Lid", "lid", 0, 0).Hidden())
                .Plays(Loop("Blink", Show("Lid", from: BlinkPause, until: BlinkPause + BlinkTime)))));
        // Diagonal legs swing together: the near front with the far hind leg, and the other two
        // against them.
        return Area(name, figure).Plays(Loop("Run",
            Bob("Figure", height: 12, stride),
            Swing("Figure/Head", degrees: 5, stride),
            Swing("Figure/Tail", degrees: 15, stride),
            Swing("Figure/Front", swing, stride),
            Swing("Figure/FarFront", -swing, stride),
            Swing("Figure/Hind", -swing, stride),
            Swing("Figure/FarHind", swing, stride)));
    }

    /// <summary>A small rhino that treads on the spot.</summary>
    public static Node Walker(string name, string hide, Box place, float stride = 1, bool facesRight = false) =>
        Runner(name, hide, swing: 14, stride).Place(place, portrait: true).Scaled(facesRight ? -WalkerScale : WalkerScale, WalkerScale);

    /// <summary>A gold rhino leads grey ones across the screen. Show it for <see cref="StampedeTime"/>.</summary>
    public static Node Stampede(string name) => Area(name,
        Shade("Haze", "#e8b070").Plays(Once("Rise", Move("", Channel.Alpha,
            new Key(0, 0), new Key(1.3f, 0), new Key(1.9f, 1), new Key(2.1f, 1), new Key(StampedeTime, 0)))),
        Crossing("Far", "rhino", y: 330, scale: .65f, start: .7f),
        Crossing("Second", "rhino", y: 170, scale: .8f, start: .4f),
        Crossing("Leader", "gold", y: -60, scale: 1.05f, start: 0),
        Crossing("Near", "rhino", y: -330, scale: 1, start: .8f)).Stretched();

    /// <summary>
    /// The outer node moves and the inner one is scaled, so a rhino of any size covers the same
    /// 1700 in 1.7 s. They differ in start, height and size, not in speed.
    /// </summary>
    static Node Crossing(string name, string hide, float y, float scale, float start) =>
        Area(name, Area("Sized", Dust(), Runner("Rhino", hide)).Scaled(scale))
            .At(RunWidth / 2, y)
            .Plays(Once("Cross", Move("", Channel.X, new Key(start, 0), new Key(start + 1.7f, -RunWidth - 200))));

    /// <summary>
    /// It lies at the right, behind a rhino that faces left, and swells in time with the default
    /// stride.
    /// </summary>
    static Node Dust() => Image("Dust", Feature + "dust", 340).At(270, -130).Plays(Loop("Billow", Pulse(to: 1.25f, time: Stride)));
}

/*
 * Makes percussion by laying a falling tone and a burst of noise over each other, and offers the
 * result as one instrument. Key turns a name into its place in the table, and Kit takes that place
 * back as the tone's pitch. Only pitch and force count: a drum's length comes from its own entry,
 * not from the tone's seconds.
 */
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Audio;

public static class Drums
{
    // A skin (pitch, how many times higher it starts, seconds, strength) and a noise (colour, narrowness, seconds, strength, attack).
    static readonly (string Name, Func<double, Sound> Play)[] kit =
    [
        ("kick", f => Skin(52, 3.4, .38, f).With(Hiss(2500, .6, .012, .5 * f))),
        ("soft", f => Skin(60, 2.2, .26, .9 * f).With(Hiss(1200, .6, .015, .25 * f))),
        ("snare", f => Skin(185, 1.5, .13, .4 * f).With(Hiss(3600, .5, .17, .6 * f))),
        ("rim", f => Skin(820, 1.1, .05, .6 * f).With(Hiss(2600, 1.2, .04, .8 * f), pan: .2)),
        ("clap", f => Hiss(1300, .9, .16, 1.5 * f, .012)),
        ("hat", f => Hiss(9000, .7, .06, .25 * f)),
        ("open", f => Hiss(8200, .7, .3, .25 * f)),
        ("shaker", f => Hiss(6500, 1, .09, .5 * f, .018)),
        ("low", f => Skin(95, 1.5, .4, .9 * f).With(Hiss(700, .7, .03, .4 * f))),
        ("mid", f => Skin(140, 1.45, .33, .85 * f).With(Hiss(900, .7, .03, .4 * f))),
        ("high", f => Skin(205, 1.4, .27, .8 * f).With(Hiss(1100, .7, .03, .4 * f))),
        ("conga", f => Skin(215, 1.12, .22, .8 * f).With(Hiss(1500, .8, .03, .5 * f))),
        ("slap", f => Skin(340, 1.15, .1, .5 * f).With(Hiss(2400, .8, .05, .9 * f))),
        ("taiko", f => Skin(66, 1.8, 1.1, 1.1 * f).With(Hiss(420, .6, .09, .9 * f))),
        ("block", f => Skin(1050, 1.05, .07, .8 * f).With(Hiss(2200, 1, .01, .4 * f))),
        ("crash", f => Hiss(6800, .35, 1.9, .3 * f)),
    ];

    /// <summary>A kit is an instrument too: each drum is a key.</summary>
    public static Sound Kit(Tone t) => kit[(int)t.Pitch].Play(t.Force);

    /// <summary>
    /// The result is an index, not a musical pitch: "snare" gives 2, and Kit casts it back to pick
    /// the third entry. An unknown name throws instead of playing another drum.
    /// </summary>
    public static int Key(string name) =>
        Array.FindIndex(kit, d => d.Name == name) is >= 0 and var key ? key : throw new ArgumentException($"No drum is called {name}");
}

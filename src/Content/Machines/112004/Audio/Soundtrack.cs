/*
 * Synthesises the machine's sound effects and maps the name of each sound to the recipe that makes
 * it. All is the way in: Machine112004 adds its entries to those of the base class. The house
 * sounds share Knock for the blow and Climb for the tune, so a change to either is heard in all of
 * them, while Howl and Yelp both get their samples from Voice. The recipes written here layer
 * parts with With, whose number after the sound is its start in seconds, and end in Finish, which
 * takes the level.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.ThreeRoofs;

static class Soundtrack
{
    public const string Key = "D dorian";

    /// <summary>Good news is told in the major key that has the same notes as the music.</summary>
    public const string Glad = "F lydian";

    /// <summary>
    /// Counts from 1 because the number goes into the arithmetic of the sounds. In Collapse the
    /// drum is tuned to 110 - 20n and lasts .2n seconds, so straw gives 90 for .2 and brick 50 for
    /// .6.
    /// </summary>
    enum Material { Straw = 1, Wood, Brick }

    /// <summary>
    /// The values are functions, so a sound is made only when its recipe is called. The lambdas
    /// bind the count or the material, which lets one method serve three names.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_112004_Bg", Music.Bg },
        { "Slot_112004_FreeBg", Music.FreeBg },
        { "Slot_112004_LinkBg", Music.LinkBg },
        { "Slot_112004_Audio_drummode", Prowl },
        { "Slot_112004_Audio_drummodewolf", Howl },
        { "Slot_112004_Audio_wolf_tap", Yelp },
        { "Slot_112004_Audio_scatter_land1", () => Kettle(1) },
        { "Slot_112004_Audio_scatter_land2", () => Kettle(2) },
        { "Slot_112004_Audio_scatter_land3", () => Kettle(3) },
        { "Slot_112004_Audio_extrafree", ExtraSpins },
        { "Slot_112004_Audio_scatter_coin", Purse },
        { "Slot_112004_Audio_scatter_win", CountUp },
        { "Slot_112004_Audio_free_housewind", Fanfare },
        { "Slot_112004_Audio_respin_lock1", () => Lock(Material.Straw) },
        { "Slot_112004_Audio_respin_lock2", () => Lock(Material.Wood) },
        { "Slot_112004_Audio_respin_lock3", () => Lock(Material.Brick) },
        { "Slot_112004_Audio_respin_change1", () => Raise(Material.Straw) },
        { "Slot_112004_Audio_respin_change2", () => Raise(Material.Wood) },
        { "Slot_112004_Audio_respin_change3", () => Raise(Material.Brick) },
        { "Slot_112004_Audio_respin_house1", () => Collapse(Material.Straw) },
        { "Slot_112004_Audio_respin_house2", () => Collapse(Material.Wood) },
        { "Slot_112004_Audio_respin_house3", () => Collapse(Material.Brick) },
        { "Slot_112004_Audio_respin_wind", HuffAndPuff },
        { "Slot_112004_Audio_respin_coin", () => Jackpot(2, Glad) },
    };

    /// <summary>One blow on the material that a house is made of.</summary>
    static Sound Knock(Material material, double pitch = 0) => material switch
    {
        Material.Straw => Hiss(3200 + 150 * pitch, .8, .16, .9, .015).With(Skin(130, 1.5, .08, .3)),
        Material.Wood => Strike(new(67 + pitch, .2, .9), (1, 1, .12), (2.4, .6, .07), (4.3, .3, .04)).With(Hiss(1400, 1, .02, .5)),
        _ => Strike(new(86 + pitch, .2, .6), (1, 1, .09), (1.6, .8, .07), (2.7, .5, .05))
            .With(Skin(85, 2, .16, .8)).With(Hiss(900, .6, .07, .6)),
    };

    static string Climb(Material material) => material switch { Material.Straw => "1 5", Material.Wood => "1 5 1'", _ => "1 5 1' 3' 5'" };

    /// <summary>
    /// Three blows, .13 seconds apart and pitched 0, 2 and 5 higher; for straw the hiss goes 3200,
    /// 3500, 3950. The run starts together with the third blow. The level rises with the material,
    /// from -20 for straw to -18 for brick.
    /// </summary>
    static Sound Lock(Material material) =>
        Knock(material).With(Knock(material, 2), .13).With(Knock(material, 5), .26)
            .With(Run(material == Material.Brick ? Bell : Marimba, Climb(material), Key, 1, .06, .6), .26, .6)
            .Room(.2, .6).Finish(-21 + (int)material);

    /// <summary>Short, because the houses go up 0.3 seconds apart.</summary>
    static Sound Raise(Material material) =>
        Skin(330 + 60 * (int)material, .45, .14, .7).With(Knock(material), .1)
            .With(Run(Kalimba, Climb(material), Key, 1, .035, .3), .1, .6)
            .Room(.15, .4).Finish(-23 + (int)material);

    /// <summary>The pieces fly for a second; then the prize shows.</summary>
    static Sound Collapse(Material material) =>
        Whoosh(1, 500, 2600, 1, .25).With(Skin(110 - 20 * (int)material, 2.2, .2 * (int)material, .3 * (int)material))
            .With(Shower(.9, 20, (at, die) => Knock(material, die.Next(9) - 4).Shape(_ => 1 - .7 * at)), .05, .7)
            .With(Run(MusicBox, Climb(material), Glad, 1, .06), 1, .6)
            .Room(.25).Finish(-21 + (int)material);

    /// <summary>The houses give way 0.7 seconds in, so the breath is drawn by then.</summary>
    static Sound HuffAndPuff() =>
        Whoosh(.6, 500, 1700, 2, .85)
            .With(Whoosh(2.3, 1300, 350, .8, .12), .6, 1.6)
            .With(Whoosh(2.2, 900, 520, 9, .3), .65, 2)
            .With(Whoosh(2, 160, 90, .8, .15), .6, 2)
            .Room(.2).Finish(-19);

    /// <summary>A throat that slides: <paramref name="semitones"/> above D4, by the progress from 0 to 1.</summary>
    static Sound Voice(double seconds, Func<double, double> semitones)
    {
        const int d4 = 62;
        var voice = new Sound(seconds);
        // Summed up from sample to sample, since the pitch changes all the time: working the angle
        // out afresh from the time and the current pitch would make the wave jump.
        double phase = 0;
        for (int i = 0; i < voice.Length; i++)
        {
            // The cast keeps the division from being one of whole numbers, which would give 0 for
            // every sample. The tremble runs 5.5 times a second and grows from nothing to a
            // quarter of a semitone.
            double at = (double)i / voice.Length, tremble = .25 * at * Math.Sin(Math.Tau * 5.5 * at * seconds);
            // Rises from 0 to 1 in the middle and falls again. It scales the overtones, so the
            // voice is close to a plain sine at both ends and brightest halfway.
            double open = Math.Sin(Math.PI * at);
            phase += Math.Tau * new Tone(d4 + semitones(at) + tremble).Hz / Sound.Rate;
            double wave = Math.Sin(phase) + open * (.45 * Math.Sin(2 * phase) + .2 * Math.Sin(3 * phase) + .06 * Math.Sin(5 * phase));
            // The level is full once open reaches .4, about 13% of the way in, and falls in the
            // same way at the end, so the sound starts and stops without a click.
            voice.Left[i] = voice.Right[i] = (float)(.3 * wave * Math.Min(1, 2.5 * open));
        }
        return voice;
    }

    /// <summary>
    /// Shoots up almost an octave in the first fifth (11.3 semitones at .2), then the fourth power
    /// drags it down, to 5 above D4 at the end.
    /// </summary>
    static Sound Howl() =>
        Voice(2.4, at => 12 * (1 - Math.Exp(-14 * at)) - 7 * Math.Pow(at, 4)).With(Whoosh(2.4, 900, 1400, 2, .3), gain: .15)
            .Room(.5, 1.8).Finish(-18);

    /// <summary>
    /// One rising yelp from 5 to 19 semitones, then three short whimpers that fall, each starting 2
    /// lower than the last.
    /// </summary>
    static Sound Yelp() =>
        Voice(.16, at => 5 + 14 * at).With(Skin(240, .5, .12, .4))
            .With(Voice(.13, at => -2 - 4 * at), .4).With(Voice(.13, at => -4 - 4 * at), .57).With(Voice(.2, at => -6 - 5 * at), .74)
            .Room(.2, .5).Finish(-22);

    /// <summary>Heavy steps and a bass that creeps by half tones.</summary>
    static Sound Prowl()
    {
        const double step = .25;
        string[] notes = ["1", "b2", "1", "b2", "1", "b2", "2", "b2"];
        var ring = new Sound(notes.Length * step);
        for (int i = 0; i < notes.Length; i++)
        {
            // Puts the first step at .05 seconds and the last at 1.8 of 2, so the seam of the loop
            // falls between two steps.
            double at = (i + .2) * step;
            ring.Mix(Skin(58, 1.8, .3, i % 2 == 0 ? .9 : .5), at)
                .Mix(Run(Strings, notes[i], Key, -1, ring: .3), at, 1.5)
                .Mix(Run(Marimba, notes[i], Key, 0, ring: .25), at, .6)
                .Mix(Knock(Material.Straw), at + step / 2, .2, i % 2 - .5);
        }
        // Mix writes into ring itself, which is why the loop above can drop its result. The reverb
        // is worked out before this Mix runs, so it is made from the steps alone.
        return ring.Mix(ring.Reverb(1), gain: .3).Finish(-21, loop: true);
    }

    static Sound Kettle(int count) =>
        Scatter(count, Key).With(Clank(Key), gain: .7)
            .With(Shower(.4, 18, (_, die) => Skin(350 + die.Next(500), .5, .08, .2)), .1).Finish(-20 + count);

    /// <summary>
    /// The four notes start at 0, .1, .2 and .3, so the chord and the crash at .4 land where a
    /// fifth would come.
    /// </summary>
    static Sound ExtraSpins() =>
        Run(Brass, "5, 1 3 5", Glad, 0, .1, .35).With(Run(Bell, "5 1' 3' 5'", Glad, 0, .1), gain: .5)
            .With(Chord(Brass, "1 3 5 1'", Glad, 0, .6), .4, .6).With(Crash(), .4, .5)
            .Room(.3).Finish(-18);

    static Sound Purse() =>
        Knock(Material.Brick).With(Shower(.6, 24, (_, die) => Coin(96 + die.Next(9), .6)), .05)
            .With(Run(MusicBox, "1 3 5 1'", Glad, 1, .07), .1, .6).Room(.2).Finish(-19);

    /// <summary>The sum counts for two seconds, and the chord falls when it stands.</summary>
    static Sound CountUp() =>
        Shower(2, 16, (at, die) => Coin(94 + 8 * at + die.Next(3), .45))
            .With(Run(Marimba, "1 3 2 5 3 6 5 1' 6 2' 1' 3' 2' 5' 3' 6'", Glad, 0, .125, .3), gain: .7)
            .With(Chord(Bell, "1 3 5 1'", Glad, 1, .7), 2, .5).Room(.2, .6).Finish(-20);

    /// <summary>The motif of the music, turned to major, on the gust that carries a dialog off.</summary>
    static Sound Fanfare() =>
        Whoosh(1.1, 400, 2600, 1, .3).Shape(_ => 2).With(Run(Brass, "1 . 2 3 . 5 . 3 5 6", Glad, 0, .11, .3), .1)
            .With(Run(Marimba, "1 . 2 3 . 5 . 3 5 6", Glad, 1, .11, .3), .1, .6)
            .With(Chord(Brass, "1 3 5 1'", Glad, 0, 1.2), 1.25, .7).With(Chord(Strings, "1 5 3'", Glad, 0, 1.6), 1.25)
            .With(Skin(66, 2, .6, 1), 1.25).With(Crash(), 1.25, .6)
            .Room(.3).Finish(-17);
}

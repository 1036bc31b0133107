/*
 * Composes the machine's three background songs from chord and tune strings that are mostly
 * shared. Each method creates a song with its tracks, then calls its local Part once per section;
 * that opens the section with its chords and lets the instruments write their lines into it. Extra
 * lines for single sections follow directly after the Part call they belong to. Soundtrack lists
 * the three methods under the names of their clips.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>111002, the musketeer cat. One galloping tune: the zither plays it at court, the brass takes it into battle.</summary>
static class Music
{
    /// <summary>
    /// Seven bars and an open bar line: the caller must add the eighth, as "Dm" or "Dm C". Ride is
    /// cut the same way, so both have to be completed together.
    /// </summary>
    const string RideChords = "Dm | Dm | C | C | Bb | Gm | A | ";
    /// <summary>
    /// Twelve steps to a bar, as in the drum patterns. A digit starts a note; the comma, apostrophe
    /// and sharp belong to a digit and take no step, so "4-32-17,---.." still counts twelve.
    /// </summary>
    const string Ride = "1-11-23-45-- | 5-43-21---.. | 2-22-34-32-- | 4-32-17,---.. | 3-33-45-43-- | 4-56-54-32-1 | 2--2-1#7,-12-- | ";
    /// <summary>
    /// The eighth bar for Ride when the tune comes to rest; "1-----2-34--" takes its place where
    /// the tune should run on into the next section.
    /// </summary>
    const string Home = "1-----......";
    const string CallChords = "F | C | Gm | Dm | Bb | F | Gm | A";
    /// <summary>
    /// Eight full bars, one for each chord in CallChords, so nothing is added to it.
    /// </summary>
    const string Call =
        "5--5-67----- | 7--6-54---.. | 4--4-56----- | 5--4-23---.. | 6--6-71'----- | 7--6-75---.. | 6--5-64--3-- | 2-----5---..";
    const string Hooves = "1-.5-11-.5->";
    const string Roll = """
        soft    x..x..x..x..
        snare   x.ox.oxoxxxX
        """;

    public static Song Bg()
    {
        var song = new Song(Soundtrack.Key, tempo: 132);
        var zither = new Track(song, Zither, release: .3) { Room = .3, Echo = .08 };
        var horn = new Track(song, Brass, -1, .15) { Room = .35 };
        var flute = new Track(song, Flute, -2, .2) { Room = .4 };
        var lute = new Track(song, Guitar, -6, -.35) { Room = .3, Chorus = .3 };
        var strings = new Track(song, Strings, -12, release: .3) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -3);

        const string trot = """
            soft    x.....x.....
            snare   ...o.o...o.o
            shaker  x.ox.ox.ox.o
            """;

        // Chords come first, because they open the section that the other lines fill. Chords and
        // tune must have the same number of bars, eight in all the calls below.
        void Part(string chords, Track lead, string tune, string strum)
        {
            song.Part(chords);
            // The brass plays at octave 0, zither and flute one octave higher.
            lead.Melody(tune, octave: lead == horn ? 0 : 1);
            lute.Harmony(strum);
            bass.Bass("1--5--1--5--");
            drums.Beat(trot, Roll);
        }

        Part(RideChords + "Dm", zither, Ride + Home, "x..x.xx..x..");
        Part(RideChords + "Dm C", flute, Ride + "1-----2-34--", "123123123123");
        Part(CallChords, horn, Call, "x..x.xx..x..");
        // Written after the third Part and before the fourth, so the strings join in the Call
        // section only.
        strings.Harmony(low: 55);
        Part(RideChords + "Dm A", zither, Ride + Home, "x.xx.xx.xx.x");
        // Brass chords over the closing section: two bars of rhythm, with a hit at the start of
        // the first and three near the end of the second.
        horn.Harmony("x-.......... | ......x.xx-.", 53, .5);
        return song;
    }

    public static Song FreeBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 143);
        var horn = new Track(song, Brass) { Room = .3, Echo = .1 };
        var bells = new Track(song, Celesta, -8, .3, release: .08) { Room = .4 };
        var zither = new Track(song, Zither, -6, -.35) { Room = .3 };
        var strings = new Track(song, Strings, -9, release: .2) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -1);

        const string charge = """
            kick    x..x..x..x..
            snare   ..oX.o..oXoo
            low     x.......x...
            """;

        // The octave hangs on the chords: only the section passed exactly CallChords is played at
        // 0, the Ride sections at 1. A changed chord string for the Call would therefore also lift
        // its tune.
        void Part(string chords, string tune, bool withBells)
        {
            song.Part(chords);
            horn.Melody(tune, octave: chords == CallChords ? 0 : 1);
            // The bells double the horn's tune at octave 1 in the second and fourth sections, so
            // plain and brighter ones alternate.
            if (withBells)
                bells.Melody(tune, 1, .6);
            zither.Harmony("123132123132");
            strings.Harmony(low: 53);
            bass.Bass("1.18.11.18.1");
            drums.Beat(charge, Roll);
        }

        Part(RideChords + "Dm", Ride + Home, withBells: false);
        Part(RideChords + "Dm C", Ride + "1-----2-34--", withBells: true);
        Part(CallChords, Call, withBells: false);
        Part(RideChords + "Dm A", Ride + Home, withBells: true);
        return song;
    }

    /// <summary>The duel: two fighters circle each other, and the brass only throws in short challenges.</summary>
    public static Song BonusBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 132);
        var horn = new Track(song, Brass, -1, .2) { Room = .4, Echo = .15 };
        var zither = new Track(song, Zither, -2, -.3) { Room = .3 };
        var strings = new Track(song, Strings, -10, release: .2) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        const string circling = """
            taiko   x...........
            rim     x.ox.ox.ox.o
            snare   .........ooo
            """;

        // The chords are the same in each section, so the challenges alone tell them apart; they
        // need eight bars of twelve steps.
        void Part(string challenges)
        {
            song.Part("Dm | Dm | Bb | Bb | Gm | Gm | A | A");
            horn.Melody(challenges);
            zither.Harmony("1.23.21.23.2");
            bass.Bass(Hooves);
            drums.Beat(circling, Roll);
        }

        // Every second bar is silent, which leaves room for the other fighter.
        const string taunts =
            "1-11-23---.. | ............ | 1-11-23---.. | ............ | 4-44-56---.. | ............ | 5--5555---.. | ............";
        // The bars left silent in the taunts now hold one long note each.
        const string answers =
            "1-11-23-45-- | 5-----...... | 3-33-45-56-- | 6-----...... | 6-66-54-32-1 | 1-----...... | 2-22-34-45-- | 5-----......";

        Part(taunts);
        Part(answers);
        Part(taunts);
        // Strings enter only from the third section on, and the call is repeated after the fourth
        // because it fills just the section opened last.
        strings.Harmony(low: 53);
        Part(answers);
        strings.Harmony(low: 53);
        return song;
    }
}

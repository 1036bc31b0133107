namespace Parlune.Content.Audio;

/// <summary>A note: place and length in bars, key, force from 0 to 1.</summary>
public readonly record struct Note(double Start, double Length, int Pitch, double Force);

/// <summary>One player with his notes. Levels are in decibels against the other tracks; room and echo say how much of the track goes there.</summary>
public sealed class Track(Song song, Instrument play, double level = 0, double pan = 0, double width = 0, double release = .12)
{
    readonly Random hand = new(7);

    public string Name => play.Method.Name;
    public double Level => level;
    public double Room { get; init; } = .2;
    public double Echo { get; init; }
    public double Chorus { get; init; }
    public double Strum { get; init; }    // seconds a semitone: high strings come later
    public List<Note> Notes { get; } = [];

    /// <summary>Steps of the key: "3 - 5 6 | 5 - - -".</summary>
    public Track Melody(string text, int octave = 0, double force = .8) =>
        Write(text, force, (sign, _) => [song.Key[sign] + 12 * octave]);

    /// <summary>x is the whole chord, a digit one of its voices from below. Without a pattern each chord is held.</summary>
    public Track Harmony(string text = "", int low = 51, double force = .7)
    {
        int[]? last = null;
        var voices = song.Chords.ToDictionary(c => c, c => last = c.Voices(low, last));
        if (text != "")
        {
            return Write(text, force, (sign, chord) => sign == "x" ? voices[chord]
                : [voices[chord][(sign[0] - '1') % voices[chord].Length] + 12 * ((sign[0] - '1') / voices[chord].Length)]);
        }
        return Join(song.Chords.Where(c => c.Start >= song.Start).SelectMany(c => voices[c].Select(pitch => new Note(c.Start, c.End - c.Start, pitch, force))));
    }

    /// <summary>Steps above the bass note: 1, 3, 5, 7, 8; &gt; leads to the next chord.</summary>
    public Track Bass(string text, int low = 33, double force = .8)
    {
        return Write(text, force, (sign, chord) => [sign[0] switch
        {
            '1' => Low(chord),
            '8' => Low(chord) + 12,
            '>' when Low(Next(chord)) is var next => Low(chord) > next ? next + 2 : next - 1,
            var step => Low(chord) + chord.Root - chord.Bass + chord.Tones[Math.Min((step - '0') / 2, chord.Tones.Length - 1)],
        }]);
        int Low(Chord chord) => low + (chord.Bass - low + 120) % 12;
        Chord Next(Chord chord) => song.Chords[(song.Chords.IndexOf(chord) + 1) % song.Chords.Count];
    }

    /// <summary>A line for each drum: its name, then X for a strong, x for a normal and o for a soft stroke. The fill takes the last bar of the part.</summary>
    public Track Beat(string text, string fill = "", double force = .8)
    {
        foreach (var (lines, from, to) in new[] { (text, song.Start, song.End - (fill == "" ? 0 : 1)), (fill, song.End - 1, song.End) })
        {
            foreach (string line in lines.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                Write(line[line.IndexOf(' ')..], force, (_, _) => [Drums.Key(line.Split(' ')[0])], from, to);
        }
        return this;
    }

    Track Write(string text, double force, Func<string, Chord, IEnumerable<int>> pitches, int from = -1, int to = -1)
    {
        var (marks, bars) = Notation.Read(text);
        if (from < 0)
            (from, to) = (song.Start, song.End);
        for (int bar = from; bar < to; bar += bars)
        {
            foreach (var (sign, start, length) in marks.Where(m => bar + m.Start < to))
            {
                var chord = song.Chords.Last(c => c.Start <= bar + start + 1e-9);
                double loud = force * (sign == "X" ? 1.25 : sign == "o" ? .55 : 1) * song.Accent(bar + start) * (.94 + .12 * hand.NextDouble());
                Join(pitches(sign, chord).Select(pitch => new Note(bar + start, length, pitch, Math.Min(1, loud))));
            }
        }
        return this;
    }

    Track Join(IEnumerable<Note> notes)
    {
        if (Notes.Count == 0)
            song.Tracks.Add(this);
        Notes.AddRange(notes);
        return this;
    }

    /// <summary>Plays all notes onto a ring. Equal notes are made once: that is what keeps a build short.</summary>
    public Sound Perform(Sound strip)
    {
        Array.Clear(strip.Left);
        Array.Clear(strip.Right);
        int layers = play == Drums.Kit ? 12 : 4;
        foreach (var same in Notes.GroupBy(n => (n.Pitch, Force: Math.Max(.25, Math.Round(n.Force * layers) / layers))))
        {
            var sound = play(new(same.Key.Pitch, same.Max(Seconds) + release, same.Key.Force));
            foreach (var note in same)
            {
                double late = .004 * hand.NextDouble() + Strum * (note.Pitch - 48);
                strip.Mix(sound, song.Time(note.Start) + late, note.Force / same.Key.Force, pan + width * (note.Pitch - 66) / 24, Seconds(note), release);
            }
        }
        return strip;

        double Seconds(Note note) => song.Time(note.Start + note.Length) - song.Time(note.Start);
    }
}

/*
 * Reviews a Song as text: one line for each track but the Kit, then two for the whole piece.
 * Review joins them: Range describes such a track, Shape adds to it where IsTune finds a melody,
 * and Rubs and Presence set the tracks against each other. Presence alone performs the tracks and
 * measures their spectra; the rest reads the written notes. Places and lengths are in bars until
 * song.Time turns them into seconds.
 */
namespace Parlune.Content.Audio.Listening;

/// <summary>Reads a score as a strict composer would.</summary>
public static class Critic
{
    public static string Review(Song song) => string.Join('\n', song.Tracks.Where(t => t.Name != "Kit")
        .Select(track => $"  {track.Name,-9} {Range(song, track)}{(IsTune(track) ? Shape(song, track) : "")}")
        .Append($"  {Rubs(song)}")
        .Append($"  heard over the others: {Presence(song)}"));

    static string Range(Song song, Track track)
    {
        // The remainder drops the octave and is 0 for negative multiples of 12 too. The track
        // needs at least one note, or Min below throws.
        int inKey = track.Notes.Count(n => "1234567".Any(step => (song.Key[$"{step}"] - n.Pitch) % 12 == 0));
        return $"{track.Notes.Count,4} notes  {Name(track.Notes.Min(n => n.Pitch)),3} to {Name(track.Notes.Max(n => n.Pitch)),-3} in key {100 * inKey / track.Notes.Count,3}%";
    }

    /// <summary>One note at a time, and not the bass or an arpeggio.</summary>
    static bool IsTune(Track track)
    {
        var notes = track.Notes.OrderBy(n => n.Start).ToList();
        return track.Name != "Bass" && notes.Count > 20 && notes.Zip(notes.Skip(1)).All(p => p.First.Start + p.First.Length <= p.Second.Start + .001);
    }

    static string Shape(Song song, Track track)
    {
        var notes = track.Notes.OrderBy(n => n.Start).ToList();
        // Only notes that start less than a bar apart make a move, so a jump across a long gap is
        // no leap.
        var moves = notes.Zip(notes.Skip(1)).Where(p => p.Second.Start - p.First.Start < 1).Select(p => Math.Abs(p.Second.Pitch - p.First.Pitch)).ToList();
        if (moves.Count == 0)
            return "  single notes";
        // The start and the middle of a bar are strong: 3.5 * 2 leaves 0, but 3.25 * 2 leaves .5.
        var strong = notes.Where(n => n.Start * 2 % 1 < .01).ToList();
        // A note belongs to the last chord begun by then, which relies on Chords being in order of
        // time.
        int fit = strong.Count(n => song.Chords.Last(c => c.Start <= n.Start + 1e-6) is var chord && chord.Tones.Any(t => (chord.Root + t - n.Pitch) % 12 == 0));
        var bars = notes.GroupBy(n => (int)(n.Start + .001)).Select(bar => string.Join(' ', bar.Select(n => $"{n.Start % 1:f2}"))).ToList();
        return $"  steps {Share(m => m <= 2)} thirds {Share(m => m is 3 or 4)} leaps {Share(m => m > 4)} widest {moves.Max()}" +
            $"  strong beats on the chord {100 * fit / Math.Max(1, strong.Count)}%  {bars.Distinct().Count()} rhythms in {bars.Count} bars";

        string Share(Func<int, bool> which) => $"{100 * moves.Count(which) / moves.Count}%";
    }

    /// <summary>Notes a half tone or a minor ninth apart that sound together.</summary>
    static string Rubs(Song song)
    {
        var notes = song.Tracks.Where(t => t.Name != "Kit").SelectMany(t => t.Notes.Select(n => (t.Name, Note: n))).Where(n => n.Note.Pitch > 32).ToList();
        var rubs = new List<(double Seconds, string Where)>();
        for (int i = 0; i < notes.Count; i++)
        {
            for (int k = i + 1; k < notes.Count; k++)
            {
                var (a, b) = (notes[i].Note, notes[k].Note);
                // Two notes share the time from the later start to the earlier end: 2 to 2.5 and
                // 2.25 to 3 share a quarter bar. Without overlap the difference is not positive.
                double from = Math.Max(a.Start, b.Start), to = Math.Min(a.Start + a.Length, b.Start + b.Length);
                if (Math.Abs(a.Pitch - b.Pitch) is 1 or 13 && to - from > 1e-6)
                    rubs.Add((song.Time(to) - song.Time(from), $"bar {from + 1:f2} {notes[i].Name} {Name(a.Pitch)} / {notes[k].Name} {Name(b.Pitch)}"));
            }
        }
        var worst = rubs.Where(r => r.Seconds > .4).OrderByDescending(r => r.Seconds).Take(8).Select(r => $"; {r.Where} {r.Seconds:f1} s");
        return $"half tones rub for {rubs.Sum(r => r.Seconds):f1} of {song.Time(song.End):f0} s{string.Concat(worst)}";
    }

    /// <summary>Compares the ground note of each track with what all others play around the same frequency, in decibels.</summary>
    static string Presence(Song song)
    {
        var strips = song.Tracks.ConvertAll(track =>
        {
            var strip = track.Perform(new Sound(song.Time(song.End)));
            double gain = strip.GainTo(track.Level);
            return strip.Shape(_ => gain);
        });
        return string.Join(", ", song.Tracks.Select((track, k) =>
        {
            var notes = track.Notes.Where(n => song.Time(n.Start + n.Length) - song.Time(n.Start) > .2).ToList();
            // A null keeps the count k in step with strips; OfType drops it afterwards.
            if (track.Name == "Kit" || notes.Count < 10)
                return null;
            // Takes at most 25 notes spread over the track, as each costs a spectrum of every
            // strip: 60 notes give a stride of 3, so 20 are measured. The median is reported.
            var over = notes.Where((_, i) => i % (notes.Count / 25 + 1) == 0).Select(n => Over(n, k)).Order().ToList();
            return $"{track.Name} {Math.Round(over[over.Count / 2]):+0;-0;0}";
        }).OfType<string>());

        double Over(Note note, int own)
        {
            int place = Sound.Samples(Math.Min(song.Time(note.Start) + .15, (song.Time(note.Start) + song.Time(note.Start + note.Length)) / 2));
            double hz = new Tone(note.Pitch).Hz;
            // The band is 4% and 8 Hz wide to each side, 88 to 112 Hz around 100 Hz. The tiny
            // addend keeps silence out of the logarithm and the division.
            var powers = strips.ConvertAll(s => Spectrum.Between(Spectrum.At(s.Left, place), hz * .96 - 8, hz * 1.04 + 8) + 1e-12);
            return 10 * Math.Log10(powers[own] / (powers.Sum() - powers[own]));
        }
    }

    /// <summary>
    /// Two characters for each half tone, then the octave: 70 leaves 10, "Bb", and 70 / 12 - 1
    /// makes it Bb4.
    /// </summary>
    static string Name(int pitch) => "C C#D EbE F F#G AbA BbB ".Substring(pitch % 12 * 2, 2).Trim() + (pitch / 12 - 1);
}

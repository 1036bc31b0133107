namespace Parlune.Content.Audio;

/// <summary>A piece of music. Parts follow each other; what the tracks write goes into the part that was begun last.</summary>
public sealed class Song(string key, double tempo, int beats = 4, double swing = .5)
{
    public Key Key { get; } = new(key);
    public List<Chord> Chords { get; } = [];
    public List<Track> Tracks { get; } = [];
    public int Start { get; private set; }
    public int End { get; private set; }

    /// <summary>Begins the next part; it is as long as its chords.</summary>
    public void Part(string chords)
    {
        var (marks, bars) = Notation.Read(chords, @"\S+");
        (Start, End) = (End, End + bars);
        Chords.AddRange(marks.Select(mark => new Chord(mark.Sign, Start + mark.Start, Start + mark.Start + mark.Length)));
    }

    /// <summary>Bars into seconds. Swing delays every second eighth.</summary>
    public double Time(double bar)
    {
        double beat = Math.Floor(bar * beats + 1e-9);
        double rest = bar * beats - beat;
        return (beat + (rest < .5 ? rest * 2 * swing : swing + (rest - .5) * 2 * (1 - swing))) * 60 / tempo;
    }

    /// <summary>The first beat of a bar is strong, then come the other beats, then what lies between.</summary>
    public double Accent(double bar) => bar % 1 < .01 ? 1 : bar * beats % 1 < .01 ? .93 : bar * beats * 2 % 1 < .01 ? .86 : .78;

    public Sound Render()
    {
        const double loudness = -20;
        Sound mix = new(Time(End)), strip = new(mix.Length), chorus = new(mix.Length), echo = new(mix.Length), room = new(mix.Length);
        foreach (var track in Tracks)
        {
            double gain = track.Perform(strip).GainTo(track.Level);
            foreach (var (bus, share) in new[] { (mix, 1), (chorus, track.Chorus), (echo, track.Echo), (room, track.Room) })
                if (share > 0)
                    bus.Mix(strip, gain: gain * share);
        }
        mix.Mix(chorus.Chorus()).Mix(echo = echo.Echo(45 / tempo));
        mix.Mix(room.Mix(echo, gain: .3).Through(Filter.High(160)).Reverb()).Through(Filter.Shelf(2000, 4));
        double master = mix.GainTo(loudness);
        return mix.Shape(_ => master).Limit();
    }
}

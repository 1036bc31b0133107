/*
 * Checks encoded sounds by decoding them again, so that the numbers include what the encoding did
 * to them. Listen gives each decoded sound to Report and counts those that are not Good. Music is
 * also reviewed by Critic and drawn in several pictures of its own, while effects are gathered and
 * drawn on one sheet after the loop.
 */
using NVorbis;

namespace Parlune.Content.Audio.Listening;

/// <summary>Measures finished sounds as the game will hear them, and draws them.</summary>
static class Listener
{
    /// <summary>The number of sounds that need work.</summary>
    public static int Listen(IEnumerable<Recipe> recipes, Func<Recipe, byte[]> vorbis, string pictures, TextWriter output)
    {
        Directory.CreateDirectory(pictures);
        output.WriteLine(Report.Head);
        var effects = new List<(string, Sound)>();
        int faults = 0;
        foreach (var recipe in recipes)
        {
            var sound = Read(vorbis(recipe));
            var report = new Report(recipe.Name, sound, music: recipe.Score != null);
            output.WriteLine(report);
            faults += report.Good ? 0 : 1;
            // Invoking the score builds the Song for its notes and times; the samples still come
            // from the decoded file.
            if (recipe.Score?.Invoke() is not { } song)
            {
                effects.Add((recipe.Name.Replace("Slot_", ""), sound));
                continue;
            }
            output.WriteLine(Critic.Review(song));
            Draw("", sound, song.Time(1), 0, 0);
            Draw("-close", sound, song.Time(1), 0, song.Time(4));
            // The seam now lies in the middle.
            Draw("-seam", new Sound(sound.Length).Mix(sound, sound.Seconds / 2), 0, sound.Seconds / 2 - .02, sound.Seconds / 2 + .02);
            Picture.Score(Path.Combine(pictures, $"{recipe.Name}-score.png"), song);

            void Draw(string part, Sound drawn, double bar, double from, double to) =>
                Picture.Draw(Path.Combine(pictures, $"{recipe.Name}{part}.png"), drawn, bar, from, to);
        }
        // Max would throw on an empty list. The longest effect sets the time scale for the whole
        // sheet.
        if (effects.Count > 0)
            Picture.Sheet(Path.Combine(pictures, "effects.png"), effects, effects.Max(effect => effect.Item2.Seconds), columns: 5);
        return faults;
    }

    public static Sound Read(byte[] vorbis)
    {
        using var file = new VorbisReader(new MemoryStream(vorbis));
        var samples = new float[file.TotalSamples * 2];
        // A call may bring fewer samples than asked for, so reading goes on from got until nothing
        // more comes. The buffer holds left and right in turn, which asks for a file with two
        // channels.
        for (int got = 0, more; (more = file.ReadSamples(samples, got, Math.Min(8192, samples.Length - got))) > 0;)
            got += more;
        var sound = new Sound((int)file.TotalSamples);
        for (int i = 0; i < sound.Length; i++)
            (sound.Left[i], sound.Right[i]) = (samples[2 * i], samples[2 * i + 1]);
        return sound;
    }
}

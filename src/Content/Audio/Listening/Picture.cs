/*
 * Paints sounds and scores into bitmaps and writes them as PNG files. Draw and Sheet walk over the
 * pixels from left to right, take a spectrum from Spectrum.At for each and let Column colour it.
 * Score needs no samples: it lays out the notes and chords of a Song on a grid. Type prints the
 * lettering, and Save ends all three.
 */
using SkiaSharp;

namespace Parlune.Content.Audio.Listening;

/// <summary>Sounds as pictures. Time runs to the right, frequencies rise in equal octaves.</summary>
public static class Picture
{
    const int Wide = 1500, Wave = 110, Deep = 430, Margin = 60;

    /// <summary>The wave above, its spectrum below. With the length of a bar the time is counted in bars.</summary>
    public static void Draw(string file, Sound sound, double bar = 0, double from = 0, double to = 0)
    {
        if (to <= 0)
            to = sound.Seconds;
        using var bitmap = new SKBitmap(Wide + Margin, Wave + Deep + 20);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(16, 12, 30));
        using var ink = new SKPaint { Color = new SKColor(120, 200, 255) };
        using var faint = new SKPaint { Color = new SKColor(255, 255, 255, 50) };

        for (int x = 0; x < Wide; x++)
        {
            // Each pixel covers the samples from start to end, at least one, since Max and Min
            // throw on an empty part. The span from..to must therefore lie within the sound.
            int start = Sound.Samples(from + (to - from) * x / Wide);
            int end = Math.Min(sound.Length, Math.Max(start + 1, Sound.Samples(from + (to - from) * (x + 1) / Wide)));
            foreach (var (side, middle) in new[] { (sound.Left, Wave * .25f), (sound.Right, Wave * .75f) })
            {
                float[] part = side[start..end];
                // A full swing of 1 reaches a quarter of Wave up or down, so the two sides just
                // meet. The extra pixel keeps silence visible as a line.
                canvas.DrawLine(Margin + x, middle - Math.Max(0, part.Max()) * Wave / 4, Margin + x, middle - Math.Min(0, part.Min()) * Wave / 4 + 1, ink);
            }
            Column(bitmap, Margin + x, Wave, Deep, Spectrum.At(sound.Left, (start + end) / 2));
        }
        foreach (int hz in new[] { 50, 100, 200, 500, 1000, 2000, 5000, 10000 })
        {
            // The inverse of the scale in Column, from 30 Hz at the bottom to 30 * 600 = 18000 Hz
            // at the top; change both together. 1000 Hz lies about 194 pixels below the top of the
            // spectrum.
            float y = Wave + (float)(Deep * (1 - Math.Log(hz / 30.0) / Math.Log(600)));
            canvas.DrawLine(Margin, y, Wide + Margin, y, faint);
            Type.Print(canvas, hz < 1000 ? $"{hz}" : $"{hz / 1000}k", 8, y - 5, SKColors.White);
        }
        // Without a bar the step is the power of ten at or below the span: 0.04 s gets a line
        // every 0.01 s.
        double step = bar > 0 ? bar : Math.Pow(10, Math.Floor(Math.Log10(to - from)));
        // Begins at the first multiple of the step that is not before from, so that the lines keep
        // to whole bars or round times.
        for (double time = Math.Ceiling(from / step) * step; time < to; time += step)
        {
            float x = Margin + (float)((time - from) / (to - from) * Wide);
            canvas.DrawLine(x, 0, x, Wave + Deep, faint);
            Type.Print(canvas, bar > 0 ? $"{time / bar + 1:0}" : $"{time:0.##}", x + 2, Wave + Deep + 5, SKColors.White);
        }
        Save(bitmap, file);
    }

    /// <summary>Many short sounds on one page, each with its name. All share one time scale.</summary>
    public static void Sheet(string file, IReadOnlyList<(string Name, Sound Sound)> sounds, double seconds, int columns)
    {
        const int wide = 300, tall = 150;
        // Rounds the rows up: 11 sounds in 5 columns need 15 / 5 = 3.
        using var bitmap = new SKBitmap(columns * wide, (sounds.Count + columns - 1) / columns * tall);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        for (int n = 0; n < sounds.Count; n++)
        {
            int left = n % columns * wide, top = n / columns * tall;
            // Six pixels stay black as a gap, but time is still spread over the full width. Past
            // the end of a shorter sound the spectrum is zero and comes out black.
            for (int x = 0; x < wide - 6; x++)
                Column(bitmap, left + x, top + 14, tall - 20, Spectrum.At(sounds[n].Sound.Left, Sound.Samples(seconds * x / wide), 1024));
            Type.Print(canvas, sounds[n].Name.ToUpper(), left + 2, top + 2, SKColors.White);
        }
        Save(bitmap, file);
    }

    static void Column(SKBitmap bitmap, int x, int top, int tall, double[] power)
    {
        for (int y = 0; y < tall; y++)
        {
            // The row's frequency as a fractional index into power. Twice the length is the size
            // of the transform, so spectra of any size fit. The entry after i is read too, so
            // 18000 Hz must stay more than one entry below half the sample rate.
            double place = 30 * Math.Pow(600, 1 - (double)y / tall) * power.Length * 2 / Sound.Rate;
            int i = (int)place;
            // Blends the two neighbouring entries, then maps -97 dB to 0 and -19 dB to 1; -58 dB
            // gives .5.
            double heat = Math.Clamp((10 * Math.Log10(power[i] + (place - i) * (power[i + 1] - power[i]) + 1e-14) + 97) / 78, 0, 1);
            // Blue climbs to .65, sinks to .3 at heat .8 and rises again, while red is full from
            // about .56. So the colours run from black through purple and orange to a pale yellow.
            double blue = heat < .5 ? heat * 1.3 : 1.1 - heat + Math.Max(0, heat - .8) * 3;
            bitmap.SetPixel(x, top + y, new((byte)(255 * Math.Min(1, heat * 1.8)), (byte)(255 * Math.Pow(heat, 2.2)), (byte)(255 * Math.Clamp(blue, 0, 1))));
        }
    }

    /// <summary>The score: one colour a track, chords on top, sixteen bars a line.</summary>
    public static void Score(string file, Song song)
    {
        const int row = 12, bar = 110, margin = 40, head = 20, bars = 16;
        // Tracks that never rise above 32 would stretch the grid far down. Each track needs a
        // note, or Max throws.
        var tracks = song.Tracks.FindAll(t => t.Notes.Max(n => n.Pitch) > 32);
        int low = tracks.Min(t => t.Notes.Min(n => n.Pitch)) - 1, high = tracks.Max(t => t.Notes.Max(n => n.Pitch)) + 1;
        int tall = (high - low + 1) * row + 30;
        float Left(double place) => margin + (float)(place % bars * bar);
        // Whole bars divided by 16 give the line, and higher pitches lie further up. Bar 17.5
        // falls in the second line, 1.5 bars from its left margin.
        int Top(double place, int pitch) => (int)(place + 1e-6) / bars * tall + head + (high - pitch) * row;

        using var bitmap = new SKBitmap(margin + bars * bar, (song.End + bars - 1) / bars * tall);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(new SKColor(250, 248, 240));
        for (int place = 0; place < song.End; place++)
        {
            for (int pitch = low; pitch <= high; pitch++)
            {
                paint.Color = pitch % 12 is 1 or 3 or 6 or 8 or 10 ? new SKColor(232, 230, 225) : SKColors.White;
                canvas.DrawRect(Left(place), Top(place, pitch), bar - 1, row - 1, paint);
                if (pitch % 12 == 0 && place % bars == 0)
                    Type.Print(canvas, $"C{pitch / 12 - 1}", 12, Top(place, pitch), SKColors.Gray);
            }
        }
        foreach (var chord in song.Chords)
            Type.Print(canvas, chord.Name, Left(chord.Start) + 4, Top(chord.Start, high) - 16, SKColors.Black);
        // Goes backwards so that the first track is painted last and lies on top.
        for (int t = tracks.Count - 1; t >= 0; t--)
        {
            foreach (var note in tracks[t].Notes)
            {
                // The hue moves on by 67 degrees a track, and force becomes opacity: .5 gives 110
                // + 70 = 180.
                paint.Color = SKColor.FromHsl(t * 67 % 360, 85, 42, (byte)(110 + 140 * note.Force));
                canvas.DrawRoundRect(Left(note.Start) + 1, Top(note.Start, note.Pitch), (float)note.Length * bar - 2, row - 1, 3, 3, paint);
            }
        }
        Save(bitmap, file);
    }

    /// <summary>
    /// Replaces a file of the same name; its directory must exist already.
    /// </summary>
    static void Save(SKBitmap bitmap, string file)
    {
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 90);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}

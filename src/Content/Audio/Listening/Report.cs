/*
 * Measures one sound and judges the numbers against fixed limits. The constructor does all the
 * work: it calls the static measuring methods, formats the line and collects the faults, which
 * Good and ToString then only read. Effects are checked for peak, offset and clicks; music must
 * also meet limits for loudness, width, length and the balance of its octaves. An effect that does
 * not fade out is taken for a loop and has its seam measured as music has.
 */
namespace Parlune.Content.Audio.Listening;

/// <summary>The numbers of one sound, and what is wrong with them.</summary>
public sealed class Report
{
    /// <summary>
    /// Shares its index with wanted and its order with the columns of Head, so all three change
    /// together.
    /// </summary>
    static readonly int[] octaves = [63, 125, 250, 500, 1000, 2000, 4000, 8000];

    // What a piece may have in each octave, in decibels of the whole: warm below, clear above, nothing sharp between 2 and 5 kHz.
    static readonly (int Low, int High)[] wanted = [(-20, -6), (-13, -4), (-12, -4), (-10, -2), (-12, -4), (-21, -8), (-27, -12), (-31, -13)];

    /// <summary>
    /// The columns match the field widths of line in the constructor.
    /// </summary>
    public const string Head = "name                                length   LUFS   peak    DC  width    63   125   250   500    1k    2k    4k    8k   seam";

    readonly string line;
    readonly List<string> faults = [];

    public Report(string name, Sound sound, bool music)
    {
        double[] power = Spectrum.Mean(sound);
        // Each band reaches half an octave to both sides, 707 to 1414 Hz around 1000, so
        // neighbours meet without a gap. The addend stops an empty band at -120 dB.
        double[] balance = octaves.Select(hz => 10 * Math.Log10(Spectrum.Between(power, hz / 1.414, hz * 1.414) / power.Sum() + 1e-12)).ToArray();
        double loud = Lufs(sound), peak = Peak(sound), start = Decibels(Math.Abs(sound.Left[0])), end = Decibels(sound.Left.TakeLast(50).Max(Math.Abs));
        // Adds the sizes of both offsets, so that opposite ones do not cancel.
        double dc = Decibels(Math.Abs(sound.Left.Average()) + Math.Abs(sound.Right.Average()));
        double Power(int sign) => sound.Left.Zip(sound.Right, (l, r) => (double)(l + sign * r) * (l + sign * r)).Sum();
        // The difference of the sides against their sum. Two equal sides give minus infinity,
        // which counts as too narrow in music.
        double width = 10 * Math.Log10(Power(-1) / Power(1));
        // An effect still above -50 dB in its last 50 samples must be a loop; it gets the seam
        // check instead of the one for its start.
        bool loop = music || end > -50;
        double seam = loop ? Seam(sound) : 0;

        line = $"{name,-35} {sound.Seconds,5:f1}s {loud,6:f1} {peak,6:f1} {dc,5:f0} {width,6:f1} {string.Join(' ', balance.Select(b => $"{b,5:f0}"))}  {(loop ? $"{seam,4:f1}%" : "   -")}";
        if (peak > -1)
            faults.Add("peak above -1");
        if (dc > -45)
            faults.Add("constant offset");
        if (seam > 99.9)
            faults.Add("click where the loop closes");
        if (!loop && start > -35)
            faults.Add("starts with a click");
        if (Clicks(sound) is > 0 and var clicks)
            faults.Add($"{clicks} clicks");
        if (!music)
            return;
        // Song.Render levels its mix to the same -20.
        if (Math.Abs(loud + 20) > 1.2)
            faults.Add("loudness not -20");
        if (width is < -14 or > -2)
            faults.Add("too narrow or too wide");
        if (sound.Seconds is < 45 or > 90)
            faults.Add("not 45 to 90 s");
        faults.AddRange(balance.Index().Where(b => b.Item < wanted[b.Index].Low || b.Item > wanted[b.Index].High).Select(b => $"{octaves[b.Index]} Hz {(b.Item > wanted[b.Index].High ? "too strong" : "too weak")}"));
    }

    public bool Good => faults.Count == 0;
    public override string ToString() => line + (Good ? "" : "  ! " + string.Join(", ", faults));

    /// <summary>Integrated loudness as broadcasters count it: windows of 0.4 s, quiet ones left out.</summary>
    static double Lufs(Sound sound)
    {
        const int hop = Sound.Rate / 10;
        var hops = new double[sound.Length / hop + 1];
        foreach (float[] side in new[] { sound.Left, sound.Right })
        {
            // New filters for each side, so that the end of one does not ring into the start of
            // the other.
            Filter deep = Filter.High(38, .5), bright = Filter.Shelf(1680, 4);
            for (int i = 0; i < side.Length; i++)
                hops[i / hop] += Math.Pow(bright.Run(deep.Run(side[i])), 2) / hop;
        }
        // Windows start every 0.1 s and overlap. The last hop, only partly filled, is left out: 10
        // s give 101 hops and 97 windows. Those at or below 1e-7, -70 dB, are dropped before the
        // mean is taken.
        var windows = Enumerable.Range(0, Math.Max(1, hops.Length - 4)).Select(i => hops.Skip(i).Take(4).Sum() / 4).Where(p => p > 1e-7).ToList();
        // A second gate keeps only windows within 10 dB of the mean of those left, so quiet
        // passages do not pull the result down.
        return -.7 + 10 * Math.Log10(windows.Where(p => p > windows.Average() / 10).Average());
    }

    /// <summary>The highest peak, also between the samples.</summary>
    static double Peak(Sound sound)
    {
        double peak = 0.0;
        foreach (float[] side in new[] { sound.Left, sound.Right })
        {
            // The sum below reads 7 samples back and 8 ahead, so both ends of the sound are passed
            // over.
            for (int i = 8; i < side.Length - 8; i++)
            {
                // Only samples above .7 of the peak so far are worth the sum. Part 0 gives the
                // sample itself, the others the points a quarter, half and three quarters of the
                // way to the next.
                for (int part = 0; part < 4 && Math.Abs(side[i]) > peak * .7; part++)
                    peak = Math.Max(peak, Math.Abs(Enumerable.Range(-7, 16).Sum(k => side[i + k] * Sinc(k - part / 4.0))));
            }
        }
        return Decibels(peak);

        static double Sinc(double x) => x == 0 ? 1 : Math.Sin(Math.PI * x) / (Math.PI * x) * (.5 + .5 * Math.Cos(Math.PI * x / 8.5));
    }

    /// <summary>How many of all bends in the wave are smaller than the one where the loop closes, in percent.</summary>
    static double Seam(Sound sound)
    {
        // Indices wrap round, so the bends at 0 and 1 are the two that reach across the seam.
        double Bend(int i) => Math.Abs(sound.Left[i] - 2 * sound.Left[(i + sound.Length - 1) % sound.Length] + sound.Left[(i + sound.Length - 2) % sound.Length]);
        double here = Math.Max(Bend(0), Bend(1));
        return 100.0 * Enumerable.Range(0, sound.Length).Count(i => Bend(i) < here) / sound.Length;
    }

    /// <summary>A click is a bend that is far sharper than all before and after it. A drum is sharp for longer.</summary>
    static int Clicks(Sound sound)
    {
        const int near = 60;
        var bend = new float[sound.Length];
        for (int i = 2; i < bend.Length; i++)
            bend[i] = Math.Abs(sound.Left[i] - 2 * sound.Left[i - 1] + sound.Left[i - 2]);
        int clicks = 0;
        for (int i = near; i < bend.Length - near; i++)
        {
            // The three samples next to i on either side are skipped, because one jump bends its
            // neighbours too. The cheap test against .004 comes first and spares most of the
            // copying in Largest.
            if (bend[i] > .004 && bend[i] > 6 * Largest(i - near, near - 3) && bend[i] > 6 * Largest(i + 4, near - 4))
                clicks++;
        }
        return clicks;

        float Largest(int from, int count) => bend.AsSpan(from, count).ToArray().Max();
    }

    /// <summary>
    /// For amplitudes, hence 20; 0.1 gives -20, and silence stops at -120.
    /// </summary>
    static double Decibels(double x) => 20 * Math.Log10(x + 1e-6);
}

namespace Parlune.Content.Audio;

/// <summary>A melody speaks in steps of its key: 1 is the tonic, 5' a high fifth, b7 a lowered seventh.</summary>
public sealed class Key(string name)
{
    static readonly Dictionary<string, int[]> scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11], ["lydian"] = [0, 2, 4, 6, 7, 9, 11], ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10], ["dorian"] = [0, 2, 3, 5, 7, 9, 10], ["harmonic"] = [0, 2, 3, 5, 7, 8, 11],
    };

    readonly int tonic = 60 + Notation.Pitch(name.Split(' ')[0]);
    readonly int[] steps = scales[name.Split(' ')[1]];

    public int this[string sign] => tonic + steps[(sign.First(char.IsDigit) - '1') % 7]
        + 12 * (sign.Count(c => c == '\'') - sign.Count(c => c == ',')) + sign.Count(c => c == '#') - sign.Count(c => c == 'b');
}

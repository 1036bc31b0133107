using System.Runtime.InteropServices;
using NVorbis;

namespace Parlune.Engine;

/// <summary>A clip's sound as numbers, decoded as far as it was asked for. Belongs to the speaker's worker.</summary>
sealed class Samples(SoundClip clip)
{
    const int Block = 4096;

    readonly VorbisReader reader = new(new MemoryStream(clip.Data.ToArray()));
    readonly float[] block = new float[Block];
    readonly List<short> data = [];

    public int Channels => reader.Channels;
    public int Rate => reader.SampleRate;

    /// <summary>The next samples from a place on, at most so many; none at the end.</summary>
    public ReadOnlySpan<short> Take(int from, int most)
    {
        while (data.Count < from + most && Decode())
        {
        }
        int count = Math.Clamp(data.Count - from, 0, most);
        return CollectionsMarshal.AsSpan(data).Slice(from, count);
    }

    bool Decode()
    {
        int count = reader.ReadSamples(block, 0, Block - Block % Channels);
        for (int i = 0; i < count; i++)
            data.Add((short)(Math.Clamp(block[i], -1, 1) * short.MaxValue));
        return count > 0;
    }
}

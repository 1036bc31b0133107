using System.Runtime.InteropServices;

namespace Parlune.Engine;

/// <summary>A sound as bytes: its length in seconds, then the Vorbis data.</summary>
public static class SoundFile
{
    public static byte[] Write(float length, byte[] vorbis) => [.. BitConverter.GetBytes(length), .. vorbis];

    internal static SoundClip Read(string name, byte[] bytes) => new(name, MemoryMarshal.Read<float>(bytes), bytes[sizeof(float)..]);
}

namespace Parlune.Engine;

/// <summary>A sound as Vorbis data; a speaker decodes it when it first plays.</summary>
public sealed class SoundClip(string name, float length, byte[] data)
{
    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    public ReadOnlyMemory<byte> Data { get; } = data;

    /// <summary>Unloaded: whoever plays it falls silent.</summary>
    public bool Gone { get; private set; }

    internal void Unload() => Gone = true;

    public override string ToString() => Name;
}

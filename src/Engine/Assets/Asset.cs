namespace Parlune.Engine;

/// <summary>
/// A loaded thing under its own name: a <see cref="Node"/> as template, an <see cref="Atlas"/>, a
/// <see cref="SoundClip"/> or <see cref="DataAsset"/>.
/// </summary>
public sealed record Asset(string Name, object Content);

/// <summary>Text or bytes.</summary>
public sealed record DataAsset(string Name, ReadOnlyMemory<byte> Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes.Span);
}

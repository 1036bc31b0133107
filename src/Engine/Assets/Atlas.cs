namespace Parlune.Engine;

/// <summary>Sprites that share one image.</summary>
public sealed class Atlas(string name, IReadOnlyDictionary<string, Sprite> sprites)
{
    public string Name { get; } = name;
    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;
    public Sprite? this[string sprite] => Sprites.GetValueOrDefault(sprite);
}

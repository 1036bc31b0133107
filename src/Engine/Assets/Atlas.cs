namespace Parlune.Engine;

/// <summary>Sprites that share a few images.</summary>
public sealed class Atlas(string name, IReadOnlyDictionary<string, Sprite> sprites)
{
    public string Name { get; } = name;
    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;
    public Sprite? this[string sprite] => Sprites.GetValueOrDefault(sprite);

    /// <summary>Frees the images. What still shows one of the sprites shows nothing from then on.</summary>
    internal void Unload()
    {
        foreach (var sprite in Sprites.Values)
            sprite.Unload();
    }
}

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
        var images = Sprites.Values.Select(sprite => sprite.Image).Distinct().ToArray();
        foreach (var sprite in Sprites.Values)
            sprite.Unload();
        foreach (var image in images)
            image?.Dispose();
    }
}

using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>An atlas as bytes: the table of its sprites and the images they lie in.</summary>
public static class AtlasFile
{
    /// <summary>Each sprite comes with the number of its image; its own <see cref="Sprite.Source"/> says where in it.</summary>
    public static byte[] Write(IReadOnlyList<(Sprite Sprite, int Page)> sprites, IReadOnlyList<byte[]> pages)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(pages.Count);
        foreach (var page in pages)
        {
            writer.Write(page.Length);
            writer.Write(page);
        }
        writer.Write(sprites.Count);
        foreach (var (sprite, page) in sprites)
        {
            writer.Write(sprite.Name);
            writer.Write(page);
            Span<float> numbers =
            [
                sprite.Source.Left, sprite.Source.Top, sprite.Source.Right, sprite.Source.Bottom, sprite.Size.X, sprite.Size.Y,
                sprite.Pivot.X, sprite.Pivot.Y, sprite.Border.Left, sprite.Border.Top, sprite.Border.Right, sprite.Border.Bottom,
            ];
            foreach (float number in numbers)
                writer.Write(number);
        }
        return file.ToArray();
    }

    internal static Atlas Read(string atlas, byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var pages = new byte[reader.ReadInt32()][];
        for (int i = 0; i < pages.Length; i++)
            pages[i] = reader.ReadBytes(reader.ReadInt32());
        var images = new SKImage[pages.Length];
        Parallel.For(0, pages.Length, i => images[i] = Decode(pages[i]));
        var sprites = new Dictionary<string, Sprite>();
        for (int count = reader.ReadInt32(); count > 0; count--)
        {
            string name = reader.ReadString();
            sprites.Add(name, new Sprite(atlas, name)
            {
                Image = images[reader.ReadInt32()],
                Source = new SKRect(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
                Size = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
                Pivot = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
                Border = new Border(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
            });
        }
        return new Atlas(atlas, sprites);
    }

    // Skia would decode an image only when it is drawn first, on the game's thread. Surfaces in memory copy ten times
    // as fast from an image with their own order of colours.
    static SKImage Decode(byte[] page)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(page)) ?? throw new InvalidDataException("an image is damaged");
        using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("an image is damaged");
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }
}

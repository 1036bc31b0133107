/*
 * Packs an atlas into one block of bytes and unpacks it again. The images come first, each after
 * its length, then the sprites, each with the number of its image. Nothing in the data names the
 * fields or marks a version, so Write and Read must change together.
 */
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
            // Twelve floats, 48 bytes per sprite, in exactly the order in which Read takes them.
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

    internal static Atlas Read(string atlas, byte[] bytes, bool decodeAhead)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var pages = new AtlasPage[reader.ReadInt32()];
        for (int i = 0; i < pages.Length; i++)
        {
            int length = reader.ReadInt32();
            // The page is a view into the given array, not a copy, so the array must not be
            // changed afterwards. The reader hasn't moved by this, hence the step over the image
            // on the next line.
            pages[i] = new AtlasPage(bytes.AsMemory((int)reader.BaseStream.Position, length));
            reader.BaseStream.Position += length;
        }
        if (decodeAhead)
            Parallel.ForEach(pages, page => page.Decode());
        var sprites = new Dictionary<string, Sprite>();
        for (int count = reader.ReadInt32(); count > 0; count--)
        {
            string name = reader.ReadString();
            // The initializers run from top to bottom and their arguments from left to right, so
            // their order is the file's order. Swapping two of them would misread the sprites
            // without any error. A repeated name throws in Add.
            sprites.Add(name, new Sprite(atlas, name)
            {
                Page = pages[reader.ReadInt32()],
                Source = new SKRect(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
                Size = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
                Pivot = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
                Border = new Border(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
            });
        }
        return new Atlas(atlas, sprites);
    }
}

/*
 * Renders the sprites of an atlas list and packs them into PNG pages, which go into one atlas file
 * with each sprite's page and area. Paint sorts the entries, lets Pack fix all places and page
 * sizes, then draws and encodes in parallel. KeyOf hashes what the pictures depend on, so that a
 * caller can tell whether an atlas has to be painted again.
 */
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Content.Build;

/// <summary>Draws the sprites of a list side by side into as few images as it takes.</summary>
static class AtlasPainter
{
    const int PageSize = 2048;
    const int Padding = 2;

    // Change this together with the code below, so that all atlases are rebuilt.
    const string Version = "1";

    static readonly SKPngEncoderOptions png = new(SKPngEncoderFilterFlags.Up, 5);

    /// <summary>
    /// The drawing goes in expanded. Pivot and border need no place here, as they are measured from
    /// the drawing and the size.
    /// </summary>
    public static string KeyOf(AtlasList list) => Sources.Hash(list.Entries
        .Select(entry => $"{entry.Sprite.Name} {entry.Width} {entry.Height} {entry.Sprite.Size} {Drawing.Expand(entry.Drawing)}")
        .Prepend(Version));

    public static byte[] Paint(AtlasList list)
    {
        AtlasList.Entry[] entries = [.. list.Entries.OrderByDescending(entry => entry.Height).ThenByDescending(entry => entry.Width)];
        var places = new (int Page, SKRectI Area)[entries.Length];
        var pages = Pack(entries, places);
        var images = pages.Select(size => new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul))).ToArray();
        // Threads may share a page because Pack gives each sprite its own area, so no two of them
        // write the same bytes.
        Parallel.For(0, entries.Length, i =>
        {
            using var picture = entries[i].Render();
            Copy(picture, images[places[i].Page], places[i].Area.Location);
        });
        var files = new byte[images.Length][];
        Parallel.For(0, images.Length, i =>
        {
            using var image = images[i];
            files[i] = image.PeekPixels().Encode(png)!.ToArray();
        });
        // Entries and places share their index, so the sorted array must not change between Pack
        // and here.
        return AtlasFile.Write([.. entries.Select((entry, i) => (Placed(entry.Sprite, places[i].Area), places[i].Page))], files);
    }

    static Sprite Placed(Sprite sprite, SKRectI area) => new(sprite.Atlas, sprite.Name)
    {
        Size = sprite.Size, Pivot = sprite.Pivot, Border = sprite.Border, Source = area,
    };

    /// <summary>Packs the sprites into rows, tallest first, page after page. Returns the pages' sizes.</summary>
    static List<SKSizeI> Pack(AtlasList.Entry[] entries, (int, SKRectI)[] places)
    {
        var pages = new List<SKSizeI>();
        int x = 0, y = 0, row = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            int width = entries[i].Width, height = entries[i].Height;
            // With x at 1002 after a sprite 1000 wide, one of 1100 would reach 2102, so it opens a
            // row below the tallest of this one. At x = 0 there is no wrap: a sprite wider than
            // the page size makes its page wider.
            if (x > 0 && x + width > PageSize)
                (x, y, row) = (0, y + row + Padding, 0);
            if (pages.Count == 0 || (y + height > PageSize && x + y > 0))
            {
                pages.Add(default);
                (x, y, row) = (0, 0, 0);
            }
            places[i] = (pages.Count - 1, SKRectI.Create(x, y, width, height));
            row = Math.Max(row, height);
            pages[^1] = new SKSizeI(Math.Max(pages[^1].Width, x + width), Math.Max(pages[^1].Height, y + height));
            x += width + Padding;
        }
        return pages;
    }

    /// <summary>
    /// Goes row by row because either bitmap may have padding at its row ends. Both must have the
    /// same pixel format, as the bytes are copied unchanged.
    /// </summary>
    static void Copy(SKBitmap from, SKBitmap to, SKPointI place)
    {
        int line = from.Width * from.BytesPerPixel;
        var source = from.GetPixelSpan();
        var target = to.GetPixelSpan();
        for (int y = 0; y < from.Height; y++)
            source.Slice(y * from.RowBytes, line).CopyTo(target[((place.Y + y) * to.RowBytes + place.X * to.BytesPerPixel)..]);
    }
}

/*
 * Scales each drawing to fit a square cell, centres it there and saves the grid as a PNG, filled
 * row by row.
 */
using SkiaSharp;

namespace Parlune.Content.Build;

/// <summary>Drawings side by side on one picture, to judge a new one beside its neighbours.</summary>
static class ContactSheet
{
    const int Cell = 200;
    const int Gap = 8;

    public static void Draw(string file, IReadOnlyList<string> drawings)
    {
        // Rounds the rows up: 8 drawings give 6 columns and (8 + 5) / 6 = 2 rows. The list must
        // not be empty, as zero columns would divide by zero.
        int columns = Math.Min(6, drawings.Count), rows = (drawings.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(columns * (Cell + Gap), rows * (Cell + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColor.Parse("#3a1e60"));
        for (int i = 0; i < drawings.Count; i++)
        {
            var size = Drawing.Measure(drawings[i]).Size;
            // The longer side becomes 200 and the proportions stay: 400 x 100 turns into 200 x 50,
            // drawn (208 - 50) / 2 = 79 below its cell's top.
            size *= Cell / Math.Max(size.X, size.Y);
            using var image = SKImage.FromBitmap(Drawing.Render(drawings[i], (int)size.X, (int)size.Y));
            canvas.DrawImage(image, i % columns * (Cell + Gap) + (Cell + Gap - size.X) / 2, i / columns * (Cell + Gap) + (Cell + Gap - size.Y) / 2, SKSamplingOptions.Default);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}

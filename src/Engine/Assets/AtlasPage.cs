using SkiaSharp;

namespace Parlune.Engine;

/// <summary>One image of an atlas. It is decoded when it is asked for first.</summary>
sealed class AtlasPage(ReadOnlyMemory<byte> file) : IDisposable
{
    ReadOnlyMemory<byte>? file = file;
    SKImage? image;

    /// <summary>Null once the page was disposed.</summary>
    public SKImage? Image
    {
        get
        {
            Decode();
            return image;
        }
    }

    // Skia's own late decoding would keep the pixels only in a small cache. Surfaces in memory copy ten times as fast from
    // an image with their own order of colours.
    public unsafe void Decode()
    {
        if (file is not { } bytes)
            return;
        // Read where it lies: a copy of so many megabytes would come from the system page by page.
        using var pinned = bytes.Pin();
        using var data = SKData.Create((nint)pinned.Pointer, bytes.Length);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("an image is damaged");
        using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using (var memory = pixels.PeekPixels())
            ImageMemory.UseLargePages(memory);
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("an image is damaged");
        pixels.SetImmutable();
        image = SKImage.FromBitmap(pixels);
        file = null;
    }

    public void Dispose()
    {
        image?.Dispose();
        image = null;
        file = null;
    }
}

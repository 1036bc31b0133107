/*
 * Draws into a Skia surface in main memory and copies it to the window. The SDL surface made in
 * Begin is only a view of the same pixels, so Show can blit what Skia drew without converting it
 * through a second buffer of its own.
 */
using SDL;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Draws with the processor, for machines without a graphics card.</summary>
sealed unsafe class RasterPainter(SDL_Window* window) : Painter
{
    // Only pixels in Skia's own order are drawn by our Blitter.
    static readonly SDL_PixelFormat format = SKImageInfo.PlatformColorType == SKColorType.Bgra8888
        ? SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888
        : SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888;

    SKSurface? surface;
    SDL_Surface* pixels;

    public override SKCanvas Begin(int width, int height)
    {
        if (pixels == null || pixels->w != width || pixels->h != height)
        {
            // Serves as a reset too: the view of the old pixels goes before the memory behind it.
            Dispose();
            surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            using var map = surface.PeekPixels();
            pixels = SDL3.SDL_CreateSurfaceFrom(width, height, format, map.GetPixels(), map.RowBytes);
        }
        return surface!.Canvas;
    }

    public override void Show()
    {
        // The window's surface is fetched anew each time, because SDL invalidates it when the
        // window is resized.
        SDL3.SDL_BlitSurface(pixels, null, SDL3.SDL_GetWindowSurface(window), null);
        SDL3.SDL_UpdateWindowSurface(window);
    }

    public override void Dispose()
    {
        if (pixels != null)
            SDL3.SDL_DestroySurface(pixels);
        // Keeps a second call from destroying it twice.
        pixels = null;
        surface?.Dispose();
    }
}

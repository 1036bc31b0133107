/*
 * Draws with Skia through OpenGL straight into the window's own framebuffer. Create sets up the
 * OpenGL context and gives it to a painter only if the renderer isn't a software one and Skia
 * accepts it. For each picture Begin hands out the canvas and Show sends it to the screen; the
 * render target lasts until the size changes.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Draws on the graphics card.</summary>
sealed unsafe class OpenGlPainter : Painter
{
    /// <summary>
    /// 512 MiB, or 536,870,912 bytes. The shift is done in int, so 2048 or more would overflow
    /// before it widens to long.
    /// </summary>
    const long CacheBytes = 512 << 20;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext graphics;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    OpenGlPainter(SDL_Window* window, SDL_GLContextState* context, GRContext graphics, string name)
    {
        Facts = new GraphicsFacts(
            name, graphics.MaxTextureSize, ReadMegabytes(), SDL3.SDL_GL_ExtensionSupported("GL_KHR_texture_compression_astc_ldr"));
        this.window = window;
        this.context = context;
        this.graphics = graphics;
        graphics.SetResourceCacheLimit(CacheBytes);
        // Makes the swap in Show wait for the monitor's refresh.
        SDL3.SDL_GL_SetSwapInterval(1);
    }

    public GraphicsFacts Facts { get; }

    /// <summary>Null where the window has no hardware OpenGL.</summary>
    public static OpenGlPainter? Create(SDL_Window* window)
    {
        // SDL also makes the new context current, which reading the name and creating Skia's
        // context rely on.
        var context = SDL3.SDL_GL_CreateContext(window);
        if (context == null)
            return null;
        string name = ReadName();
        if (!IsSoftware(name) && GRGlInterface.Create() is { } gl && GRContext.CreateGl(gl) is { } graphics)
            return new OpenGlPainter(window, context, graphics, name);
        // No painter took the context over, so it has to be released here.
        SDL3.SDL_GL_DestroyContext(context);
        return null;
    }

    static string ReadName()
    {
        const int Renderer = 0x1F01;
        var getString = (delegate* unmanaged<int, byte*>)SDL3.SDL_GL_GetProcAddress("glGetString");
        return getString == null ? "" : Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
    }

    static int ReadMegabytes()
    {
        const int DedicatedKilobytes = 0x9047;
        int kilobytes = 0;
        if (SDL3.SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info"))
            ((delegate* unmanaged<int, int*, void>)SDL3.SDL_GL_GetProcAddress("glGetIntegerv"))(DedicatedKilobytes, &kilobytes);
        // Kilobytes to megabytes, rounded down: 8,388,608 gives 8192. Without the extension it
        // stays 0.
        return kilobytes >> 10;
    }

    // Software OpenGL is slower than Skia's own software renderer.
    static bool IsSoftware(string name) =>
        name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("swrast") || name.Contains("GDI Generic");

    public override SKCanvas Begin(int width, int height)
    {
        if (target == null || target.Width != width || target.Height != height)
        {
            surface?.Dispose();
            target?.Dispose();
            target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
            // OpenGL counts rows from the bottom; with another origin the picture would stand on
            // its head.
            surface = SKSurface.Create(graphics, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        return surface!.Canvas;
    }

    public override void Show()
    {
        // Skia gathers its drawing commands, so they must reach OpenGL before the buffers are
        // swapped.
        graphics.Flush();
        SDL3.SDL_GL_SwapWindow(window);
    }

    /// <summary>
    /// Skia frees its OpenGL objects through the context, so that goes last.
    /// </summary>
    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        graphics.Dispose();
        SDL3.SDL_GL_DestroyContext(context);
    }
}

using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// A desktop window that keeps the picture's proportions, with black bars where the screen has others, and passes
/// what the player does on to the stage.
/// </summary>
sealed unsafe class SdlWindow : IWindow, IDisposable
{
    // How much of the free desktop the window takes at most when it opens or turns.
    const float DesktopPart = .94f;

    readonly SDL_Window* window;
    readonly Painter painter;
    int designWidth = Screen.Long;
    int designHeight = Screen.Short;

    public SdlWindow(string title, byte[]? icon, bool software, Log log)
    {
        SDL3.SDL_SetAppMetadata(title, null, null);
        if (!SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no screen to open a window on: {SDL3.SDL_GetError()}");
        Painter? openGl = null;
        if (!software)
        {
            AskForOpenGl();
            window = Create(title, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            openGl = window == null ? null : OpenGlPainter.Create(window);
        }
        if (openGl == null)
        {
            if (window != null)
                SDL3.SDL_DestroyWindow(window);
            // Not by way of an OpenGL that is itself drawn by the processor.
            if (!OperatingSystem.IsMacOS())
                SDL3.SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION", "0");
            window = Create(title);
            if (window == null)
                throw new InvalidOperationException($"The window can't be opened: {SDL3.SDL_GetError()}");
        }
        painter = openGl ?? new RasterPainter(window);
        log.Info($"The window is drawn by {(painter is OpenGlPainter ? "the graphics card" : "the processor")}.");
        Fit(1);
        if (icon != null)
            SetIcon(icon);
    }

    public bool Minimised { get; private set; }

    public ScreenFacts Facts
    {
        get
        {
            var mode = SDL3.SDL_GetCurrentDisplayMode(SDL3.SDL_GetDisplayForWindow(window));
            return mode == null ? default : new ScreenFacts(
                (int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density), (int)MathF.Round(mode->refresh_rate));
        }
    }

    public string Language
    {
        get
        {
            int count;
            var locales = SDL3.SDL_GetPreferredLocales(&count);
            string? language = locales != null && count > 0 ? Marshal.PtrToStringUTF8((nint)locales[0]->language) : null;
            SDL3.SDL_free(locales);
            return language ?? "en";
        }
    }

    static SDL_Window* Create(string title, SDL_WindowFlags more = 0) => SDL3.SDL_CreateWindow(title, Screen.Long, Screen.Short,
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | more);

    static void AskForOpenGl()
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        if (!OperatingSystem.IsMacOS())
            return;
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
    }

    void SetIcon(byte[] png)
    {
        using var image = SKBitmap.Decode(png, new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var surface = SDL3.SDL_CreateSurfaceFrom(
            image.Width, image.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, image.GetPixels(), image.RowBytes);
        SDL3.SDL_SetWindowIcon(window, surface);
        SDL3.SDL_DestroySurface(surface);
    }

    // ---- for the stage ----

    public void Turn(int width, int height)
    {
        int windowWidth, windowHeight;
        SDL3.SDL_GetWindowSize(window, &windowWidth, &windowHeight);
        float scale = Math.Min(windowWidth / (float)designWidth, windowHeight / (float)designHeight);
        (designWidth, designHeight) = (width, height);
        Fit(scale);
    }

    public void OpenAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps))
            SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }

    public void KeepAwake(bool awake) => _ = awake ? SDL3.SDL_DisableScreenSaver() : SDL3.SDL_EnableScreenSaver();

    public void CopyText(string text) => SDL3.SDL_SetClipboardText(text);

    public string PasteText() => SDL3.SDL_GetClipboardText() ?? "";

    public void Typing(bool on) => _ = on ? SDL3.SDL_StartTextInput(window) : SDL3.SDL_StopTextInput(window);

    /// <summary>Gives the window the picture's proportions, at this scale or at the largest the desktop has room for.</summary>
    void Fit(float scale)
    {
        var display = SDL3.SDL_GetDisplayForWindow(window);
        SDL_Rect free;
        if (SDL3.SDL_GetDisplayUsableBounds(display, &free))
        {
            float most = Math.Min(free.w / (float)designWidth, free.h / (float)designHeight) * DesktopPart;
            scale = Math.Min(scale * (float)SDL3.SDL_GetDisplayContentScale(display), most);
        }
        float ratio = designWidth / (float)designHeight;
        SDL3.SDL_SetWindowAspectRatio(window, 0, 0);
        SDL3.SDL_SetWindowSize(window, (int)(designWidth * scale), (int)(designHeight * scale));
        SDL3.SDL_SetWindowPosition(window, (int)SDL3.SDL_WINDOWPOS_CENTERED, (int)SDL3.SDL_WINDOWPOS_CENTERED);
        SDL3.SDL_SetWindowAspectRatio(window, ratio, ratio);
    }

    // ---- for the host ----

    public void Paint(Stage stage)
    {
        int width, height;
        SDL3.SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width <= 0 || height <= 0)
            return;
        var canvas = painter.Begin(width, height);
        var (left, top, _) = Place(width, height);
        if (left > 0 || top > 0)
            canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(left, top);
        canvas.ClipRect(SKRect.Create(width - 2 * left, height - 2 * top));
        stage.Draw(canvas, width - 2 * left, height - 2 * top);
        canvas.Restore();
        painter.Show();
    }

    /// <summary>Where the picture lies in a window of this size.</summary>
    (int Left, int Top, float Scale) Place(int width, int height)
    {
        float scale = Math.Min(width / (float)designWidth, height / (float)designHeight);
        return ((int)((width - designWidth * scale) / 2 + .01f), (int)((height - designHeight * scale) / 2 + .01f), scale);
    }

    Vector2 ToScreen(float x, float y)
    {
        int width, height;
        SDL3.SDL_GetWindowSize(window, &width, &height);
        var (left, top, scale) = Place(width, height);
        return new Vector2((x - left) / scale, designHeight - (y - top) / scale);
    }

    /// <summary>Waits so long for something to happen, and leaves it to <see cref="Poll"/>.</summary>
    public static void Await(int milliseconds) => SDL3.SDL_WaitEventTimeout(null, milliseconds);

    public void Poll(Stage stage)
    {
        SDL_Event happening;
        while (SDL3.SDL_PollEvent(&happening))
            Pass(happening, stage);
    }

    void Pass(in SDL_Event happening, Stage stage)
    {
        switch ((SDL_EventType)happening.type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                stage.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Minimised = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Minimised = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !stage.Pointer.Down:
                stage.Pointer.Move(new Vector2(-1000));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                stage.Pointer.Move(ToScreen(happening.motion.x, happening.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                stage.Pointer.Move(ToScreen(happening.button.x, happening.button.y));
                stage.Pointer.Press(Number(happening.button.button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                stage.Pointer.Move(ToScreen(happening.button.x, happening.button.y));
                stage.Pointer.Release(Number(happening.button.button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                stage.Pointer.Scroll(new Vector2(happening.wheel.x, happening.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happening.key.key == SDL_Keycode.SDLK_F11:
                if (!happening.key.repeat)
                    ToggleFullScreen();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                stage.Keys.Press(SDL3.SDL_GetKeyName(happening.key.key) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                stage.Keys.Release(SDL3.SDL_GetKeyName(happening.key.key) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                stage.Keys.Type(Marshal.PtrToStringUTF8((nint)happening.text.text) ?? "");
                break;
        }
    }

    // SDL counts left, middle, right from 1; the stage left, right, middle from 0.
    static int Number(byte button) => button switch { 1 => 0, 3 => 1, 2 => 2, _ => button - 1 };

    void ToggleFullScreen()
    {
        bool full = (SDL3.SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        SDL3.SDL_SetWindowFullscreen(window, !full);
    }

    public void Dispose()
    {
        painter.Dispose();
        SDL3.SDL_DestroyWindow(window);
        SDL3.SDL_Quit();
    }
}

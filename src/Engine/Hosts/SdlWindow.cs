/*
 * Opens the desktop window through SDL, picks a painter for it and turns SDL's events into calls
 * on the stage. The constructor tries OpenGL first and falls back to drawing with the processor.
 * After that, WindowHost.Run calls Poll once a round, which empties the event queue through Pass,
 * and Paint when a frame is due. The design size, set by Turn, links the two directions: the frame
 * follows it, and ToScreen uses it to map the mouse into the stage's coordinates.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// A desktop window that shows the stage and passes what the player does on to it.
/// </summary>
sealed unsafe class SdlWindow : IWindow, IDisposable
{
    /// <summary>An event that another thread may push.</summary>
    public const SDL_EventType BringToFront = SDL_EventType.SDL_EVENT_USER;

    // Under some X11 window managers a very short click arrives twice. No hand presses again this soon.
    const ulong EchoNanoseconds = 25_000_000;

    // With the focus come the keys that are held already, as if they had just gone down.
    const ulong HeldKeysNanoseconds = 100_000_000;

    readonly SDL_Window* window;
    readonly Painter painter;
    readonly SdlFrame frame;
    readonly string title;
    /// <summary>
    /// The size the stage is laid out for, not the window's own size. ToScreen scales by it, and
    /// Turn swaps it.
    /// </summary>
    SKSizeI design = new(Screen.Long, Screen.Short);
    /// <summary>
    /// SDL's time stamp, in nanoseconds, of the last left button release; zero until there is one.
    /// </summary>
    ulong lastRelease;
    ulong focusGained;

    public SdlWindow(string title, byte[]? icon, bool software, Log log)
    {
        this.title = title;
        SDL3.SDL_SetAppMetadata(title, null, null);
        // Otherwise the computer's screen would never go dark by itself while the game is open.
        SDL3.SDL_SetHint("SDL_VIDEO_ALLOW_SCREENSAVER", "1");
        if (!SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no screen to open a window on: {SDL3.SDL_GetError()}");
        Painter? openGl = null;
        if (!software)
        {
            // The attributes only count for windows created after they are set, so this comes
            // before Create.
            AskForOpenGl();
            window = Create(title, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            openGl = window == null ? null : OpenGlPainter.Create(window);
        }
        if (openGl == null)
        {
            // A window can exist here although OpenGL failed on it. It was made with the OpenGL
            // flag, so it is replaced by a plain one.
            if (window != null)
                SDL3.SDL_DestroyWindow(window);
            // Avoids software OpenGL.
            if (!OperatingSystem.IsMacOS())
                SDL3.SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION", "0");
            window = Create(title);
            if (window == null)
                throw new InvalidOperationException($"The window can't be opened: {SDL3.SDL_GetError()}");
        }
        painter = openGl ?? new RasterPainter(window);
        log.Info($"The window is drawn by {(painter is OpenGlPainter ? "the graphics card" : "the processor")}.");
        frame = new SdlFrame(window);
        if (icon != null)
            SetIcon(icon);
    }

    /// <summary>
    /// Changed only by events in Pass, so it is as fresh as the last Poll. WindowHost.Run compares
    /// it with the stage's pause.
    /// </summary>
    public bool Minimised { get; private set; }

    public ScreenFacts Facts
    {
        get
        {
            // A mode's size is in desktop units: 1440 by 900 at density 2 gives 2880 by 1800
            // pixels. A rate of 59.94 is rounded to 60.
            var mode = SDL3.SDL_GetCurrentDisplayMode(SDL3.SDL_GetDisplayForWindow(window));
            return mode == null ? default : new ScreenFacts(
                (int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density), (int)MathF.Round(mode->refresh_rate));
        }
    }

    public GraphicsFacts? Graphics => (painter as OpenGlPainter)?.Facts;

    public string Language
    {
        get
        {
            int count;
            var locales = SDL3.SDL_GetPreferredLocales(&count);
            // Copies the first, most preferred language into a managed string before the list is
            // freed. An empty or missing list leads to "en".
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
        // Without this request macOS gives a legacy context of version 2.1; 3.2 is the lowest core
        // version it has.
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
    }

    void SetIcon(byte[] file)
    {
        using var image = SKBitmap.Decode(file, new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        // The surface borrows the bitmap's pixels, so it must be gone before the bitmap is
        // disposed. Both format names mean the bytes R, G, B, A on a little-endian machine: Skia
        // names them in memory order, SDL from the highest bits down.
        var surface = SDL3.SDL_CreateSurfaceFrom(
            image.Width, image.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, image.GetPixels(), image.RowBytes);
        SDL3.SDL_SetWindowIcon(window, surface);
        SDL3.SDL_DestroySurface(surface);
    }

    public void Turn(int width, int height)
    {
        design = new SKSizeI(width, height);
        frame.Follow(design);
    }

    public void OpenAddress(string address)
    {
        // Other schemes, such as file or mailto, and relative addresses are silently ignored.
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps))
            SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }

    public void Alert(string? text)
    {
        // Null ends the alert: the title from the constructor returns and the flashing stops.
        SDL3.SDL_SetWindowTitle(window, text ?? title);
        SDL3.SDL_FlashWindow(window, text == null ? SDL_FlashOperation.SDL_FLASH_CANCEL : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    public void KeepAwake(bool awake) => _ = awake ? SDL3.SDL_DisableScreenSaver() : SDL3.SDL_EnableScreenSaver();

    public void CopyText(string text) => SDL3.SDL_SetClipboardText(text);

    public string PasteText() => SDL3.SDL_GetClipboardText() ?? "";

    /// <summary>
    /// SDL sends the text events that Pass hands to Keys.Type only while this is on.
    /// </summary>
    public void Typing(bool on) => _ = on ? SDL3.SDL_StartTextInput(window) : SDL3.SDL_StopTextInput(window);

    public void Paint(Stage stage)
    {
        int width, height;
        // Painting needs real pixels, which outnumber the window's units on a dense display;
        // ToScreen needs the units, as mouse events use them.
        SDL3.SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width <= 0 || height <= 0)
            return;
        stage.Draw(painter.Begin(width, height), width, height);
        painter.Show();
    }

    Vector2 ToScreen(float x, float y)
    {
        int width, height;
        SDL3.SDL_GetWindowSize(window, &width, &height);
        // The smaller ratio fits the whole design into the window, centred. With a design of 1000
        // by 500 in a window of 2000 by 1200 it is 2, and the window's top left corner becomes (0,
        // 550): y now counts upwards, and 50 lies in the strip above the stage.
        float size = Math.Min(width / (float)design.Width, height / (float)design.Height);
        return new Vector2((x - width / 2f) / size + design.Width / 2f, (height / 2f - y) / size + design.Height / 2f);
    }

    /// <summary>Waits so long for something to happen, and leaves it to <see cref="Poll"/>.</summary>
    public static void Await(int milliseconds) => SDL3.SDL_WaitEventTimeout(null, milliseconds);

    public void Poll(Stage stage)
    {
        SDL_Event happening;
        while (SDL3.SDL_PollEvent(&happening))
            Pass(happening, stage);
        frame.Follow(design);
    }

    void Pass(in SDL_Event happening, Stage stage)
    {
        // The first case that matches wins, so the order of the mouse button and key cases
        // matters.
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
            case BringToFront:
                frame.BringToFront();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                focusGained = happening.window.timestamp;
                stage.Focus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                stage.Focus(false);
                break;
            // Far outside the screen nothing is hit, so hovering ends. During a press the pointer
            // stays put, or a drag would jump there.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !stage.Pointer.Down:
                stage.Pointer.Move(new Vector2(-1000));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                stage.Pointer.Move(ToScreen(happening.motion.x, happening.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when happening.button.Button != SDLButton.SDL_BUTTON_LEFT:
                break;
            // A press 10 ms after a release matches no case and is dropped; one after 30 ms
            // passes. The release that follows a dropped press does no harm, as Pointer ignores it
            // when nothing is down.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happening.button.timestamp - lastRelease > EchoNanoseconds:
                // Press carries no place of its own, so the pointer has to be moved there first.
                stage.Pointer.Move(ToScreen(happening.button.x, happening.button.y));
                stage.Pointer.Press();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                lastRelease = happening.button.timestamp;
                stage.Pointer.Move(ToScreen(happening.button.x, happening.button.y));
                stage.Pointer.Release();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                stage.Pointer.Scroll(new Vector2(happening.wheel.x, happening.wheel.y));
                break;
            // Stands before the F11 case, so that holding F11 toggles the full screen once.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happening.key.repeat:
                stage.Keys.Repeat(SDL3.SDL_GetKeyName(happening.key.key) ?? "");
                break;
            // A key dropped here never counts as down, so Keys.Repeat ignores its later repeats
            // too.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happening.key.timestamp - focusGained < HeldKeysNanoseconds:
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happening.key.key == SDL_Keycode.SDLK_F11:
                frame.ToggleFullScreen();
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

    public void Dispose()
    {
        // The painter draws into the window, so it goes first; SDL itself is shut down last.
        painter.Dispose();
        SDL3.SDL_DestroyWindow(window);
        SDL3.SDL_Quit();
    }
}

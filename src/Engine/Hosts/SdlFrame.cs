using System.Diagnostics;
using SDL;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// A window's size and place on the desktop. While it is maximised or in full screen it doesn't turn with the picture;
/// it catches up afterwards.
/// </summary>
sealed unsafe class SdlFrame
{
    // How much of the free desktop the window takes at most when it opens.
    const float DesktopPart = .94f;

    // The smallest window, as part of the design size.
    const float SmallestScale = .35f;

    // With an exact ratio, window managers round the size down a pixel at every turn.
    const float RatioTolerance = .003f;

    const SDL_WindowFlags Fixed =
        SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;

    // A window manager reports a restored window first, and its size and place a moment later.
    static readonly TimeSpan settling = TimeSpan.FromMilliseconds(250);

    // Asking for the desktop costs time, and it seldom changes.
    static readonly TimeSpan lookEvery = TimeSpan.FromMilliseconds(500);

    readonly SDL_Window* window;
    readonly WindowPlacement placement = new();
    SKSizeI shape = new(Screen.Long, Screen.Short);
    bool proportionsKept;
    long lastFixed;
    long lastLook;

    // The monitor on which the window was last seen, and how much of it was free for windows.
    SDL_DisplayID monitor;
    SKRectI free;

    public SdlFrame(SDL_Window* window)
    {
        this.window = window;
        float scale = SDL3.SDL_GetDisplayContentScale(SDL3.SDL_GetDisplayForWindow(window)) is > 0 and var desktop ? desktop : 1;
        var room = Room;
        room.Inflate((int)(room.Width * (DesktopPart - 1) / 2), (int)(room.Height * (DesktopPart - 1) / 2));
        var size = new SKSizeI((int)(shape.Width * scale), (int)(shape.Height * scale));
        Move(WindowPlacement.Fit(size, WindowPlacement.MiddleOf(room), room));
    }

    SKRectI Place
    {
        get
        {
            int x, y, width, height;
            SDL3.SDL_GetWindowPosition(window, &x, &y);
            SDL3.SDL_GetWindowSize(window, &width, &height);
            return SKRectI.Create(x, y, width, height);
        }
    }

    /// <summary>The free desktop, less what the window's title bar and borders need.</summary>
    SKRectI Room
    {
        get
        {
            var desktop = FreeOn(SDL3.SDL_GetDisplayForWindow(window));
            // A window can still count as on a monitor that was switched off.
            if (desktop.IsEmpty)
                desktop = FreeOn(SDL3.SDL_GetPrimaryDisplay());
            if (desktop.IsEmpty)
                return Place;
            int top, left, bottom, right;
            SDL3.SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
            return new SKRectI(desktop.Left + left, desktop.Top + top, desktop.Right - right, desktop.Bottom - bottom);
        }
    }

    /// <summary>Empty for a monitor that is gone or switched off.</summary>
    static SKRectI FreeOn(SDL_DisplayID monitor)
    {
        SDL_Rect free;
        return SDL3.SDL_GetDisplayUsableBounds(monitor, &free) ? SKRectI.Create(free.x, free.y, free.w, free.h) : SKRectI.Empty;
    }

    /// <summary>Gives the window the picture's proportions as soon as it is free to take them.</summary>
    public void Follow(SKSizeI design)
    {
        if ((SDL3.SDL_GetWindowFlags(window) & Fixed) != 0)
            lastFixed = Stopwatch.GetTimestamp();
        if (Stopwatch.GetElapsedTime(lastFixed) < settling)
            return;
        if (shape != design)
        {
            shape = design;
            Move(placement.Turn(Place, Room));
        }
        else if (!proportionsKept)
            KeepProportions(true);
        else if (DesktopHasChanged())
            ReturnToDesktop();
    }

    /// <summary>A window that the player has moved to another monitor doesn't count.</summary>
    bool DesktopHasChanged()
    {
        if (Stopwatch.GetElapsedTime(lastLook) < lookEvery)
            return false;
        lastLook = Stopwatch.GetTimestamp();
        bool changed = FreeOn(monitor) != free;
        monitor = SDL3.SDL_GetDisplayForWindow(window);
        free = FreeOn(monitor);
        return changed;
    }

    void ReturnToDesktop()
    {
        var place = Place;
        var fitting = WindowPlacement.Fit(place.Size, WindowPlacement.MiddleOf(place), Room);
        if (fitting != place)
            Move(fitting);
    }

    public void ToggleFullScreen()
    {
        lastFixed = Stopwatch.GetTimestamp();
        KeepProportions(false);
        SDL3.SDL_SetWindowFullscreen(window, (SDL3.SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
    }

    public void BringToFront()
    {
        if ((SDL3.SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL3.SDL_RestoreWindow(window);
        SDL3.SDL_RaiseWindow(window);
    }

    void Move(SKRectI place)
    {
        KeepProportions(false);
        SDL3.SDL_SetWindowMinimumSize(window, (int)(shape.Width * SmallestScale), (int)(shape.Height * SmallestScale));
        SDL3.SDL_SetWindowSize(window, place.Width, place.Height);
        SDL3.SDL_SetWindowPosition(window, place.Left, place.Top);
        SDL3.SDL_SyncWindow(window);
    }

    void KeepProportions(bool keep)
    {
        proportionsKept = keep;
        float ratio = keep ? shape.Width / (float)shape.Height : 0;
        SDL3.SDL_SetWindowAspectRatio(window, ratio * (1 - RatioTolerance), ratio * (1 + RatioTolerance));
    }
}

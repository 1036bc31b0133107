using System.Runtime.InteropServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Most Linux systems keep freed blocks of an image's size for the program's next ones, which rarely fit: after a few
/// machines it would hold twice what it needs. Blocks above a fixed size go back to the system at once.
/// </summary>
static partial class ImageMemory
{
    const int MapThreshold = -3;
    const int LargeBlock = 256 * 1024;
    const int LargePageAdvice = 14;
    const int LargePage = 2 << 20;

    public static void GiveBackAtOnce() => Call(static () => mallopt(MapThreshold, LargeBlock));

    /// <summary>
    /// Asks for large pages for pixels that have not been touched yet. Getting an atlas page from the system in small ones
    /// can take longer than decoding it.
    /// </summary>
    public static void UseLargePages(SKPixmap? pixels)
    {
        if (pixels == null)
            return;
        nint first = (pixels.GetPixels() + LargePage - 1) & -LargePage, end = (pixels.GetPixels() + pixels.BytesSize) & -LargePage;
        if (first < end)
            Call(() => madvise(first, (nuint)(end - first), LargePageAdvice));
    }

    /// <summary>Gives the smaller free blocks back too.</summary>
    public static void Trim() => Call(static () => malloc_trim(0));

    static void Call(Func<int> function)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            function();
        }
        catch (DllNotFoundException)
        {
            // This C library has no such functions.
        }
    }

    [LibraryImport("libc.so.6")]
    private static partial int madvise(nint address, nuint length, int advice);

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int option, int value);

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint keep);
}

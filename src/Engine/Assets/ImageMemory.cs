using System.Runtime.InteropServices;

namespace Parlune.Engine;

/// <summary>
/// Most Linux systems keep freed blocks of an image's size for the program's next ones, which rarely fit: after a few
/// machines it would hold twice what it needs. Blocks above a fixed size go back to the system at once.
/// </summary>
static partial class ImageMemory
{
    const int MapThreshold = -3;
    const int LargeBlock = 256 * 1024;

    public static void GiveBackAtOnce()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(MapThreshold, LargeBlock);
        }
        catch (DllNotFoundException)
        {
            // This C library has no such setting.
        }
    }

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int option, int value);
}

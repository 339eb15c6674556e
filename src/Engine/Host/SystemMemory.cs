using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Has the system's own library hand back large blocks of memory as soon as they are free.</summary>
/// <remarks>
/// Once some were freed, that of Linux keeps further ones among the small: pictures of window sizes that are long gone
/// then hold on to hundreds of megabytes.
/// </remarks>
internal static partial class SystemMemory
{
    private const int SmallestOwnBlock = -3;
    private const int Bytes = 1 << 20;

    public static void GiveBackEarly()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            _ = mallopt(SmallestOwnBlock, Bytes);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Others than the usual library need no telling.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);
}

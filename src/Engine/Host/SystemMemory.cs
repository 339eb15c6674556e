using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Has memory that is free go back to the system, which may give it to others.</summary>
internal static partial class SystemMemory
{
    private const int SmallestOwnBlock = -3;
    private const int MostSpare = -1;
    private const int MostHeaps = -8;

    /// <summary>Has large blocks go back as soon as they are free.</summary>
    /// <remarks>
    /// Once some were freed, the library of Linux keeps further ones among the small: pictures of window sizes that are long
    /// gone then hold on to hundreds of megabytes. Told so, it gives back small ones at once as well, unless told otherwise:
    /// each frame then waits for the system to clear anew what the last one freed, which can take longer than all the rest.
    /// Nearly every thread would have a heap of its own, too, that keeps what it once had: two are enough for all.
    /// </remarks>
    public static void GiveBackEarly()
    {
        Call(static () => mallopt(SmallestOwnBlock, 256 << 10));
        Call(static () => mallopt(MostSpare, 4 << 20));
        Call(static () => mallopt(MostHeaps, 2));
    }

    /// <summary>Gives back all that is free now. That takes longer than a frame has.</summary>
    public static void GiveBackAll()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Call(static () => malloc_trim(0));
    }

    private static void Call(Func<int> library)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            library();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Others than the usual library need no telling.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint kept);
}

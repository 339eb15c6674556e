using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Returns unused memory to the system.</summary>
internal static partial class SystemMemory
{
    // The parameters M_MMAP_THRESHOLD, M_TRIM_THRESHOLD and M_ARENA_MAX of mallopt.
    private const int MmapThreshold = -3;
    private const int TrimThreshold = -1;
    private const int ArenaMax = -8;

    /// <summary>Makes glibc return large blocks of memory to the system as soon as they are freed.</summary>
    /// <remarks>
    /// By default, glibc raises its mmap threshold when a large block is freed, and keeps later ones of that size on
    /// the heap: pictures for earlier window sizes then hold on to hundreds of megabytes. A fixed threshold prevents
    /// that, but also keeps glibc from raising the trim threshold, so that this has to be set as well. Otherwise the
    /// system would take back and clear the same memory in each frame, which can take longer than the rest of the
    /// frame. Two arenas are enough: by default nearly every thread gets one, which keeps what the thread once needed.
    /// </remarks>
    public static void ReturnLargeBlocksEarly()
    {
        CallGlibc(static () => mallopt(MmapThreshold, 256 << 10));
        CallGlibc(static () => mallopt(TrimThreshold, 4 << 20));
        CallGlibc(static () => mallopt(ArenaMax, 2));
    }

    /// <summary>Returns all unused memory to the system now. This takes longer than a frame.</summary>
    public static void GiveBackAll()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        CallGlibc(static () => malloc_trim(0));
    }

    private static void CallGlibc(Func<int> function)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            function();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library than glibc, which neither has nor needs these functions.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint keptBytes);
}

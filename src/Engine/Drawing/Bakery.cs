using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Engine;

/// <summary>Bakes sprites, or takes them from the cache: at once, or in the background until they are fetched.</summary>
internal sealed class Bakery(Func<string, Drawing?> open, BakedCache cache) : IDisposable
{
    // Half of the processor is left to the game, and to whoever works beside it.
    private static readonly int MostWorkers = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    private readonly ConcurrentQueue<BakedSprite> orders = new();
    private readonly ConcurrentQueue<(BakedSprite Sprite, BakedPixels Pixels)> finished = new();
    private int workers;
    private int drawn;
    private int unsaved;

    /// <summary>The order of the colours that the target takes fastest.</summary>
    public SKColorType Colors { get; set; } = SKImageInfo.PlatformColorType;

    /// <summary>How many were drawn, and not taken from the cache.</summary>
    public int Drawn => drawn;

    /// <summary>Bakes it soon, on another thread.</summary>
    public void Order(BakedSprite wanted)
    {
        wanted.IsOrdered = true;
        orders.Enqueue(wanted);
        Hire();
    }

    /// <summary>Bakes it now.</summary>
    public BakedPixels Bake(BakedSprite wanted)
    {
        if (cache.Read(wanted.Sprite, wanted.Scale, Colors) is { } known)
        {
            return known;
        }

        var pixels = Draw(wanted);
        Interlocked.Increment(ref drawn);
        Interlocked.Increment(ref unsaved);
        var kept = pixels.Share();
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            using (kept)
            {
                cache.Write(wanted.Sprite, wanted.Scale, kept);
            }

            Interlocked.Decrement(ref unsaved);
        }, null);
        return pixels;
    }

    /// <summary>The next that was baked in the background.</summary>
    public bool TryFetch([MaybeNullWhen(false)] out BakedSprite sprite, [MaybeNullWhen(false)] out BakedPixels pixels)
    {
        var any = finished.TryDequeue(out var next);
        (sprite, pixels) = next;
        return any;
    }

    /// <summary>Drops all orders, and gives what was baked the time to reach the cache.</summary>
    public void Dispose()
    {
        orders.Clear();
        SpinWait.SpinUntil(() => Volatile.Read(ref unsaved) == 0 && Volatile.Read(ref workers) == 0, 2000);
    }

    private void Hire()
    {
        if (Interlocked.Increment(ref workers) <= MostWorkers)
        {
            ThreadPool.UnsafeQueueUserWorkItem(static bakery => bakery.Work(), this, false);
        }
        else
        {
            Interlocked.Decrement(ref workers);
        }
    }

    private void Work()
    {
        while (orders.TryDequeue(out var wanted))
        {
            if (wanted.Claim())
            {
                finished.Enqueue((wanted, Bake(wanted)));
                wanted.IsBaked = true;
            }
        }

        Interlocked.Decrement(ref workers);

        // An order may have come in just before this one left.
        if (!orders.IsEmpty)
        {
            Hire();
        }
    }

    private BakedPixels Draw(BakedSprite wanted)
    {
        try
        {
            if (open(wanted.Sprite.Source.Key) is { } drawing)
            {
                return BakedPixels.Bake(drawing, wanted.Sprite, wanted.Scale, Colors);
            }
        }
        catch (Exception error)
        {
            Log.Once($"{wanted.Sprite.Name} cannot be baked: {error}");
        }

        return BakedPixels.Nothing();
    }
}

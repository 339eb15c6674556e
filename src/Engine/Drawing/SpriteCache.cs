using System.Diagnostics;

namespace Engine;

/// <summary>
/// Finds the baked pixels of a sprite for the scale in which it is shown, and has them baked where they are missing.
/// </summary>
internal sealed class SpriteCache(SpriteBaker baker, TextureAtlas atlas)
{
    /// <summary>The most pixels that are uploaded to the graphics card in one frame of a running game.</summary>
    private const int MaxUploadedPixels = 1 << 18;

    /// <summary>
    /// For how many frames a sprite must keep a new size before it is baked for it, so that one which grows or shrinks
    /// isn't baked for each size on the way.
    /// </summary>
    private const int SteadyFrames = 10;
    private const int SteadyFramesOfLarge = 40;

    /// <summary>If its pixels would be enlarged by more than this, a sprite is baked anew at once.</summary>
    private const float MaxEnlargement = 1.5f;

    private float scale = 1;
    private TimeSpan spent;

    /// <summary>How long a frame may bake what has to be shown at once; the rest follows in later ones.</summary>
    /// <remarks>Without a limit nothing is ever missing, for hosts that draw single frames.</remarks>
    public TimeSpan? BakingTimeout { get; set; }

    /// <summary>
    /// Whether the world is out of sight, or not drawn since the start or a sleep of the machine. The first frame that
    /// shows it again waits for all its pictures.
    /// </summary>
    public bool IsWindowHidden { get; set; }

    /// <summary>Whether a frame waits for all its pictures, so that none has to be baked in advance.</summary>
    public bool WaitsForAll => IsWindowHidden || BakingTimeout is null;

    /// <summary>Starts a frame: puts what was baked meanwhile on pages.</summary>
    /// <param name="pixels">How many pixels one unit takes.</param>
    public void Begin(float pixels)
    {
        spent = TimeSpan.Zero;
        scale = pixels;
        baker.Colors = atlas.Colors;
        Fetch();
    }

    /// <summary>Returns the best pixels to show a sprite with, or null while there are none yet.</summary>
    /// <param name="sprite">What is shown.</param>
    /// <param name="shown">How many pixels one unit of its drawing takes on the target.</param>
    /// <param name="laidOut">How many it takes without the present animation, if that is known: what pops up or turns
    /// over comes to rest at this size.</param>
    public BakedSprite? Find(Sprite sprite, float shown, float laidOut = 0)
    {
        shown = Math.Min(shown, sprite.LargestBakedScale * scale);
        laidOut = Math.Min(laidOut, sprite.LargestBakedScale * scale);
        var wanted = Request(sprite, shown);
        if (wanted.Stage == BakedStage.Placed)
        {
            return wanted;
        }

        var other = Nearest(sprite, wanted.Scale);
        var isBlurred = other is null || other.Scale * MaxEnlargement < wanted.Scale;
        if (isBlurred && laidOut > shown && !WaitsForAll)
        {
            wanted = Request(sprite, laidOut);
        }

        var isLarge = IsLarge(sprite, wanted.Scale);
        if (WaitsForAll || (other is null && !isLarge && spent < BakingTimeout))
        {
            var start = Stopwatch.GetTimestamp();
            if (wanted.Claim())
            {
                Place(wanted, baker.Bake(wanted));
            }

            while (WaitsForAll && wanted.Stage != BakedStage.Placed)
            {
                Thread.Yield();
                Fetch();
            }

            spent += Stopwatch.GetElapsedTime(start);
        }
        else if (isBlurred || atlas.Frame - wanted.WantedSince >= (isLarge ? SteadyFramesOfLarge : SteadyFrames))
        {
            baker.Enqueue(wanted);
        }

        if (wanted.Stage == BakedStage.Placed)
        {
            return wanted;
        }

        if (other is not null)
        {
            other.LastWanted = atlas.Frame;
        }

        return other;
    }

    /// <summary>Has a sprite baked in the background, for being shown so large soon.</summary>
    /// <param name="sprite">What will be shown.</param>
    /// <param name="size">How large, compared to how it is drawn.</param>
    public BakedSprite Prebake(Sprite sprite, float size)
    {
        var wanted = Request(sprite, size * scale);
        baker.Enqueue(wanted);
        return wanted;
    }

    private static bool IsLarge(Sprite sprite, float scale) =>
        sprite.Box.Width * sprite.Box.Height * scale * scale > TextureAtlas.LargePixels;

    // Returns the pixels of the next larger scale, or of the largest that there is.
    private static BakedSprite? Nearest(Sprite sprite, float scale)
    {
        BakedSprite? nearest = null;
        foreach (var baked in sprite.Baked)
        {
            if (baked.Stage == BakedStage.Placed &&
                (nearest is null || (baked.Scale < nearest.Scale ? baked.Scale >= scale : nearest.Scale < scale)))
            {
                nearest = baked;
            }
        }

        return nearest;
    }

    private BakedSprite Request(Sprite sprite, float shown)
    {
        // Large pictures are baked for the exact size that they are shown in. Others have four sizes per doubling,
        // counted from the scale of the window, so that what is shown at its designed size is sharp to the pixel. Sizes
        // are rounded up.
        var step = MathF.Ceiling((MathF.Log2(Math.Clamp(shown / scale, 1 / 32f, 8)) * 4) - 0.02f);
        var size = IsLarge(sprite, shown)
            ? MathF.Round(sprite.Box.Width * shown) / sprite.Box.Width
            : scale * MathF.Pow(2, step / 4);
        BakedSprite? wanted = null;
        foreach (var baked in sprite.Baked)
        {
            if (baked.Scale == size)
            {
                wanted = baked;
            }
        }

        if (wanted is null)
        {
            // Sizes that were only passed while growing or shrinking were never baked: forget them.
            sprite.Baked.RemoveAll(baked => baked.Stage == BakedStage.Wanted && baked.LastWanted < atlas.Frame - 1);
            wanted = new BakedSprite(sprite, size);
            sprite.Baked.Add(wanted);
        }

        if (wanted.LastWanted < atlas.Frame - 1)
        {
            wanted.WantedSince = atlas.Frame;
        }

        wanted.LastWanted = atlas.Frame;
        return wanted;
    }

    private void Fetch()
    {
        for (var pixels = 0; (WaitsForAll || pixels < MaxUploadedPixels) && baker.TryFetch(out var baked, out var made);)
        {
            pixels += made.Bitmap.Width * made.Bitmap.Height;
            Place(baked, made);
        }
    }

    private void Place(BakedSprite baked, BakedPixels made)
    {
        if (baked.Sprite is { Slice: null, Source.Joins: true } sprite && made.Area.Width >= sprite.Box.Width)
        {
            baked.OpaqueRows = made.FindOpaqueRows();
        }

        atlas.Place(baked, made.Bitmap);
        var from = made.From;
        from.Offset(baked.Bounds.Location);
        baked.From = from;
        baked.Area = made.Area;
        baked.Stage = BakedStage.Placed;
    }
}

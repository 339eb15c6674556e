using System.Diagnostics;

namespace Engine;

/// <summary>Finds the baked pixels of a sprite for the scale in which it is drawn, or has them baked.</summary>
/// <remarks>
/// Large sprites are baked for the exact scale. Others are baked for the next larger of a few fixed scales, four for
/// each doubling, and drawn smaller. A scale is the number of pixels per unit of the drawing.
/// </remarks>
internal sealed class SpriteCache(SpriteBaker baker, TextureAtlas atlas)
{
    // The highest number of pixels that are uploaded to the graphics card in one frame of a running game.
    private const int MaxUploadedPixels = 1 << 18;

    // For how many frames a sprite must keep a new scale before it is baked for it. A sprite that grows or shrinks is
    // not baked for each scale on the way.
    private const int FramesBeforeBaking = 10;
    private const int FramesBeforeBakingLarge = 40;

    // A sprite whose pixels would be enlarged by more than this factor is baked without waiting for a steady scale.
    private const float MaxEnlargement = 1.5f;

    private float canvasScale = 1;
    private TimeSpan bakingTime;

    /// <inheritdoc cref="Pictures.BakingTimeout"/>
    public TimeSpan? BakingTimeout { get; set; }

    /// <summary>
    /// Whether the world is hidden, or has not been drawn since the start or since the computer was asleep. The first
    /// frame that shows it again waits for all its pictures.
    /// </summary>
    public bool IsWorldHidden { get; set; }

    /// <summary>Whether a frame waits for all its pictures, so that none has to be baked in advance.</summary>
    public bool WaitsForAllPictures => IsWorldHidden || BakingTimeout is null;

    /// <summary>Starts a frame, and places on pages what was baked in the background.</summary>
    /// <param name="scale">The pixels per unit of the canvas.</param>
    public void Begin(float scale)
    {
        bakingTime = TimeSpan.Zero;
        canvasScale = scale;
        baker.ColorType = atlas.ColorType;
        PlaceBakedSprites();
    }

    /// <summary>Returns the best pixels to draw a sprite with now, or null if there are none yet.</summary>
    /// <param name="sprite">The sprite.</param>
    /// <param name="scale">The scale in which it is drawn now.</param>
    /// <param name="restingScale">The scale without the present animation, if it is known. A sprite that pops up or
    /// turns over is baked for this scale at once.</param>
    public BakedSprite? Find(Sprite sprite, float scale, float restingScale = 0)
    {
        scale = Math.Min(scale, sprite.LargestBakedScale * canvasScale);
        restingScale = Math.Min(restingScale, sprite.LargestBakedScale * canvasScale);
        var bakedSprite = FindOrAdd(sprite, scale);
        if (bakedSprite.Stage == BakedStage.Placed)
        {
            return bakedSprite;
        }

        var substitute = FindNearest(sprite, bakedSprite.Scale);
        var isSubstituteBlurred = substitute is null || substitute.Scale * MaxEnlargement < bakedSprite.Scale;
        if (isSubstituteBlurred && restingScale > scale && !WaitsForAllPictures)
        {
            bakedSprite = FindOrAdd(sprite, restingScale);
        }

        var isLarge = IsLarge(sprite, bakedSprite.Scale);
        if (WaitsForAllPictures || (substitute is null && !isLarge && bakingTime < BakingTimeout))
        {
            var startTime = Stopwatch.GetTimestamp();
            if (bakedSprite.TryStartBaking())
            {
                Place(bakedSprite, baker.Bake(bakedSprite));
            }

            while (WaitsForAllPictures && bakedSprite.Stage != BakedStage.Placed)
            {
                Thread.Yield();
                PlaceBakedSprites();
            }

            bakingTime += Stopwatch.GetElapsedTime(startTime);
        }
        else if (isSubstituteBlurred ||
                 atlas.Frame - bakedSprite.NeededSinceFrame >= (isLarge ? FramesBeforeBakingLarge : FramesBeforeBaking))
        {
            baker.Enqueue(bakedSprite);
        }

        if (bakedSprite.Stage == BakedStage.Placed)
        {
            return bakedSprite;
        }

        if (substitute is not null)
        {
            substitute.LastNeededFrame = atlas.Frame;
        }

        return substitute;
    }

    /// <summary>Has a sprite baked in the background before it is drawn.</summary>
    /// <param name="sprite">The sprite.</param>
    /// <param name="magnification">The factor by which it will be larger than in its drawing.</param>
    public BakedSprite Prebake(Sprite sprite, float magnification)
    {
        var baked = FindOrAdd(sprite, magnification * canvasScale);
        baker.Enqueue(baked);
        return baked;
    }

    private static bool IsLarge(Sprite sprite, float scale) =>
        sprite.Box.Width * sprite.Box.Height * scale * scale > TextureAtlas.LargePicturePixels;

    // Returns the existing pixels of the next larger scale, or else of the largest one.
    private static BakedSprite? FindNearest(Sprite sprite, float scale)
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

    /// <summary>Returns the entry of a sprite for the scale that fits best, and marks it as needed.</summary>
    private BakedSprite FindOrAdd(Sprite sprite, float drawnScale)
    {
        // The fixed scales are counted from that of the canvas, so that sprites in their designed size are drawn pixel
        // for pixel.
        var scaleStep = MathF.Ceiling((MathF.Log2(Math.Clamp(drawnScale / canvasScale, 1 / 32f, 8)) * 4) - 0.02f);
        var scale = IsLarge(sprite, drawnScale)
            ? MathF.Round(sprite.Box.Width * drawnScale) / sprite.Box.Width
            : canvasScale * MathF.Pow(2, scaleStep / 4);
        BakedSprite? found = null;
        foreach (var baked in sprite.Baked)
        {
            if (baked.Scale == scale)
            {
                found = baked;
            }
        }

        if (found is null)
        {
            // Removes scales that were only passed while the sprite grew or shrank, and were never baked.
            sprite.Baked.RemoveAll(baked => baked.Stage == BakedStage.Needed && baked.LastNeededFrame < atlas.Frame - 1);
            found = new BakedSprite(sprite, scale);
            sprite.Baked.Add(found);
        }

        if (found.LastNeededFrame < atlas.Frame - 1)
        {
            found.NeededSinceFrame = atlas.Frame;
        }

        found.LastNeededFrame = atlas.Frame;
        return found;
    }

    private void PlaceBakedSprites()
    {
        for (var uploadedPixels = 0;
             (WaitsForAllPictures || uploadedPixels < MaxUploadedPixels) && baker.TryFetch(out var baked, out var pixels);)
        {
            uploadedPixels += pixels.Bitmap.Width * pixels.Bitmap.Height;
            Place(baked, pixels);
        }
    }

    private void Place(BakedSprite baked, BakedPixels pixels)
    {
        if (baked.Sprite is { NinePatchEdges: null, Source.IsTile: true } sprite && pixels.Area.Width >= sprite.Box.Width)
        {
            baked.OpaqueRows = pixels.FindOpaqueRows();
        }

        atlas.Place(baked, pixels.Bitmap);
        var pageArea = pixels.VisiblePart;
        pageArea.Offset(baked.Bounds.Location);
        baked.PageArea = pageArea;
        baked.Area = pixels.Area;
        baked.Stage = BakedStage.Placed;
    }
}

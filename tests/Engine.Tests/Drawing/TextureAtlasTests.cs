/*
 * Tests texture pages at two levels, with textures that keep their pixels in an array. The first
 * test writes to and drops from a single AtlasPage at random. The second lets a TextureAtlas place
 * thousands of pictures over many frames, where LastNeededFrame tells which are still in use. Both
 * then compare the array with the colour and Bounds of the pictures, including a margin of one
 * pixel.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class TextureAtlasTests
{
    [Fact]
    public void Pictures_on_a_page_keep_their_pixels_and_a_transparent_margin()
    {
        var random = new Random(1);
        var texture = new MemoryTexture(256);
        using var page = new AtlasPage(texture);
        for (var i = 1; i < 3000; i++)
        {
            // When the page is full, Draw returns null and the step drops a picture instead of
            // adding one.
            if (random.Next(3) > 0 && Draw(random.Next(3, 90), random.Next(3, 90), (uint)i) is { } patch)
            {
                page.Regions.Add(patch);
            }
            else if (page.Regions.Count > 0)
            {
                page.Drop(page.Regions[random.Next(page.Regions.Count)]);
            }

            Assert.All(page.Regions, texture.AssertUndamaged);
        }

        Assert.True(page.Regions.Count > 10);

        Picture? Draw(int width, int height, uint color)
        {
            using var pixels = new SKBitmap(width, height);
            MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).Fill(color);
            return page.Write(pixels) is { } area ? new Picture(color) { Page = page, Bounds = area } : null;
        }
    }

    [Fact]
    public void Two_shared_pages_suffice_and_keep_all_pictures_that_are_drawn()
    {
        var random = new Random(1);
        var textures = new List<MemoryTexture>();
        // The list only grows, so its final count tells how many textures the atlas has asked for
        // during the whole test, not just how many it still uses.
        using var atlas = new TextureAtlas(size =>
        {
            textures.Add(new MemoryTexture(size.Width));
            return textures[^1];
        });

        // Some pictures are drawn all the time, while others come and go, as on the pages of a menu.
        List<Picture> alwaysDrawn = [], newlyDrawn = [];
        for (uint color = 1; color < 6000; color++)
        {
            // A round has 20 pictures and begins with the colours 1, 21, 41 and so on. Colour 1
            // starts one too, so Begin has run before the first Place.
            if (color % 20 == 1)
            {
                newlyDrawn.Clear();
                for (var frame = 0; frame < 12; frame++)
                {
                    atlas.Begin(null, 1);
                    // The mark takes the current Frame, so it has to be renewed after each Begin.
                    // The pictures of the previous round miss it for 12 frames, which marks them
                    // as out of use.
                    alwaysDrawn.ForEach(picture => picture.LastNeededFrame = atlas.Frame);
                }
            }

            var picture = new Picture(color) { LastNeededFrame = atlas.Frame };
            var pixels = new SKBitmap(random.Next(3, 380), random.Next(3, 380));
            MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).Fill(color);
            atlas.Place(picture, pixels);
            (color % 50 == 0 && alwaysDrawn.Count < 60 ? alwaysDrawn : newlyDrawn).Add(picture);
        }

        Assert.Equal(2, textures.Count);
        Assert.All(alwaysDrawn.Concat(newlyDrawn), picture => Assert.NotNull(picture.Page));
        // The 60 lasting pictures have the colours 50 to 3000 in steps of 50. The last round adds
        // the colours 5981 to 5999, so 79 pictures remain, and at most 19 of them may be on pages
        // that are not shared.
        Assert.InRange(alwaysDrawn.Concat(newlyDrawn).Count(static picture => picture.Page!.IsShared), 60, 80);
        foreach (var picture in alwaysDrawn.Concat(newlyDrawn).Where(static picture => picture.Page!.IsShared))
        {
            // Single throws unless exactly one texture has the image of the page, so this also
            // checks that shared pages use textures from the factory above.
            textures.Single(texture => texture.Image == picture.Page!.Image).AssertUndamaged(picture);
        }
    }

    private sealed class Picture(uint color) : AtlasRegion
    {
        public uint Color => color;
    }

    private sealed class MemoryTexture(int side) : ITexture
    {
        // The memory of a new texture holds arbitrary values until something is written there.
        private readonly uint[] pixels = [.. Enumerable.Repeat(uint.MaxValue, side * side)];

        public SKImage Image { get; } = SKImage.Create(new SKImageInfo(side, side));

        public void Write(SKRectI area, ReadOnlySpan<uint> newPixels)
        {
            for (var y = 0; y < area.Height; y++)
            {
                newPixels.Slice(y * area.Width, area.Width).CopyTo(pixels.AsSpan(((area.Top + y) * side) + area.Left, area.Width));
            }
        }

        public void AssertUndamaged(AtlasRegion region)
        {
            var area = region.Bounds;
            for (var y = area.Top - 1; y <= area.Bottom; y++)
            {
                // The loop also visits the row above and the row below the area. There the whole
                // span must be 0, while inside only its two ends must be.
                var row = pixels.AsSpan((y * side) + area.Left - 1, area.Width + 2);
                var isInside = y >= area.Top && y < area.Bottom;
                Assert.Equal((0u, 0u), (row[0], row[^1]));
                Assert.False(row[1..^1].ContainsAnyExcept(isInside ? ((Picture)region).Color : 0));
            }
        }

        public void Dispose() => Image.Dispose();
    }
}

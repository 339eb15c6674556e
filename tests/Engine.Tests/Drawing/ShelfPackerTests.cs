/*
 * Allocates and frees areas of a ShelfPacker in random order and compares each new area with a
 * list of those still in use. At the end it frees the rest and asks for the whole space at once.
 */
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class ShelfPackerTests
{
    [Fact]
    public void Allocated_areas_never_overlap_and_can_all_be_freed()
    {
        var random = new Random(1);
        var packer = new ShelfPacker(512, 512);
        var allocatedAreas = new List<SKRectI>();
        for (var i = 0; i < 5000; i++)
        {
            var size = new SKSizeI(random.Next(8, 150), random.Next(8, 150));
            if (random.Next(3) > 0 && packer.Allocate(size.Width, size.Height) is { } corner)
            {
                var area = SKRectI.Create(corner, size);
                Assert.True(new SKRectI(0, 0, 512, 512).Contains(area));
                // Areas that only share an edge do not intersect, so neighbours may touch without
                // a gap.
                Assert.DoesNotContain(allocatedAreas, other => other.IntersectsWith(area));
                allocatedAreas.Add(area);
            }
            else if (allocatedAreas.Count > 0)
            {
                var freedArea = allocatedAreas[random.Next(allocatedAreas.Count)];
                allocatedAreas.Remove(freedArea);
                // Free gets only the corner and the width, so the packer has to know the height
                // itself.
                packer.Free(freedArea.Location, freedArea.Width);
            }
        }

        Assert.True(allocatedAreas.Count > 10);
        allocatedAreas.ForEach(area => packer.Free(area.Location, area.Width));

        // This succeeds only if the freed pieces have been joined again into one space of 512 x
        // 512.
        Assert.Equal(new SKPointI(0, 0), packer.Allocate(512, 512));
    }
}

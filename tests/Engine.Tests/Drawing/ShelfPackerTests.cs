using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class ShelfPackerTests
{
    [Fact]
    public void Taken_areas_never_overlap_and_are_freed_completely()
    {
        var random = new Random(1);
        var packer = new ShelfPacker(512, 512);
        var takenAreas = new List<SKRectI>();
        for (var i = 0; i < 5000; i++)
        {
            var size = new SKSizeI(random.Next(8, 150), random.Next(8, 150));
            if (random.Next(3) > 0 && packer.Allocate(size.Width, size.Height) is { } corner)
            {
                var area = SKRectI.Create(corner, size);
                Assert.True(new SKRectI(0, 0, 512, 512).Contains(area));
                Assert.DoesNotContain(takenAreas, other => other.IntersectsWith(area));
                takenAreas.Add(area);
            }
            else if (takenAreas.Count > 0)
            {
                var freedArea = takenAreas[random.Next(takenAreas.Count)];
                takenAreas.Remove(freedArea);
                packer.Free(freedArea.Location, freedArea.Width);
            }
        }

        Assert.True(takenAreas.Count > 10);
        takenAreas.ForEach(area => packer.Free(area.Location, area.Width));

        Assert.Equal(new SKPointI(0, 0), packer.Allocate(512, 512));
    }
}

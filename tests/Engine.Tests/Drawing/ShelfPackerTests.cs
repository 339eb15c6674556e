using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class ShelfPackerTests
{
    [Fact]
    public void Rooms_never_overlap_and_come_back_whole()
    {
        var random = new Random(1);
        var packer = new ShelfPacker(512, 512);
        var taken = new List<SKRectI>();
        for (var i = 0; i < 5000; i++)
        {
            var size = new SKSizeI(random.Next(8, 150), random.Next(8, 150));
            if (random.Next(3) > 0 && packer.Take(size.Width, size.Height) is { } place)
            {
                var room = SKRectI.Create(place, size);
                Assert.True(new SKRectI(0, 0, 512, 512).Contains(room));
                Assert.DoesNotContain(taken, other => other.IntersectsWith(room));
                taken.Add(room);
            }
            else if (taken.Count > 0)
            {
                var gone = taken[random.Next(taken.Count)];
                taken.Remove(gone);
                packer.Return(gone.Location, gone.Width);
            }
        }

        Assert.True(taken.Count > 10);
        taken.ForEach(room => packer.Return(room.Location, room.Width));

        Assert.Equal(new SKPointI(0, 0), packer.Take(512, 512));
    }
}

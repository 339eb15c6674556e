using Xunit;

namespace Engine.Tests;

public class ArtTests
{
    [Fact]
    public void Every_drawing_of_the_game_can_be_drawn()
    {
        var complaints = new List<string>();
        void Listen(LogLevel level, string text) => complaints.Add(text);
        var cache = Directory.CreateTempSubdirectory("art");
        Log.Written += Listen;
        try
        {
            using var pictures = new Pictures(ContentFolder.Find(), cache.FullName);
            Assert.NotEmpty(pictures.Keys);
            foreach (var key in pictures.Keys)
            {
                var drawing = pictures.Open(key);
                Assert.NotNull(drawing);
                Assert.False(DrawingPen.Measure(drawing).IsEmpty, $"{key} is empty.");
            }
        }
        finally
        {
            Log.Written -= Listen;
            cache.Delete(true);
        }

        Assert.Empty(complaints);
    }
}

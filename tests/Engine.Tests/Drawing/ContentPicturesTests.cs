using Xunit;

namespace Engine.Tests;

public class ContentPicturesTests
{
    [Fact]
    public void All_drawings_of_the_game_can_be_drawn_without_warnings()
    {
        var warnings = new List<string>();
        void AddWarning(LogLevel level, string text) => warnings.Add(text);
        var cacheFolder = Directory.CreateTempSubdirectory("art");
        Log.Written += AddWarning;
        try
        {
            using var pictures = new Pictures(ContentFolder.Find(), cacheFolder.FullName);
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
            Log.Written -= AddWarning;
            cacheFolder.Delete(true);
        }

        Assert.Empty(warnings);
    }
}

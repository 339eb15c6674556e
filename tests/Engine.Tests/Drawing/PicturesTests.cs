using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class PicturesTests
{
    private const string Box = """
        ><g data-toy="10 5 4"><path d="M20 20H80V80H20Z" fill="#B3C3E6"/><path d="M40 40H95V60H40Z" fill="#46507C"/></g>
        """;

    // The light comes from the upper left, also where the picture will be shown mirrored.
    [Theory]
    [InlineData(false, "", 18, 50, 0xFF24163A)]
    [InlineData(false, "", 22, 30, 0xFFEAF2FF)]
    [InlineData(false, "", 30, 30, 0xFFB3C3E6)]
    [InlineData(false, "", 75, 30, 0xFF7A89B8)]
    [InlineData(false, "", 50, 50, 0xFF46507C)]
    [InlineData(false, "", 90, 50, 0x00000000)]
    [InlineData(true, "", 78, 30, 0xFFEAF2FF)]
    [InlineData(true, "", 25, 30, 0xFF7A89B8)]
    [InlineData(false, "ruby>leaf steel>gold", 22, 30, 0xFFFFEB9A)]
    [InlineData(false, "ruby>leaf steel>gold", 30, 30, 0xFFFFC03A)]
    [InlineData(false, "ruby>leaf steel>gold", 50, 50, 0xFF9C4620)]
    public void ToyGroupIsLitFromOneSilhouette(bool mirrored, string ramps, int x, int y, uint color)
    {
        using var art = new Art(("box", Box));
        var sprite = art.Pictures.Get("box", ramps)!;

        using var drawn = art.Draw(mirrored ? sprite.Mirrored : sprite);

        Assert.Equal(new SKColor(color), drawn.GetPixel(x, y));
    }

    [Fact]
    public void MissingPictureGivesNone()
    {
        using var art = new Art();

        Assert.False(art.Pictures.Has("nobody/drew_this"));
        Assert.Null(art.Pictures.Get("nobody/drew_this"));
        Assert.Null(art.Pictures.Open("nobody/drew_this"));
    }
}

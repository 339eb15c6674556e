using SkiaSharp;

namespace Miner;

/// <summary>
/// The background of the mine: its entrance, and in larger windows the mountains above and the tunnels below.
/// </summary>
internal sealed class MineScenery : Box
{
    private static readonly SKColor SkyColor = new(0xFF3A4FC0);
    private static readonly SKColor GroundColor = new(0xFF2A2160);

    public MineScenery()
    {
        Anchor = Anchor.FillTop;
        Children =
        [
            new Gradient(SkyColor, SkyColor, GroundColor) { Touchable = true },
            new Panorama("mine/range") { Anchor = Anchor.FillTop, Height = 1500, Offset = new Vector2(0, -840) },
            MakePart("mine/mountain", 1520, 1400, -700),
            new Panorama("mine/deep") { Anchor = Anchor.FillTop, Height = 2100, Offset = new Vector2(0, 620) },
            MakePart("mine/entrance", 1000, 720, 0),
        ];
    }

    /// <summary>
    /// Makes a picture. Its size, and the distance by which it lies below the upper edge of the entrance, are given for
    /// an entrance that is 1000 wide.
    /// </summary>
    private static Picture MakePart(string key, float width, float height, float offsetY)
    {
        const float Scale = Canvas.Width / 1000;
        return new Picture(key)
        {
            Anchor = Anchor.Top, Width = width * Scale, Height = height * Scale, Offset = new Vector2(0, offsetY * Scale),
        };
    }
}

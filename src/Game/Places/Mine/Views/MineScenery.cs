using SkiaSharp;

namespace Miner;

/// <summary>The way into the mine, the mountains around it, and the galleries that larger windows show below.</summary>
internal sealed class MineScenery : Box
{
    private static readonly SKColor High = new(0xFF3A4FC0);
    private static readonly SKColor Deep = new(0xFF2A2160);

    public MineScenery()
    {
        Anchor = Anchor.FillTop;
        Children =
        [
            new Gradient(High, High, Deep) { Touchable = true },
            new Panorama("mine/range") { Anchor = Anchor.FillTop, Height = 1500, Offset = new Vector2(0, -840) },
            Part("mine/mountain", 1520, 1400, -700),
            new Panorama("mine/deep") { Anchor = Anchor.FillTop, Height = 2100, Offset = new Vector2(0, 620) },
            Part("mine/entrance", 1000, 720, 0),
        ];
    }

    /// <summary>A picture that is drawn for an entrance 1000 wide, and begins so far below its upper edge.</summary>
    private static Picture Part(string key, float width, float height, float below)
    {
        const float Scale = Canvas.Width / 1000;
        return new Picture(key)
        {
            Anchor = Anchor.Top, Width = width * Scale, Height = height * Scale, Offset = new Vector2(0, below * Scale),
        };
    }
}

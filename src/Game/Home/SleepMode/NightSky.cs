/*
 * Builds a night scene from a glow, hills and a fox, and paints the stars itself. The constructor
 * computes the place, size and phase of each star once. Paint scales the places to the current
 * Extent and takes the brightness from the clock, so the stars need no nodes or animations of
 * their own.
 */
using SkiaSharp;

namespace SleepMode;

/// <summary>A dark sky with twinkling stars over quiet hills, as wide as the window.</summary>
internal sealed class NightSky : WindowArea
{
    private const int StarCount = 44;
    private const float Horizon = 1270;
    /// <summary>
    /// The hills picture reaches from 1270 to 1920 and the solid area below starts at 1910, so they
    /// overlap by 10 and leave no gap.
    /// </summary>
    private const float HillsHeight = 650;
    private static readonly SKColor SkyColor = new(0xFF0B071E);
    private static readonly SKColor GlowColor = new(0xFF2E1750);
    private static readonly SKColor NearHillColor = new(0xFF1C1440);

    private readonly (Vector2 Position, float Size, float Phase)[] stars = new (Vector2, float, float)[StarCount];

    private readonly Picture fox = new("sleep/fox")
    {
        Width = 250,
        Tint = new Tint(new SKColor(0xFF8A80B4)),
        Pivot = new Vector2(0.5f, 1),
        Floats = true,
        Anchor = Anchor.At(0.8f, 0),
        Offset = new Vector2(0, 66),
    };

    private Sprite? star;

    public NightSky()
    {
        // Multiples of these irrational steps, modulo 1, spread the stars evenly without visible rows.
        for (var i = 0; i < stars.Length; i++)
        {
            // Star 1 gets x 0.8549, y 0.5698, size 7 + 0.382 * 13 = 11.97 and phase 0.618. The
            // remainder is taken before the multiplication by 13, so sizes run from 7 to just
            // under 20.
            stars[i] = (new Vector2(((i * 0.7549f) + 0.1f) % 1, i * 0.5698f % 1), 7 + (i * 0.382f % 1 * 13), i * 0.618f % 1);
        }

        Fill = SkyColor;
        Children =
        [
            new Picture("ui/glow") { Tint = new Tint(GlowColor), Size = 1700, Floats = true, Anchor = Anchor.At(0.5f, 0.29f) },
            new WindowArea { TopEdge = Horizon + HillsHeight - 10, Fill = NearHillColor },
            new WindowArea
            {
                TopEdge = Horizon,
                Children = [new Picture("sleep/hills") { Fit = PictureFit.Stretch, Anchor = Anchor.FillTop, Height = HillsHeight }, fox],
            },
        ];
    }

    // The sleeping fox breathes.
    protected override void Enabled() => fox.Animate().ScaleTo(new Vector2(1.015f, 1.045f), 1.9f).Loop(toAndFro: true);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        // Kept after the first success. While the picture is null, the stars are left out and the
        // next paint asks again.
        star ??= Game.Pictures.Get("sleep/star");
        if (star is null)
        {
            return;
        }

        foreach (var (position, size, phase) in stars)
        {
            // The sine moves this between 0.1 and 1, which gives an alpha of about 20 to 200
            // below. The phase keeps the stars from twinkling in step.
            var brightness = 0.55f + (0.45f * (float)Math.Sin((Clock.RealTime * 0.5) + (phase * Math.Tau)));
            // Positions are fractions of the area; a y of 0.5 lands at 0.31 of the height, so star
            // centers stay in the upper 62 percent.
            var starCenter = position * Extent * new Vector2(1, 0.62f);
            painter.Draw(star, SKRect.Create(starCenter.X - (size / 2), starCenter.Y - (size / 2), size, size),
                new Tint(new SKColor(0xC9, 0xC2, 0xF2, (byte)(brightness * 200))));
        }
    }
}

using SkiaSharp;

namespace WorldLand;

/// <summary>The sea of clouds with all its lands. It comes closer to one of them.</summary>
public sealed class WorldLandMap : WindowArea
{
    // Clouds are soft: no larger window, and nothing that comes closer, needs more of the drawing than this.
    private const float Shown = 0.7f;
    private const float Closer = 2.3f;
    private const float ZoomTime = 0.5f;
    private const float FadeTime = 0.3f;

    // What the clouds come out of.
    private static readonly SKColor Haze = new(0xFFBCCCF7);

    // In a wider window the lands lie further apart, but not so far that they have nothing to do with each other.
    private const float Widest = 1900;

    // Three columns, which any window has room for.
    private static readonly Vector2[] Places =
    [
        new(0.185f, 0.885f), new(0.83f, 0.875f), new(0.47f, 0.785f), new(0.84f, 0.665f), new(0.175f, 0.68f), new(0.52f, 0.575f),
        new(0.85f, 0.46f), new(0.195f, 0.47f), new(0.5f, 0.37f), new(0.83f, 0.255f), new(0.175f, 0.265f), new(0.49f, 0.165f),
    ];

    private readonly LandElement[] lands =
    [
        .. PlayerService.WorldLandService.Config.Lands.Zip(Places, static (land, place) =>
            new LandElement(land.LandId) { Anchor = Anchor.At(place.X, place.Y) }),
    ];

    private readonly Panorama sea = new("world_land/sea");
    private readonly Box field;

    /// <param name="below">How much of the canvas lies under something else.</param>
    public WorldLandMap(float below)
    {
        sea.Margin = (0, 0, 0, below);
        field = new Box { MaxWidth = Widest, Margin = sea.Margin, Children = [new Way(), .. lands] };
        sea.Alpha = field.Alpha = 0;
        Fill = Haze;
        Children = [sea, field];
    }

    /// <summary>Comes closer to a land, above the window that tells of it.</summary>
    /// <param name="landId">The land.</param>
    /// <param name="line">The line of the canvas on which its middle lies then.</param>
    public void ZoomIn(int landId, float line)
    {
        if (Find(landId) is not { } land)
        {
            return;
        }

        Array.ForEach(lands, static land => land.ShowPlate(false));
        var goal = new Vector2(0, Extent.Y - Canvas.Height + line - (field.Extent.Y / 2));
        var place = new Vector2(land.Frame.MidX, land.Frame.MidY) - (field.Extent / 2);
        Zoom(Closer, goal - (place * Closer));
    }

    public void ZoomOut()
    {
        Array.ForEach(lands, static land => land.ShowPlate(true));
        Zoom(1, Vector2.Zero);
    }

    /// <summary>The button of a land, for a hand to point at.</summary>
    public LandElement? Find(int landId) => lands.ElementAtOrDefault(landId - 1);

    protected override void Created() => Show().Forget();

    /// <summary>Comes out of the haze as soon as it can be drawn.</summary>
    private async Task Show()
    {
        if (sea.Drawing is { } drawing)
        {
            drawing.MostDetail = Shown;
        }

        await Game.Pictures.Prepare([sea.Drawing], Shown);
        await Game.Pictures.Prepare(Places.Select(static (_, land) => LoadSpriteService.LoadLandIcon(land + 1)), LandElement.DrawnSize);
        await GameTask.NextFrame();
        if (IsAlive)
        {
            _ = sea.Animate().FadeTo(1, FadeTime);
            _ = field.Animate().FadeTo(1, FadeTime);
        }
    }

    /// <summary>The sea stays behind where the window would see its end.</summary>
    private void Zoom(float scale, Vector2 way)
    {
        var most = sea.Extent / 2 * (scale - 1);
        field.Animate().ScaleTo(scale, ZoomTime);
        field.Animate().SlideTo(way, ZoomTime);
        sea.Animate().ScaleTo(scale, ZoomTime);
        sea.Animate().SlideTo(Vector2.Clamp(way, -most, most), ZoomTime);
    }

    /// <summary>Leads from land to land.</summary>
    private sealed class Way : Node
    {
        private const float Step = 40;

        private readonly List<Vector2> steps = [];
        private readonly Sprite? step = Game.Pictures.Get("world_land/step");
        private Vector2 laidFor;

        protected override void Paint(Painter painter)
        {
            if (step is null)
            {
                return;
            }

            if (laidFor != Extent)
            {
                laidFor = Extent;
                Lay();
            }

            foreach (var place in steps)
            {
                painter.Draw(step, Matrix3x2.CreateTranslation(place));
            }
        }

        private void Lay()
        {
            steps.Clear();
            for (var i = 1; i < Places.Length; i++)
            {
                var (from, to) = (Places[i - 1] * Extent, Places[i] * Extent);
                var count = MathF.Round(Vector2.Distance(from, to) / Step);
                for (var j = 0; j < count; j++)
                {
                    steps.Add(Vector2.Lerp(from, to, j / count));
                }
            }
        }
    }
}

using SkiaSharp;

namespace WorldLand;

/// <summary>The map of all lands in a sea of clouds. It can zoom in on one of them.</summary>
public sealed class WorldLandMap : WindowArea
{
    // The highest resolution at which the clouds are rendered, also in large windows and when zoomed in. As the clouds
    // are blurred, a higher one would only take more time.
    private const float MaxRenderScale = 0.7f;
    private const float ZoomScale = 2.3f;
    private const float ZoomSeconds = 0.5f;
    private const float FadeInSeconds = 0.3f;

    // The colour of the background until the clouds are rendered.
    private static readonly SKColor BackgroundColor = new(0xFFBCCCF7);

    // The largest width over which the lands are spread in a wide window, so that they still look like one group.
    private const float MaxLandGroupWidth = 1900;

    // The positions of the lands, as shares of the map's width and height. Three columns fit into any window.
    private static readonly Vector2[] LandPositions =
    [
        new(0.185f, 0.885f), new(0.83f, 0.875f), new(0.47f, 0.785f), new(0.84f, 0.665f), new(0.175f, 0.68f), new(0.52f, 0.575f),
        new(0.85f, 0.46f), new(0.195f, 0.47f), new(0.5f, 0.37f), new(0.83f, 0.255f), new(0.175f, 0.265f), new(0.49f, 0.165f),
    ];

    private readonly LandElement[] lands =
    [
        .. PlayerService.WorldLandService.Config.Lands.Zip(LandPositions, static (land, position) =>
            new LandElement(land.LandId) { Anchor = Anchor.At(position.X, position.Y) }),
    ];

    private readonly Panorama sea = new("world_land/sea");
    private readonly Box landGroup;

    /// <param name="coveredHeight">The height at the bottom of the canvas that other views cover.</param>
    public WorldLandMap(float coveredHeight)
    {
        sea.Margin = (0, 0, 0, coveredHeight);
        landGroup = new Box { MaxWidth = MaxLandGroupWidth, Margin = sea.Margin, Children = [new DottedPath(), .. lands] };
        sea.Alpha = landGroup.Alpha = 0;
        Fill = BackgroundColor;
        Children = [sea, landGroup];
    }

    /// <summary>Zooms in on a land and moves it above the modal with its details.</summary>
    /// <param name="landId">The land.</param>
    /// <param name="centerY">The height on the canvas at which the centre of the land lies then.</param>
    public void ZoomIn(int landId, float centerY)
    {
        if (FindLand(landId) is not { } land)
        {
            return;
        }

        Array.ForEach(lands, static land => land.ShowLabels(false));
        var target = new Vector2(0, Extent.Y - Canvas.Height + centerY - (landGroup.Extent.Y / 2));
        var landOffset = new Vector2(land.Frame.MidX, land.Frame.MidY) - (landGroup.Extent / 2);
        Zoom(ZoomScale, target - (landOffset * ZoomScale));
    }

    public void ZoomOut()
    {
        Array.ForEach(lands, static land => land.ShowLabels(true));
        Zoom(1, Vector2.Zero);
    }

    /// <summary>Returns the button of a land.</summary>
    public LandElement? FindLand(int landId) => lands.ElementAtOrDefault(landId - 1);

    protected override void Created() => FadeIn().Forget();

    /// <summary>Fades the map in once its pictures are rendered.</summary>
    private async Task FadeIn()
    {
        if (sea.Drawing is { } drawing)
        {
            drawing.LargestBakedScale = MaxRenderScale;
        }

        await Game.Pictures.Preload([sea.Drawing], MaxRenderScale);
        await Game.Pictures.Preload(
            LandPositions.Select(static (_, land) => LoadSpriteService.LoadLandIcon(land + 1)), LandElement.IslandScale);
        await GameTask.NextFrame();
        if (IsAlive)
        {
            _ = sea.Animate().FadeTo(1, FadeInSeconds);
            _ = landGroup.Animate().FadeTo(1, FadeInSeconds);
        }
    }

    /// <summary>Scales and moves the map. The sea moves less where it would no longer cover the window.</summary>
    private void Zoom(float scale, Vector2 offset)
    {
        var maxSeaOffset = sea.Extent / 2 * (scale - 1);
        landGroup.Animate().ScaleTo(scale, ZoomSeconds);
        landGroup.Animate().MoveTo(offset, ZoomSeconds);
        sea.Animate().ScaleTo(scale, ZoomSeconds);
        sea.Animate().MoveTo(Vector2.Clamp(offset, -maxSeaOffset, maxSeaOffset), ZoomSeconds);
    }

    /// <summary>The dotted path that connects the lands.</summary>
    private sealed class DottedPath : Node
    {
        private const float DotDistance = 40;

        private readonly List<Vector2> dotPositions = [];
        private readonly Sprite? dotPicture = Game.Pictures.Get("world_land/step");
        private Vector2 lastExtent;

        protected override void Paint(Painter painter)
        {
            if (dotPicture is null)
            {
                return;
            }

            if (lastExtent != Extent)
            {
                lastExtent = Extent;
                PlaceDots();
            }

            foreach (var dot in dotPositions)
            {
                painter.Draw(dotPicture, Matrix3x2.CreateTranslation(dot));
            }
        }

        private void PlaceDots()
        {
            dotPositions.Clear();
            for (var i = 1; i < LandPositions.Length; i++)
            {
                var (from, to) = (LandPositions[i - 1] * Extent, LandPositions[i] * Extent);
                var count = MathF.Round(Vector2.Distance(from, to) / DotDistance);
                for (var j = 0; j < count; j++)
                {
                    dotPositions.Add(Vector2.Lerp(from, to, j / count));
                }
            }
        }
    }
}

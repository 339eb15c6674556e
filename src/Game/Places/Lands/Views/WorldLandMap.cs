using SkiaSharp;
using WorldLand.Message;

namespace WorldLand;

/// <summary>The sea of clouds with its lands. It can be dragged about, and comes closer to a land.</summary>
public sealed class WorldLandMap : WindowArea
{
    /// <summary>How large the drawing is shown, if the window is not larger than that.</summary>
    private const float Shown = 0.7f;
    private const float Closer = 2.3f;
    private const float ZoomTime = 0.5f;
    private const float MoveTime = 0.25f;
    private const float FadeTime = 0.3f;

    // As the lower edge of the drawing: closer to the first lands, the sea goes on in it.
    private static readonly SKColor Sky = new(0xFFBCCCF7);
    private static readonly Vector2 Drawing = new(2160, 2880);

    // Where the clouds of the drawing carry something.
    private static readonly Vector2[] Places =
    [
        new(580, 2590), new(1570, 2480), new(1010, 2130), new(1660, 1930), new(520, 1760), new(1180, 1560),
        new(1700, 1330), new(620, 1290), new(1120, 1010), new(1660, 760), new(560, 760), new(1080, 420),
    ];

    private readonly LandElement[] lands =
    [
        .. PlayerService.WorldLandService.Config.Lands.Zip(Places, static (land, place) =>
            new LandElement(land.LandId) { Anchor = Anchor.At(place.X / Drawing.X, place.Y / Drawing.Y) }),
    ];

    private readonly Picture sea = new("world_land/map") { Anchor = Anchor.Fill };
    private readonly Scroll scroll;

    // What the player has yet to be shown, while the map is closer to another land.
    private int newLand;
    private bool isClose;

    /// <param name="below">How much of the canvas lies under something else.</param>
    public WorldLandMap(float below)
    {
        Fill = Sky;
        scroll = new Scroll
        {
            Across = true,
            HasBar = false,
            Margin = (0, 0, 0, below),
            Alpha = 0,
            Content = new Sheet { Children = [sea, .. lands] },
        };
        Children = [scroll];
    }

    /// <summary>Shows a land in the middle, as far as the map goes.</summary>
    public void MoveCameraToPosition(int landId, float seconds = MoveTime)
    {
        if (Find(landId) is { } land)
        {
            scroll.ScrollTo(land, seconds);
        }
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

        isClose = true;
        Array.ForEach(lands, static land => land.ShowPlate(false));
        scroll.ScrollTo(land, MoveTime);
        var middle = scroll.Extent / 2;
        var frame = land.Frame;
        var place = new Vector2(frame.MidX, frame.MidY) - scroll.Goal;
        var goal = new Vector2(Extent.X / 2, Extent.Y - Canvas.Height + line);
        scroll.Animate().ScaleTo(Closer, ZoomTime);
        scroll.Animate().SlideTo(goal - middle - ((place - middle) * Closer), ZoomTime);
    }

    public void ZoomOut()
    {
        isClose = false;
        Array.ForEach(lands, static land => land.ShowPlate(true));
        MoveCameraToPosition(newLand, ZoomTime);
        newLand = 0;
        scroll.Animate().ScaleTo(1, ZoomTime);
        scroll.Animate().SlideTo(Vector2.Zero, ZoomTime);
    }

    /// <summary>The button of a land, for a hand to point at.</summary>
    public LandElement? Find(int landId) => lands.ElementAtOrDefault(landId - 1);

    protected override void Created()
    {
        WorldMessenger.Sub<UnlockNewLand>(message =>
        {
            if (isClose)
            {
                newLand = message.LandId;
            }
            else
            {
                MoveCameraToPosition(message.LandId);
            }
        }).AddTo(this);
        Show().Forget();
    }

    /// <summary>Comes out of the haze as soon as it can be drawn.</summary>
    private async Task Show()
    {
        if (sea.Sprite is { } drawing)
        {
            drawing.MostDetail = Shown;
        }

        await Game.Pictures.Prepare([sea.Sprite], Shown);
        await Game.Pictures.Prepare(Places.Select(static (_, land) => LoadSpriteService.LoadLandIcon(land + 1)), LandElement.DrawnSize);
        await GameTask.NextFrame();
        if (IsAlive)
        {
            MoveCameraToPosition(PlayerService.WorldLandService.GetNewestLand(), seconds: 0);
            _ = scroll.Animate().FadeTo(1, FadeTime);
        }
    }

    /// <summary>As large as the drawing is shown, and at least as the window.</summary>
    private sealed class Sheet : Box
    {
        protected override Vector2 MeasureContent(Vector2 room)
        {
            var seen = Game.Canvas.Visible;
            return Drawing * Math.Max(Shown, Math.Max(seen.Width / Drawing.X, seen.Height / Drawing.Y));
        }
    }
}

namespace MiniGame;

/// <summary>The background of the mini game: a room of a tower, and in larger windows the tower and the sky.</summary>
internal sealed class MiniGameScenery : WindowArea
{
    private const float PartWidth = 1300;
    private const float CloudHeight = 320;

    private readonly Panorama sky = new("tower/sky") { Anchor = Anchor.Fill };
    private readonly Panorama clouds = new("tower/clouds") { Anchor = Anchor.FillBottom, Height = CloudHeight };

    private readonly Picture[] towerParts =
    [
        MakePart("tower/spire", 760, -1400), MakePart("tower/shaft", 1300, 1660), MakePart("tower/floor", 2130, -35),
    ];

    public MiniGameScenery()
    {
        // Until the picture of the room is rendered, a dark area hides the sky behind it.
        var darkArea = new Node { Anchor = Anchor.Middle, Width = Canvas.Width, Height = Canvas.Height, Fill = Palette.Backdrop };
        Children = [sky, towerParts[0], towerParts[1], clouds, darkArea, towerParts[2]];
    }

    /// <summary>Recolours the background for a kind of room.</summary>
    public void Show(MiniGameRoomType room)
    {
        sky.Ramps = clouds.Ramps = MiniGameHelper.GetSkinName(room);
        Array.ForEach(towerParts, part => part.Ramps = sky.Ramps);
    }

    /// <summary>Makes a picture of a part of the tower, at a distance below the middle of the window.</summary>
    private static Picture MakePart(string key, float height, float offsetY) => new(key)
    {
        Anchor = Anchor.Middle, Width = PartWidth, Height = height, Offset = new Vector2(0, offsetY),
    };
}

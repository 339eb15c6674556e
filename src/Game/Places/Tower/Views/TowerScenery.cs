namespace MiniGame;

/// <summary>The hall of a floor, and what larger windows show around it: the rest of the tower, in a sky full of clouds.</summary>
internal sealed class TowerScenery : WindowArea
{
    private const float Wide = 1300;
    private const float CloudHeight = 320;

    private readonly Panorama sky = new("tower/sky") { Anchor = Anchor.Fill };
    private readonly Panorama clouds = new("tower/clouds") { Anchor = Anchor.FillBottom, Height = CloudHeight };

    private readonly Picture[] tower =
    [
        Part("tower/spire", 760, -1400), Part("tower/shaft", 1300, 1660), Part("tower/floor", 2130, -35),
    ];

    public TowerScenery()
    {
        // Until the hall has been drawn for the first time, there is no sky in its place.
        var dark = new Node { Anchor = Anchor.Middle, Width = Canvas.Width, Height = Canvas.Height, Fill = Palette.Night };
        Children = [sky, tower[0], tower[1], clouds, dark, tower[2]];
    }

    /// <summary>Shows all in the colours of a kind of room.</summary>
    public void Show(MiniGameRoomType room)
    {
        sky.Ramps = clouds.Ramps = MiniGameHelper.GetSkinName(room);
        Array.ForEach(tower, part => part.Ramps = sky.Ramps);
    }

    /// <summary>A part of the tower, so far below the middle of the window.</summary>
    private static Picture Part(string key, float height, float below) => new(key)
    {
        Anchor = Anchor.Middle, Width = Wide, Height = height, Offset = new Vector2(0, below),
    };
}

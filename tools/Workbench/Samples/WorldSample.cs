namespace Workbench;

/// <summary>
/// Shows a hero who runs along the road with enemies behind, and buttons for the camera and the scenery.
/// </summary>
public sealed class WorldSample : Box
{
    private static readonly string[] Backgrounds =
    [
        .. Game.Pictures.Keys.Where(static key => key.StartsWith("backgrounds/", StringComparison.Ordinal)).Order(),
    ];

    private static readonly CameraShake[] Shakes =
    [
        CameraShake.Tap, CameraShake.Hit, CameraShake.Blast, CameraShake.Slam, CameraShake.Quake, CameraShake.Storm,
    ];

    private readonly Scenery scenery = new();
    private int backgroundIndex = Array.IndexOf(Backgrounds, "backgrounds/bg11");
    private int shakeIndex;
    private bool isCameraFar;
    private bool isSheetOpen;

    protected override Node Build() => new Row
    {
        Padding = 24,
        Gap = 16,
        Align = Anchor.FillBottom,
        Anchor = Anchor.FillBottom,
        Children =
        [
            MakeButton("Background", () => scenery.Show(Backgrounds[++backgroundIndex % Backgrounds.Length], seconds: 1)),
            MakeButton("Shake", () => Game.World.Camera.Shake(Shakes[shakeIndex++ % Shakes.Length])),
            MakeButton("Far", () => Game.World.Camera.ZoomTo((isCameraFar = !isCameraFar) ? 13 : Camera.DefaultSize, 1)),
            MakeButton("Sheet", () =>
            {
                isSheetOpen = !isSheetOpen;
                Game.World.Camera.Reframe(isSheetOpen ? 800 : 1308, isSheetOpen ? 1 : 1.45f, 0.25f);
            }),
            MakeButton("Speed", () => Clock.Scale = Clock.Scale > 1 ? 1 : 2),
        ],
    };

    protected override void Created()
    {
        var road = Game.Scene.Root.Add(new SceneObject("Road") { Components = [scenery] });
        scenery.Show(Backgrounds[backgroundIndex]);
        var hero = Add(road, "heroes/hero_101", 0, 0);
        Game.World.Camera.Follow(hero);
        for (var i = 0; i < 5; i++)
        {
            Add(road, $"enemies/enemy_e{i + 1}", -2.2f - (i * 1.1f), (i % 3 * 1.2f) - 1.25f);
        }
    }

    private static SceneObject Add(SceneObject road, string figure, float x, float depth)
    {
        var visual = new FigureVisual(figure);
        visual.Figure.Play("run", loop: true);
        return road.Add(new SceneObject(figure)
        {
            Position = new Vector2(x, 0),
            Depth = depth,
            Components = [visual, new SteadyMovement(3)],
        });
    }

    private static Button MakeButton(string text, Action onClick) =>
        new(ButtonStyle.Blue, text) { Grow = 1, Height = 96, Clicked = onClick };
}

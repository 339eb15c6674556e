/*
 * Fills a game with a fixed, repeatable load for measuring. AddTo builds a road with scenery and a
 * moving walker that the camera follows, and hangs the figures and particles on the walker, so
 * they travel along and stay in view. On top of that it adds an interface of two layers: the
 * Counters, which change their labels in Update, and a static sheet, which MakeSheet puts together
 * from tabs, rows and cards. AddTo needs a game whose scene, camera, pictures and interface are
 * ready.
 */
using SkiaSharp;

namespace Workbench;

/// <summary>
/// A scene that is larger than any battle: 60 fighting figures, 300 particles, 60 numbers and a full sheet.
/// </summary>
internal static class HeavyScene
{
    private const int FigureCount = 60;
    private const int NumberCount = 60;

    // The figures are distributed over this number of depths.
    private const int DepthCount = 5;
    private static readonly ParticleStyle[] ParticleStyles = [ParticleStyle.Leaves, ParticleStyle.Sparks, ParticleStyle.Embers];

    public static void AddTo(Game game)
    {
        var road = game.Scene.Root.Add(new SceneObject("Road"));
        var scenery = new Scenery();
        road.Add(new SceneObject("Scenery") { Components = [scenery] });
        scenery.Show("backgrounds/bg11");
        game.World.Camera.Reframe(800, 1, 0);
        game.World.Camera.Follow(road.Add(new SceneObject("Walker") { Components = [new SteadyMovement(1)] }));
        // The walker was created inside the call above, so it is fetched as the last child of the
        // road. Adding another child in between would make this pick the wrong object.
        var walker = road.Children[^1];

        // Heroes come first, then those enemies whose key ends in a digit. Both groups are sorted,
        // so figure i gets the same actor in each run with the same content.
        string[] actors =
        [
            .. game.Pictures.Keys.Where(static key => key.StartsWith("heroes/", StringComparison.Ordinal)).Order(),
            .. game.Pictures.Keys.Where(static key => key.StartsWith("enemies/enemy_e", StringComparison.Ordinal) && char.IsDigit(key[^1]))
                .Order(),
        ];
        for (var i = 0; i < FigureCount; i++)
        {
            // The index alone decides how a figure looks. Figure 7 has no trail (7 % 5 is 2),
            // faces left because 7 is odd, and runs because 7 is no multiple of 3. It stands in
            // column 7 / 5 = 1, at x = 0.75 - 4.2 = -3.45, and at depth 2 - 2 = 0.
            var visual = new FigureVisual(actors[i % actors.Length]) { HasTrail = i % DepthCount == 0 };
            visual.Figure.FacesLeft = i % 2 == 1;
            visual.Figure.Play(i % 3 == 0 ? "attack1" : "run", loop: true);
            walker.Add(new SceneObject(actors[i % actors.Length])
            {
                Position = new Vector2((i / DepthCount * 0.75f) - 4.2f, 0),
                Depth = (i % DepthCount) - 2,
                Components = [visual],
            });
        }

        foreach (var style in ParticleStyles)
        {
            var particles = new ParticleVisual(style, 100) { DrawRadius = 20 };
            particles.Particles.Area = new SKRect(-600, -700, 600, 0);
            // Keeps about 100 particles or more alive at this rate: with a shortest life of 2
            // seconds, 50 appear per second, and each lasts at least 2 seconds.
            particles.Particles.ParticlesPerSecond = 100 / style.LifeSeconds.Min;
            walker.Add(new SceneObject(style.Picture) { Components = [particles] });
        }

        game.Interface.Add(new Box { Children = [new Counters(), MakeSheet()] });
    }

    private static Column MakeSheet() => new()
    {
        Anchor = Anchor.FillBottom,
        Height = 1000,
        Background = "ui/panel",
        Padding = (28, 24),
        Gap = 16,
        Children =
        [
            new Row { Gap = 8, Children = [.. Enumerable.Range(0, 5).Select(static i => MakeTab($"Sheet {i + 1}", i == 1))] },
            .. Enumerable.Range(1, 4).Select(static i => MakeRow(i)),
            new Grid { Columns = 6, Gap = 12, Children = [.. Enumerable.Range(101, 12).Select(static id => MakeCard(id))] },
        ],
    };

    private static Box MakeTab(string text, bool isOn) => new()
    {
        Grow = 1,
        Height = 76,
        Background = isOn ? "ui/tab_on" : "ui/tab_off",
        Children = [new Label(text, TextStyle.Strong) { Align = TextAlign.Center }],
    };

    /// <summary>
    /// The float divisor matters: rows 1 to 4 fill their bars to 0.2, 0.4, 0.6 and 0.8, while an
    /// integer division would leave them all at 0.
    /// </summary>
    private static Row MakeRow(int number) => new()
    {
        Height = 107,
        Background = "ui/row",
        Padding = (12, 8, 12, 13),
        Gap = 20,
        Children =
        [
            new Box { Size = 84, Background = "ui/well", Children = [new Picture("stat_type/attack") { Size = 70 }] },
            new Column
            {
                Grow = 1,
                Gap = 4,
                Children = [new Label($"Attack {number}", TextStyle.Strong), new ProgressBar { Value = number / 5f, Height = 26 }],
            },
            new Label("12.48A", TextStyle.Strong),
            new Button(ButtonStyle.Green)
            {
                Width = 262,
                Height = 86,
                Children = [new Picture("icon_currency/gold") { Size = 50 }, new Label("2.1A", TextStyle.Button)],
            },
        ],
    };

    private static Button MakeCard(int hero) => new()
    {
        Size = 150,
        Background = "ui/card_epic",
        Children = [new Picture($"icon_hero/{hero}") { Size = 130 }],
    };

    /// <summary>Numbers that rise above the figures and change in each frame.</summary>
    private sealed class Counters : Box, IUpdate
    {
        /// <summary>
        /// The labels are kept in a field because Build puts these same instances into the tree and
        /// Update changes them there. They form rows of ten: label 23 sits at x = 20 + 3 * 106 =
        /// 338 and y = 260 + 2 * 60 = 380.
        /// </summary>
        private readonly NumberLabel[] numbers =
        [
            .. Enumerable.Range(0, NumberCount).Select(static i => new NumberLabel(TextStyle.Strong)
            {
                Floats = true,
                Anchor = Anchor.TopLeft,
                Offset = new Vector2(20 + (i % 10 * 106), 260 + (i / 10 * 60)),
            }),
        ];

        protected override Node Build() => new Box { Children = numbers };

        public void Update()
        {
            for (var i = 0; i < NumberCount; i++)
            {
                // The value grows by 7919 * (i + 1) per frame, which is no multiple of 99999 for
                // these labels, so each text differs from the one before and cannot be reused.
                numbers[i].Set((Clock.Frame * 7919 * (i + 1)) % 99999);
                // The minus applies before the remainder, so the result runs from 0 to -59 and
                // then jumps back to 0. In frame 10, label 4 gets -(10 + 52) % 60 = -2. The 13
                // keeps neighbours out of step.
                numbers[i].Position = new Vector2(0, -(Clock.Frame + (i * 13)) % 60);
            }
        }
    }
}

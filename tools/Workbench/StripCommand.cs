using SkiaSharp;

namespace Workbench;

/// <summary>Draws motions as film strips: frames at equal intervals, one row for each motion.</summary>
public sealed class StripCommand : ICommand
{
    // Shows the ragdoll of a defeated figure, which is simulated and not a motion of the drawing.
    private const string RagdollMotion = "thrown";
    private static readonly SKColor MeadowColor = new(0xFFDDEBC8);
    private static readonly SKColor NightColor = new(0xFF5A5290);
    private static readonly SKColor PathColor = new(0x60FFF3C6);

    private static readonly Dictionary<string, ParticleStyle> ParticleStyles = new()
    {
        ["dust"] = ParticleStyle.Dust,
        ["sparks"] = ParticleStyle.Sparks,
        ["leaves"] = ParticleStyle.Leaves,
        ["embers"] = ParticleStyle.Embers,
        ["petals"] = ParticleStyle.Petals,
        ["snow"] = ParticleStyle.Snow,
        ["bubbles"] = ParticleStyle.Bubbles,
    };

    public string Name => "strip";

    public string Usage =>
        "DRAWING [MOTION,MOTION...] OUT.png [--facing left] [--skin RAMPS] [--hold Picture] [--count 12] [--size 200]";

    public string Help =>
        """
        Draws motions of a figure or an effect as film strips. Motions that are joined by + are played one after another.
                DRAWING  may also be a kind of particles: dust, sparks, leaves, embers, petals, snow or bubbles
                MOTION   may also be "thrown", the ragdoll of a defeated figure
        """;

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var keys = arguments[0].Split(',')
            .Select(name => ParticleStyles.ContainsKey(name) ? name : FindDrawing(studio.Game.Pictures, name)).ToArray();
        var motions = arguments.Count > 2 ? arguments[1].Split(',') : [""];
        var count = arguments.Number("count", 12);
        var cellSize = arguments.Number("size", 200);
        var rows = (from key in keys from motion in motions select (Key: key, Motion: motion)).ToArray();
        studio.Save(arguments[arguments.Count - 1], new SKSizeI(cellSize * count, cellSize * rows.Length), 1, painter =>
        {
            for (var i = 0; i < rows.Length; i++)
            {
                var area = SKRect.Create(0, i * cellSize, cellSize * count, cellSize);
                if (ParticleStyles.TryGetValue(rows[i].Key, out var style))
                {
                    DrawParticles(painter, style, area, count);
                    continue;
                }

                var figure = new Figure(rows[i].Key)
                {
                    FacesLeft = arguments.Option("facing") == "left",
                    Skin = arguments.Option("skin") ?? "",
                };
                if (arguments.Option("hold") is { } picture)
                {
                    figure.HoldPicture("weapon", picture);
                }

                var names = rows[i].Motion.Length > 0 ? rows[i].Motion.Split('+')
                    : new[] { "start", "loop", "end" }.Where(figure.Has).ToArray();
                DrawRow(painter, figure, names, area, count);
            }
        });
        return 0;
    }

    private static string FindDrawing(Pictures pictures, string name) =>
        pictures.Keys.FirstOrDefault(key => key == name || key.EndsWith("/" + name, StringComparison.Ordinal)) ??
        throw new UsageException($"There is no drawing called {name}.");

    // Draws a burst of particles, followed by a steady flow.
    private static void DrawParticles(Painter painter, ParticleStyle style, SKRect area, int count)
    {
        painter.Fill(area, NightColor);
        var cellSize = area.Height;
        var particles = new Particles(style) { ParticlesPerSecond = 12 / style.LifeSeconds.Max, Area = new SKRect(-40, -10, 40, 10) };
        particles.Burst(10);
        for (var i = 0; i < count; i++)
        {
            painter.Push(Matrix3x2.CreateScale(cellSize / 400) *
                         Matrix3x2.CreateTranslation((i + 0.5f) * cellSize, area.MidY));
            particles.Draw(painter);
            painter.Pop();
            for (var frame = 0; frame < 10; frame++)
            {
                particles.Advance(style.LifeSeconds.Max / count / 10);
            }
        }
    }

    private static void DrawRow(Painter painter, Figure figure, string[] motions, SKRect area, int count)
    {
        var box = figure.Box;
        var cellSize = area.Height;
        var scale = cellSize / Math.Max(box.Width, box.Height) * 0.86f;
        var groundY = area.Top + (cellSize - box.Height * scale) / 2 - box.Top * scale;
        painter.Fill(area, motions[0] is "start" or "loop" ? NightColor : MeadowColor);
        painter.Fill(SKRect.Create(area.Left, groundY - cellSize * 0.02f, area.Width, cellSize * 0.05f), PathColor);
        var seconds = motions.Sum(figure.LengthOf);
        if (motions[0] == RagdollMotion)
        {
            seconds = 1.7f;
            figure.Throw(new Vector2(-500, -1200));
        }

        figure.Play(motions[0]);
        foreach (var motion in motions[1..])
        {
            figure.Queue(motion);
        }

        for (var i = 0; i < count; i++)
        {
            painter.Push(Matrix3x2.CreateScale(scale) *
                         Matrix3x2.CreateTranslation((i + 0.5f) * cellSize - box.MidX * scale, groundY));
            figure.Draw(painter);
            painter.Pop();
            figure.Advance(seconds / count);
        }
    }
}

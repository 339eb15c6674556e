using SkiaSharp;

namespace Gameplay;

/// <summary>The moving parts of the scenery: drifting clouds and water, and weather.</summary>
/// <remarks>
/// Attributes in the SVG file of the scenery define them: data-weather on its root, and data-current on its layers. A
/// layer named clouds drifts without one. Nothing moves in simulations, which don't draw.
/// </remarks>
public sealed class SceneryAnimation : Component
{
    // Speed of clouds in layer widths per second. They need some minutes to pass.
    private const float CloudSpeed = 0.004f;
    private const string CloudLayerName = "clouds";

    // The areas around the middle of the view in which weather particles appear, in the units of a figure's canvas.
    private static readonly SKRect AirArea = new(-1500, -1100, 1500, -300);
    private static readonly SKRect GroundArea = new(-1500, -260, 1500, 0);

    private readonly List<SceneObject> parts = [];

    /// <summary>Replaces the moving parts after another scenery was shown.</summary>
    public void Begin(Scenery scenery)
    {
        foreach (var part in parts)
        {
            part.Destroy();
        }

        parts.Clear();
        if (!Game.Options.Draws)
        {
            return;
        }

        foreach (var layer in scenery.Layers)
        {
            var speed = layer.Name == CloudLayerName && !layer.HasRoof ? new Vector2(CloudSpeed, 0) : layer.DriftSpeed;
            if (speed != Vector2.Zero)
            {
                AddPart(new BackgroundScroller { Layer = layer, SpeedX = speed.X, SpeedY = speed.Y });
            }
        }

        if (CreateWeather(Game.Pictures.Open(scenery.Key)?["weather"]) is { } weather)
        {
            AddPart(weather, new BackgroundStatic());
        }
    }

    private static ParticleVisual? CreateWeather(string? name) => name switch
    {
        "snow" => CreateParticles(ParticleStyle.Snow, AirArea, 4),
        "leaves" => CreateParticles(ParticleStyle.Leaves, AirArea, 1),
        "petals" => CreateParticles(ParticleStyle.Petals, AirArea, 1.6f),
        "embers" => CreateParticles(ParticleStyle.Embers, GroundArea, 4),
        "bubbles" => CreateParticles(ParticleStyle.Bubbles, GroundArea, 2.5f),
        _ => null,
    };

    private static ParticleVisual CreateParticles(ParticleStyle style, SKRect area, float rate)
    {
        // The particles are drawn behind the fighters, so that they don't cover them.
        var visual = new ParticleVisual(style, 40) { Layer = WorldLayer.Back, DrawRadius = 20, Alpha = 0.8f };
        (visual.Particles.Area, visual.Particles.ParticlesPerSecond) = (area, rate);
        return visual;
    }

    private void AddPart(params Component[] components) => parts.Add(Object.Add(new SceneObject { Components = components }));
}

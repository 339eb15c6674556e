using SkiaSharp;

namespace Gameplay;

/// <summary>What moves in a land by itself: its clouds and waters drift, and something is always in the air.</summary>
/// <remarks>The drawing says what: data-weather on its root, data-current on its layers. Where nobody watches, it stands still.</remarks>
public sealed class LivingLand : Component
{
    // In widths a second: a cloud needs some minutes to pass.
    private const float Wind = 0.004f;
    private const string Clouds = "clouds";

    // How far around the middle of the view things are in the air, and how high, in units of figures.
    private static readonly SKRect Air = new(-1500, -1100, 1500, -300);
    private static readonly SKRect Ground = new(-1500, -260, 1500, 0);

    private readonly List<SceneObject> parts = [];

    /// <summary>Brings a land to life that has just been shown.</summary>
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
            var current = layer.Name == Clouds && !layer.HasRoof ? new Vector2(Wind, 0) : layer.Current;
            if (current != Vector2.Zero)
            {
                Add(new BackgroundScroller { Img = layer, SpeedX = current.X, SpeedY = current.Y });
            }
        }

        if (Weather(Game.Pictures.Open(scenery.Key)?["weather"]) is { } weather)
        {
            Add(weather, new BackgroundStatic());
        }
    }

    private static ParticleVisual? Weather(string? name) => name switch
    {
        "snow" => InAir(ParticleStyle.Snow, Air, 4),
        "leaves" => InAir(ParticleStyle.Leaves, Air, 1),
        "petals" => InAir(ParticleStyle.Petals, Air, 1.6f),
        "embers" => InAir(ParticleStyle.Embers, Ground, 4),
        "bubbles" => InAir(ParticleStyle.Bubbles, Ground, 2.5f),
        _ => null,
    };

    private static ParticleVisual InAir(ParticleStyle style, SKRect area, float rate)
    {
        // Behind the fighters: what drifts by must not hide them.
        var visual = new ParticleVisual(style, 40) { Layer = WorldLayer.Back, Reach = 20, Alpha = 0.8f };
        (visual.Particles.Area, visual.Particles.Rate) = (area, rate);
        return visual;
    }

    private void Add(params Component[] components) => parts.Add(Object.Add(new SceneObject { Components = components }));
}

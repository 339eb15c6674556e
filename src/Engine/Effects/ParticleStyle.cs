using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The look and the movement of particles.</summary>
/// <remarks>Lengths are in canvas units of figures (<see cref="Figure.UnitsPerWorldUnit"/>).</remarks>
/// <param name="Picture">The key of the drawing, such as particles/leaf.</param>
public sealed record ParticleStyle(string Picture)
{
    /// <summary>The dust of steps and falling objects.</summary>
    public static readonly ParticleStyle Dust = new("particles/dust")
    {
        LifeSeconds = (0.35f, 0.6f), Speed = (120, 460), Direction = -90, Spread = 160, Gravity = new Vector2(0, -60), Drag = 5,
        Size = (0.5f, 1.1f), Growth = 1.5f, Spin = 60,
    };

    /// <summary>The sparks of metal and hits.</summary>
    public static readonly ParticleStyle Sparks = new("particles/spark")
    {
        LifeSeconds = (0.25f, 0.5f), Speed = (260, 680), Spread = 360, Gravity = new Vector2(0, 900), Drag = 3,
        Size = (0.35f, 0.8f), Growth = 0.1f, Spin = 240,
    };

    public static readonly ParticleStyle Leaves = new("particles/leaf")
    {
        LifeSeconds = (5, 8), Speed = (40, 90), Direction = 115, Spread = 40, Gravity = new Vector2(-6, 5), Drag = 0.2f,
        Size = (0.5f, 0.9f), Spin = 120, Sway = 46,
    };

    public static readonly ParticleStyle Embers = new("particles/ember")
    {
        LifeSeconds = (1.6f, 3), Speed = (40, 130), Direction = -90, Spread = 60, Gravity = new Vector2(0, -30), Drag = 0.4f,
        Size = (0.3f, 0.7f), Growth = 0.3f, Sway = 26,
    };

    public static readonly ParticleStyle Petals = Leaves with
    {
        Picture = "particles/petal",
        Speed = (30, 70),
        Size = (0.35f, 0.65f),
        Sway = 60,
    };

    public static readonly ParticleStyle Snow = new("particles/snow")
    {
        LifeSeconds = (6, 9), Speed = (70, 130), Direction = 100, Spread = 20, Size = (0.2f, 0.55f), Sway = 30,
    };

    public static readonly ParticleStyle Bubbles = new("particles/bubble")
    {
        LifeSeconds = (1.4f, 2.6f), Speed = (50, 110), Direction = -90, Spread = 40, Gravity = new Vector2(0, -40), Drag = 0.3f,
        Size = (0.3f, 0.9f), Growth = 1.25f, Sway = 18,
    };

    /// <summary>Small flames that rise slowly.</summary>
    public static readonly ParticleStyle Souls = new("particles/soul")
    {
        LifeSeconds = (1.8f, 3), Speed = (40, 80), Direction = -90, Spread = 50, Gravity = new Vector2(0, -20), Drag = 0.3f,
        Size = (0.4f, 0.8f), Growth = 0.5f, Sway = 24,
    };

    /// <summary>Scraps of paper that fall when there is something to celebrate.</summary>
    public static readonly ParticleStyle Confetti = new("particles/confetti")
    {
        LifeSeconds = (2.5f, 4), Speed = (60, 700), Direction = 90, Spread = 150, Gravity = new Vector2(0, 260), Drag = 1.2f,
        Size = (0.6f, 1), Spin = 260, Sway = 40,
        Colors = [new(0xFFFF5F6D), new(0xFFFFC03A), new(0xFF55ADF6), new(0xFF6BCB5E), new(0xFFFF78B6), new(0xFFB878FF)],
    };

    /// <summary>The shortest and the longest time for which a particle exists, in seconds.</summary>
    public (float Min, float Max) LifeSeconds { get; init; } = (1, 1);

    /// <summary>The lowest and the highest speed at the start, in units a second.</summary>
    public (float Min, float Max) Speed { get; init; }

    /// <summary>The direction in which particles start, in degrees clockwise from the right.</summary>
    public float Direction { get; init; }

    /// <summary>The angle over which the directions spread, in degrees.</summary>
    public float Spread { get; init; }

    /// <summary>The acceleration of the particles, in units a second squared.</summary>
    public Vector2 Gravity { get; init; }

    /// <summary>How much the air slows particles: their speed falls by the factor exp(-Drag) in each second.</summary>
    public float Drag { get; init; }

    /// <summary>The smallest and the largest size, as shares of the drawing.</summary>
    public (float Min, float Max) Size { get; init; } = (1, 1);

    /// <summary>The size at the end of a particle's life, as a share of that at its start.</summary>
    public float Growth { get; init; } = 1;

    /// <summary>The fastest rotation in degrees a second, in both directions.</summary>
    public float Spin { get; init; }

    /// <summary>How far particles swing from side to side.</summary>
    public float Sway { get; init; }

    /// <summary>Colours by which successive particles are multiplied, if there are any.</summary>
    public SKColor[] Colors { get; init; } = [];
}

using SkiaSharp;

namespace Engine;

/// <summary>How a picture is coloured when it is drawn. The default changes nothing.</summary>
public readonly struct Tint : IEquatable<Tint>
{
    // Inverted, so that the default is white, which changes nothing.
    private readonly uint taken;

    /// <summary>
    /// Multiplies the picture by a colour with its alpha. Flash lights it up: at 1 only the outlines are still dark.
    /// </summary>
    public Tint(SKColor color, float flash = 0)
    {
        taken = ~(uint)color;
        Flash = flash;
    }

    public SKColor Color => new(~taken);

    public float Flash { get; }

    /// <summary>
    /// How much the picture fades into the colour of the air, from 0 to 1, as things do that are far away.
    /// </summary>
    public float Haze { get; init; }

    public bool Equals(Tint other) => taken == other.taken && Flash == other.Flash && Haze == other.Haze;

    public override bool Equals(object? obj) => obj is Tint other && Equals(other);

    public static bool operator ==(Tint one, Tint other) => one.Equals(other);

    public static bool operator !=(Tint one, Tint other) => !one.Equals(other);

    public override int GetHashCode() => HashCode.Combine(taken, Flash, Haze);
}

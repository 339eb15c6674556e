using SkiaSharp;

namespace Engine;

/// <summary>How a picture is coloured when it is drawn. The default changes nothing.</summary>
public readonly struct Tint : IEquatable<Tint>
{
    // The inverted colour, so that the default of the struct is white, which changes nothing.
    private readonly uint invertedColor;

    /// <summary>
    /// Multiplies the picture by a colour and its alpha. A flash from 0 to 1 then makes it lighter, except for its dark
    /// outlines.
    /// </summary>
    public Tint(SKColor color, float flash = 0)
    {
        invertedColor = ~(uint)color;
        Flash = flash;
    }

    public SKColor Color => new(~invertedColor);

    public float Flash { get; }

    /// <summary>
    /// How much the picture fades into the colour of the air, from 0 to 1, because it is far away.
    /// </summary>
    public float Haze { get; init; }

    public bool Equals(Tint other) => invertedColor == other.invertedColor && Flash == other.Flash && Haze == other.Haze;

    public override bool Equals(object? obj) => obj is Tint other && Equals(other);

    public static bool operator ==(Tint one, Tint other) => one.Equals(other);

    public static bool operator !=(Tint one, Tint other) => !one.Equals(other);

    public override int GetHashCode() => HashCode.Combine(invertedColor, Flash, Haze);
}

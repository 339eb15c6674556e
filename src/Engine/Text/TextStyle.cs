using SkiaSharp;

namespace Engine;

public enum TextAlign { Left, Center, Right }

/// <summary>The size, weight, colours and outline of a text. The named styles are those of the interface.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Title = new() { Size = 44, Heavy = true, Outline = 0.11f };
    public static readonly TextStyle Button = new() { Size = 36, Heavy = true, Outline = 0.11f };
    public static readonly TextStyle Row = new() { Size = 31, Heavy = true };

    /// <summary>A text or number on a coloured background.</summary>
    public static readonly TextStyle Strong = Row with { Outline = 0.11f };

    /// <summary>The heading of a large row or of a group of rows.</summary>
    public static readonly TextStyle Heading = Strong with { Size = 34 };

    public static readonly TextStyle Body = new() { Size = 28 };

    /// <summary>The main text of a modal.</summary>
    public static readonly TextStyle Message = Body with { Size = 34 };

    public static readonly TextStyle Secondary = new() { Size = 27, Color = Palette.Secondary };
    public static readonly TextStyle Small = new() { Size = 22 };

    private const float MinReadablePixels = 9.5f;
    private const float MaxSmallestSize = 26;

    /// <summary>The smallest size that is readable at the present size of the window.</summary>
    public static float SmallestSize { get; private set; } = Small.Size;

    public float Size { get; init; } = 28;

    /// <summary>This style, enlarged to <see cref="SmallestSize"/> if it is smaller.</summary>
    public TextStyle Readable => Size < SmallestSize ? this with { Size = SmallestSize } : this;

    /// <summary>Sets <see cref="SmallestSize"/>, which is larger in a small window, as far as views have room.</summary>
    /// <remarks>Texts that exist already keep their size.</remarks>
    /// <param name="scale">The pixels per unit of the canvas.</param>
    internal static void UpdateSmallestSize(float scale) =>
        SmallestSize = Math.Clamp(MinReadablePixels / scale, Small.Size, MaxSmallestSize);

    /// <summary>Whether the text is extra bold, as titles, buttons and numbers are. Otherwise it is bold.</summary>
    public bool Heavy { get; init; }

    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>If set, letters have a vertical gradient from <see cref="Color"/> to this colour.</summary>
    public SKColor? LowerColor { get; init; }

    /// <summary>The width of the outline as a share of the size, or 0 for none.</summary>
    public float Outline { get; init; }

    /// <summary>Whether the outline also fills the holes in letters and between them.</summary>
    public bool IsSolid { get; init; }

    public SKColor OutlineColor { get; init; } = Palette.Ink;

    /// <summary>The distance between lines as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.3f;
}

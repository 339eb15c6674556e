using SkiaSharp;

namespace Engine;

/// <summary>The colours of the interface. What is drawn in files takes them from there.</summary>
public static class Palette
{
    /// <summary>The outline of texts and of everything that lies on a panel.</summary>
    public static readonly SKColor Ink = new(0xFF1B1236);

    /// <summary>What darkens all that lies below a window.</summary>
    public static readonly SKColor Night = new(0xFF120B26);

    /// <summary>Where nothing else is.</summary>
    public static readonly SKColor Back = new(0xFF2A2260);

    public static readonly SKColor Panel = new(0xFF2E2668);
    public static readonly SKColor Row = new(0xFF4A3F9A);

    /// <summary>What is sunk into a panel.</summary>
    public static readonly SKColor Well = new(0xFF221A4E);

    /// <summary>Lines between things, and what is chosen in a list.</summary>
    public static readonly SKColor Edge = new(0xFF5A4FB0);

    /// <summary>Texts that stand back.</summary>
    public static readonly SKColor Soft = new(0xFFC9C2F2);

    /// <summary>Texts of what can't be chosen now, or is over.</summary>
    public static readonly SKColor Muted = new(0xFF9A92CC);

    /// <summary>Headings, and what is worth a look.</summary>
    public static readonly SKColor Gold = new(0xFFFFD35A);

    /// <summary>What glows, and paper in the light.</summary>
    public static readonly SKColor Cream = new(0xFFFFF3C8);

    /// <summary>The light behind what is given.</summary>
    public static readonly SKColor Shine = new(0xFFFFDF8A);

    /// <summary>What gets better.</summary>
    public static readonly SKColor Gain = new(0xFF8CF06A);

    /// <summary>What is too expensive, too little or late.</summary>
    public static readonly SKColor Lack = new(0xFFFF8A80);

    /// <summary>The red of the dots.</summary>
    public static readonly SKColor Alert = new(0xFFF0323E);
}

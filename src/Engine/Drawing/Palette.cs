using SkiaSharp;

namespace Engine;

/// <summary>The plain colours of the interface. Drawings have theirs in their files.</summary>
public static class Palette
{
    /// <summary>The outline of texts and of everything that lies on a panel.</summary>
    public static readonly SKColor Ink = new(0xFF1B1236);

    /// <summary>The layer that darkens everything behind a modal.</summary>
    public static readonly SKColor Backdrop = new(0xFF120B26);

    /// <summary>The background of the window, where nothing else is drawn.</summary>
    public static readonly SKColor WindowBackground = new(0xFF2A2260);

    public static readonly SKColor Panel = new(0xFF2E2668);
    public static readonly SKColor Row = new(0xFF4A3F9A);

    /// <summary>Areas that are sunk into a panel.</summary>
    public static readonly SKColor Inset = new(0xFF221A4E);

    /// <summary>Separators, milestones that are not reached yet, and the selected item of a list.</summary>
    public static readonly SKColor Edge = new(0xFF5A4FB0);

    /// <summary>Secondary texts.</summary>
    public static readonly SKColor Secondary = new(0xFFC9C2F2);

    /// <summary>Disabled texts, and texts about something that is over.</summary>
    public static readonly SKColor Muted = new(0xFF9A92CC);

    /// <summary>Headings and highlights.</summary>
    public static readonly SKColor Gold = new(0xFFFFD35A);

    /// <summary>Frames around selected cards and cells.</summary>
    public static readonly SKColor Cream = new(0xFFFFF3C8);

    /// <summary>The light behind rewards.</summary>
    public static readonly SKColor RewardGlow = new(0xFFFFDF8A);

    /// <summary>Values that improve, and good states such as "equipped".</summary>
    public static readonly SKColor Good = new(0xFF8CF06A);

    /// <summary>Warnings: something is too expensive, too little or late.</summary>
    public static readonly SKColor Warning = new(0xFFFF8A80);

    /// <summary>Red dots, and other red badges.</summary>
    public static readonly SKColor Alert = new(0xFFF0323E);
}

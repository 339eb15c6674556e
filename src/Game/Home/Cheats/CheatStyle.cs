using SkiaSharp;

namespace Cheat;

/// <summary>The style of the developers' panel, which looks like a tool and not like the game.</summary>
internal static class CheatStyle
{
    public const float ControlHeight = 56;
    public const string FieldBackground = "ui/field";

    public static readonly TextStyle Text = new() { Size = 25 };
    public static readonly SKColor PanelColor = new(0xFF1F1E28);
    public static readonly SKColor StripeColor = new(0xFF2A2935);
    public static readonly SKColor Blue = new(0xFF3E5C8F);
    public static readonly SKColor Green = new(0xFF3C7A4A);
    public static readonly SKColor Red = new(0xFF7C2A3C);
}

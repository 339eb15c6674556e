using SkiaSharp;

namespace Engine;

/// <summary>Four tones of one material, from the darkest to the lightest.</summary>
public readonly record struct Ramp(SKColor Deep, SKColor Shade, SKColor Base, SKColor Light);

/// <summary>The colours of figures, items and icons, and how to replace them with others.</summary>
/// <remarks>
/// A drawing uses the exact colours of a ramp. A swap such as "steel>gold" then replaces each of the four colours of
/// steel with that of gold. The dusk ramps also tint the plain colours of <see cref="Palette"/>.
/// </remarks>
public static class Ramps
{
    /// <summary>The colour of outlines.</summary>
    public static readonly SKColor Ink = new(0xFF24163A);

    private static readonly Dictionary<string, Ramp> RampsByName = new()
    {
        ["skin"] = CreateRamp(0xB25C46, 0xEC9A72, 0xFFCBA2, 0xFFE6CC),
        ["tan"] = CreateRamp(0x7E3F34, 0xB96A48, 0xE39A6A, 0xF9C597),
        ["umber"] = CreateRamp(0x4A2434, 0x7B433E, 0xA9694F, 0xD59B74),
        ["steel"] = CreateRamp(0x46507C, 0x7A89B8, 0xB3C3E6, 0xEAF2FF),
        ["gold"] = CreateRamp(0x9C4620, 0xE08522, 0xFFC03A, 0xFFEB9A),
        ["ruby"] = CreateRamp(0x7C1644, 0xBA2A50, 0xF04E58, 0xFF9783),
        ["ember"] = CreateRamp(0x96301F, 0xDB562A, 0xFF8B3A, 0xFFC673),
        ["leaf"] = CreateRamp(0x1D664C, 0x33975C, 0x6BCB5E, 0xBDF07E),
        ["teal"] = CreateRamp(0x145768, 0x1D8A94, 0x3CC5BC, 0x98F2D6),
        ["sky"] = CreateRamp(0x23479A, 0x3273D2, 0x55ADF6, 0xAAE0FF),
        ["royal"] = CreateRamp(0x2C2A80, 0x4545B8, 0x6B72EC, 0xAEB7FF),
        ["violet"] = CreateRamp(0x4A2284, 0x7237BC, 0xA25CF0, 0xD6A5FF),
        ["rose"] = CreateRamp(0x8C2268, 0xCC4192, 0xFF78B6, 0xFFBEDA),
        ["bone"] = CreateRamp(0x9B7C7C, 0xD5BAA6, 0xF8E8CF, 0xFFFCF0),
        ["wood"] = CreateRamp(0x4E2A30, 0x7E4A3A, 0xB0724A, 0xDEA870),
        ["night"] = CreateRamp(0x1F1A44, 0x322C66, 0x4C468C, 0x7875BE),
        ["stone"] = CreateRamp(0x3D4468, 0x626B92, 0x8F99BC, 0xC4CDE2),

        // The colours of panels. The dusk_… ramps tint them for a part of the game. They are as dark as dusk, so that
        // texts are readable on them.
        ["dusk"] = CreateRamp(0x221A4E, 0x2E2668, 0x4A3F9A, 0x7A6ED8),
        ["dusk_violet"] = CreateRamp(0x281550, 0x372168, 0x553B97, 0x8C64E0),
        ["dusk_sky"] = CreateRamp(0x121D51, 0x1C2A69, 0x334597, 0x5277DA),
        ["dusk_rose"] = CreateRamp(0x3B0F3B, 0x4D1A4F, 0x733277, 0xB55AAD),
        ["dusk_ember"] = CreateRamp(0x3F1317, 0x531E23, 0x7A373D, 0xC25E56),
        ["dusk_leaf"] = CreateRamp(0x052627, 0x0C3537, 0x235357, 0x418877),
        ["dusk_royal"] = CreateRamp(0x1D1A50, 0x292769, 0x434197, 0x6E6FE1),
        ["dusk_teal"] = CreateRamp(0x082438, 0x11324B, 0x274F71, 0x4083A4),
        ["dusk_gold"] = CreateRamp(0x3C1610, 0x50221B, 0x763C33, 0xB06B3E),
        ["dusk_ruby"] = CreateRamp(0x3A1330, 0x4D1E41, 0x733764, 0xBC5C89),
        ["dusk_wood"] = CreateRamp(0x341C16, 0x462821, 0x694239, 0xA46F61),
        ["dusk_umber"] = CreateRamp(0x331B1E, 0x45272B, 0x694146, 0xA46D72),
        ["dusk_stone"] = CreateRamp(0x1D1F3C, 0x292D4F, 0x444976, 0x7278AD),
    };

    // The colours of texts that replace Palette.Muted and Palette.Secondary on these ramps: as light as those, but tinted.
    private static readonly Dictionary<string, (SKColor Muted, SKColor Soft)> TextColors = new()
    {
        ["dusk_violet"] = (Opaque(0xA391CB), Opaque(0xD1C3F1)),
        ["dusk_sky"] = (Opaque(0x889AC7), Opaque(0xBAC9EF)),
        ["dusk_rose"] = (Opaque(0xC584C0), Opaque(0xEEB9EA)),
        ["dusk_ember"] = (Opaque(0xC68B87), Opaque(0xEFBEBA)),
        ["dusk_leaf"] = (Opaque(0x76A399), Opaque(0xA3D3C8)),
        ["dusk_royal"] = (Opaque(0x9596CD), Opaque(0xC5C6F1)),
        ["dusk_teal"] = (Opaque(0x839FAC), Opaque(0xB3CDDA)),
        ["dusk_gold"] = (Opaque(0xBE9174), Opaque(0xEAC1A7)),
        ["dusk_ruby"] = (Opaque(0xC787A5), Opaque(0xEFBAD3)),
        ["dusk_wood"] = (Opaque(0xC38D7F), Opaque(0xEDBFB3)),
        ["dusk_umber"] = (Opaque(0xC88A8F), Opaque(0xEFBCC1)),
        ["dusk_stone"] = (Opaque(0x9197CB), Opaque(0xC2C7F1)),
    };

    private static readonly Dictionary<SKColor, Ramp> RampsByBase = RampsByName.Values.ToDictionary(ramp => ramp.Base);

    /// <summary>Returns the ramp with a name, or null.</summary>
    public static Ramp? Find(string name) => RampsByName.TryGetValue(name, out var ramp) ? ramp : null;

    /// <summary>Returns the ramp that has this colour as its base, or null.</summary>
    internal static Ramp? Find(SKColor baseColor) => RampsByBase.TryGetValue(baseColor, out var ramp) ? ramp : null;

    /// <summary>Whether <see cref="Recolor"/> changes a colour of the palette.</summary>
    internal static bool IsRecolored(SKColor color)
    {
        var opaqueColor = color.WithAlpha(255);
        return opaqueColor == Palette.Inset || opaqueColor == Palette.Panel || opaqueColor == Palette.Row || opaqueColor == Palette.Edge ||
            opaqueColor == Palette.Secondary || opaqueColor == Palette.Muted;
    }

    /// <summary>
    /// Returns the colour that replaces one of the palette where the ramps of drawings are swapped, such as
    /// "dusk>dusk_sky".
    /// </summary>
    internal static SKColor Recolor(SKColor color, string ramps)
    {
        var name = ramps.AsSpan(ramps.LastIndexOf('>') + 1);
        if (!TextColors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var textColors))
        {
            return color;
        }

        var ramp = RampsByName.GetAlternateLookup<ReadOnlySpan<char>>()[name];
        var opaqueColor = color.WithAlpha(255);
        var replacement =
            opaqueColor == Palette.Inset ? ramp.Deep :
            opaqueColor == Palette.Panel ? ramp.Shade :
            opaqueColor == Palette.Row ? ramp.Base :
            opaqueColor == Palette.Edge ? MixEdgeColor(ramp.Base, ramp.Light) :
            opaqueColor == Palette.Secondary ? textColors.Soft :
            opaqueColor == Palette.Muted ? textColors.Muted : opaqueColor;
        return replacement.WithAlpha(color.Alpha);
    }

    /// <summary>
    /// Returns the colours that a swap such as "steel>gold ruby>leaf" replaces, with their replacements.
    /// </summary>
    internal static Dictionary<SKColor, SKColor> ParseSwap(string ramps)
    {
        var colorReplacements = new Dictionary<SKColor, SKColor>();
        foreach (var pair in ramps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var names = pair.Split('>');
            if (names.Length != 2 || Find(names[0]) is not { } old || Find(names[1]) is not { } replacement)
            {
                Log.WarningOnce($"The swap of colour ramps '{pair}' is invalid.");
                continue;
            }

            colorReplacements[old.Deep] = replacement.Deep;
            colorReplacements[old.Shade] = replacement.Shade;
            colorReplacements[old.Base] = replacement.Base;
            colorReplacements[old.Light] = replacement.Light;
        }

        return colorReplacements;
    }

    // Returns the colour a third of the way from the first to the second, about where Palette.Edge is in "dusk".
    private static SKColor MixEdgeColor(SKColor row, SKColor edge) => new(
        (byte)(((row.Red * 2) + edge.Red) / 3), (byte)(((row.Green * 2) + edge.Green) / 3), (byte)(((row.Blue * 2) + edge.Blue) / 3));

    private static Ramp CreateRamp(uint deep, uint shade, uint tone, uint light) =>
        new(Opaque(deep), Opaque(shade), Opaque(tone), Opaque(light));

    private static SKColor Opaque(uint rgb) => new(0xFF000000 | rgb);
}

using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One font: Skia draws its glyphs, HarfBuzz chooses and places them.</summary>
internal sealed class Face
{
    private const int SemiBold = 600;

    /// <summary>
    /// Turns ligatures off: joined letters such as fi could be neither coloured nor clicked one by one.
    /// </summary>
    private static readonly Feature[] Unjoined = [Feature.Parse("-liga")];

    private readonly Font shaper;
    private readonly SKFont glyphs;
    private readonly float unit;

    public Face(SKTypeface typeface)
    {
        Typeface = typeface;
        glyphs = new SKFont(typeface);
        unit = 1f / typeface.UnitsPerEm;

        // Tables are fetched one by one: system fonts for Chinese are huge, and shaping needs little of them.
        var tables = new HarfBuzzSharp.Face((_, tag) => Table(typeface, tag))
        {
            UnitsPerEm = typeface.UnitsPerEm,
            GlyphCount = typeface.GlyphCount,
        };
        shaper = new Font(tables);
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        shaper.SetFunctionsOpenType();
    }

    public SKTypeface Typeface { get; }

    /// <summary>Whether the font can show a character.</summary>
    public bool Has(int character) => glyphs.ContainsGlyph(character);

    /// <summary>The font at a size, drawn unhinted so that a text keeps its measures at any scale.</summary>
    public SKFont At(float size) => new(Typeface, size)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
        Embolden = Typeface.FontWeight < SemiBold,
    };

    /// <summary>Adds the glyphs of one run in the order of its characters, measured in ems.</summary>
    public void Shape(string text, int start, int length, bool rightToLeft, List<Glyph> shaped)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer, Unjoined);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var from = rightToLeft ? infos.Length - 1 - i : i;
            var place = places[from];
            shaped.Add(new Glyph((ushort)infos[from].Codepoint, this, (int)infos[from].Cluster, rightToLeft,
                place.XAdvance * unit, place.XOffset * unit, -place.YOffset * unit));
        }
    }

    private static Blob Table(SKTypeface typeface, Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out var data) || data.Length == 0)
        {
            return Blob.Empty;
        }

        var pinned = GCHandle.Alloc(data, GCHandleType.Pinned);
        return new Blob(pinned.AddrOfPinnedObject(), data.Length, MemoryMode.ReadOnly, pinned.Free);
    }
}

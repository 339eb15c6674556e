using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One font. HarfBuzz chooses and places its glyphs, and Skia draws them.</summary>
internal sealed class Face
{
    private const int SemiBoldWeight = 600;

    // Without ligatures: joined letters such as fi could be neither coloured nor clicked one by one.
    private static readonly Feature[] NoLigatures = [Feature.Parse("-liga")];

    private readonly Font shaper;
    private readonly SKFont font;
    private readonly float emsPerUnit;

    public Face(SKTypeface typeface)
    {
        Typeface = typeface;
        font = new SKFont(typeface);
        emsPerUnit = 1f / typeface.UnitsPerEm;

        // HarfBuzz loads only the tables that it needs, because system fonts for Chinese are huge.
        var tables = new HarfBuzzSharp.Face((_, tag) => ReadTable(typeface, tag))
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
    public bool Has(int character) => font.ContainsGlyph(character);

    /// <summary>
    /// Returns the font in a size, without hinting, so that texts keep their proportions at any scale.
    /// </summary>
    public SKFont CreateFont(float size) => new(Typeface, size)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
        Embolden = Typeface.FontWeight < SemiBoldWeight,
    };

    /// <summary>Adds the glyphs of one run in the order of its characters, measured in ems.</summary>
    public void Shape(string text, int start, int length, bool rightToLeft, List<Glyph> shapedGlyphs)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer, NoLigatures);

        var glyphInfos = buffer.GetGlyphInfoSpan();
        var glyphPositions = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < glyphInfos.Length; i++)
        {
            // HarfBuzz returns right-to-left runs from the last character to the first.
            var index = rightToLeft ? glyphInfos.Length - 1 - i : i;
            var position = glyphPositions[index];
            shapedGlyphs.Add(new Glyph((ushort)glyphInfos[index].Codepoint, this, (int)glyphInfos[index].Cluster, rightToLeft,
                position.XAdvance * emsPerUnit, position.XOffset * emsPerUnit, -position.YOffset * emsPerUnit));
        }
    }

    private static Blob ReadTable(SKTypeface typeface, Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out var data) || data.Length == 0)
        {
            return Blob.Empty;
        }

        var pinnedTable = GCHandle.Alloc(data, GCHandleType.Pinned);
        return new Blob(pinnedTable.AddrOfPinnedObject(), data.Length, MemoryMode.ReadOnly, pinnedTable.Free);
    }
}

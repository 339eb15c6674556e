using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>The fonts of content/fonts, and the fonts of the system for characters that these lack.</summary>
public static class Fonts
{
    private static readonly Lock FallbackLock = new();
    private static readonly Lazy<Face> Bold = new(() => Load(0));
    private static readonly Lazy<Face> ExtraBold = new(() => Load(1));
    private static readonly Lazy<Face> SimplifiedChinese = new(() => Load(2));
    private static readonly Lazy<Face> TraditionalChinese = new(() => Load(3));
    private static readonly List<Face> FallbackFaces = [];
    private static readonly HashSet<int> MissingCharacters = [];
    private static string language = "en";

    /// <summary>
    /// The language of the texts. Chinese characters look different in China, Taiwan, Japan and Korea.
    /// </summary>
    public static string Language
    {
        get => language;
        set
        {
            lock (FallbackLock)
            {
                if (language != value)
                {
                    language = value;
                    FallbackFaces.Clear();
                    MissingCharacters.Clear();
                }
            }
        }
    }

    /// <summary>The paths of the shipped fonts within the content folder.</summary>
    internal static IReadOnlyList<string> Files { get; } =
        ["fonts/OpenSans-Bold.ttf", "fonts/OpenSans-ExtraBold.ttf", "fonts/NotoSansSC-Bold.otf", "fonts/NotoSansTC-Bold.otf"];

    private static bool UsesTraditionalChinese => language is "zh-Hant" or "zh-TW" or "zh-HK";

    // The language for which system fonts are searched. Linux only knows names with a region, not those with a script
    // such as zh-Hans.
    private static string SearchLanguage => language switch
    {
        ['j', 'a', ..] => "ja",
        ['k', 'o', ..] => "ko",
        _ => UsesTraditionalChinese ? "zh-TW" : "zh-CN",
    };

    internal static Face GetMainFace(bool heavy) => heavy ? ExtraBold.Value : Bold.Value;

    /// <summary>
    /// Returns the font that shows a character: the main one if it has the character, then the shipped Chinese fonts,
    /// then a font of the system. If no font has the character, returns the main one, which shows a box.
    /// </summary>
    internal static Face FindFace(int character, Face mainFace)
    {
        if (FindShippedFace(character, mainFace) is { } shipped)
        {
            return shipped;
        }

        lock (FallbackLock)
        {
            foreach (var other in FallbackFaces)
            {
                if (other.Has(character))
                {
                    return other;
                }
            }

            if (!MissingCharacters.Contains(character))
            {
                // The system's search is slow, so the fonts that it has found are tried before it is used again.
                if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, [SearchLanguage], character) is { } found)
                {
                    FallbackFaces.Add(new Face(found));
                    return FallbackFaces[^1];
                }

                MissingCharacters.Add(character);
            }

            return mainFace;
        }
    }

    /// <summary>Whether a shipped font has a character, so that the game can show it on every machine.</summary>
    public static bool IsInShippedFont(int character) => FindShippedFace(character, Bold.Value) is not null;

    private static Face? FindShippedFace(int character, Face mainFace)
    {
        // Rare spaces and direction marks need no glyph.
        if (mainFace.Has(character) ||
            Rune.GetUnicodeCategory(new Rune(character)) is UnicodeCategory.SpaceSeparator or UnicodeCategory.Format)
        {
            return mainFace;
        }

        var (first, second) = UsesTraditionalChinese ? (TraditionalChinese, SimplifiedChinese) : (SimplifiedChinese, TraditionalChinese);
        return first.Value.Has(character) ? first.Value : second.Value.Has(character) ? second.Value : null;
    }

    private static Face Load(int fileIndex) => new(
        SKTypeface.FromFile(Path.Combine(ContentFolder.Find(), Files[fileIndex]))
        ?? throw ContentFolder.CreateIncompleteError(Files[fileIndex]));
}

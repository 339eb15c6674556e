using System.Text.RegularExpressions;

namespace Utils;

/// <summary>Finds phrases in colour tags in a text.</summary>
public static partial class TextDetectCharacterHelper
{
    /// <summary>Returns the phrases in colour tags, in their order.</summary>
    public static List<LinkTagIndices> ExtractLinkTagIndices(string input)
    {
        var links = new List<LinkTagIndices>();
        foreach (Match match in ColoredPhrase().Matches(input))
        {
            var phrase = match.Groups[1];
            links.Add(new LinkTagIndices(phrase.Index, phrase.Index + phrase.Length, phrase.Value));
        }

        return links;
    }

    /// <summary>Returns where to underline each phrase: where it is first coloured, or else first found.</summary>
    public static List<LinkTagIndices> GetLinkPosition(string input, IEnumerable<string> phrases)
    {
        var coloredPhrases = ExtractLinkTagIndices(input);
        var links = new List<LinkTagIndices>();
        foreach (var phrase in phrases)
        {
            var startIndex = coloredPhrases.Find(link => link.Context == phrase) is { Context: not null } link
                ? link.StartIndex
                : input.IndexOf(phrase, StringComparison.Ordinal);
            if (startIndex >= 0 && phrase.Length > 0)
            {
                links.Add(new LinkTagIndices(startIndex, startIndex + phrase.Length, phrase));
            }
        }

        return links;
    }

    [GeneratedRegex("<color=.*?>(.*?)</color>")]
    private static partial Regex ColoredPhrase();
}

using System.Text.RegularExpressions;

namespace Utils;

/// <summary>Finds phrases in colour tags in a text.</summary>
public static partial class TextDetectCharacterHelper
{
    /// <summary>Returns the phrases in colour tags, in their order.</summary>
    public static List<LinkTagIndices> ExtractLinkTagIndices(string input)
    {
        var found = new List<LinkTagIndices>();
        foreach (Match match in ColoredPhrase().Matches(input))
        {
            var phrase = match.Groups[1];
            found.Add(new LinkTagIndices(phrase.Index, phrase.Index + phrase.Length, phrase.Value));
        }

        return found;
    }

    /// <summary>Returns where to underline each phrase: where it is first coloured, or else first found.</summary>
    public static List<LinkTagIndices> GetLinkPosition(string input, IEnumerable<string> phrases)
    {
        var colored = ExtractLinkTagIndices(input);
        var found = new List<LinkTagIndices>();
        foreach (var phrase in phrases)
        {
            var start = colored.Find(link => link.Context == phrase) is { Context: not null } link
                ? link.StartIndex
                : input.IndexOf(phrase, StringComparison.Ordinal);
            if (start >= 0 && phrase.Length > 0)
            {
                found.Add(new LinkTagIndices(start, start + phrase.Length, phrase));
            }
        }

        return found;
    }

    [GeneratedRegex("<color=.*?>(.*?)</color>")]
    private static partial Regex ColoredPhrase();
}

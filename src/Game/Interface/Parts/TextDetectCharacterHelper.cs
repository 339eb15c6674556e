using System.Text.RegularExpressions;

namespace Utils;

/// <summary>Finds the phrases of a text that stand in colour tags.</summary>
public static partial class TextDetectCharacterHelper
{
    /// <summary>The phrases in colour tags, in their order.</summary>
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

    /// <summary>Where each phrase is marked: where it is coloured first or, if it never is, where it stands first.</summary>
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

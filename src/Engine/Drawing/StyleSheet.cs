using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Copies the rules of style elements, which some editors write, into the style attributes of the elements to which
/// they apply. Only class selectors are supported.
/// </summary>
internal static partial class StyleSheet
{
    public static void Apply(string key, XElement root)
    {
        var sheets = root.Descendants().Where(static element => element.Name.LocalName == "style").ToArray();
        if (sheets.Length == 0)
        {
            return;
        }

        var styles = new Dictionary<string, string>();
        var rules = CommentPattern().Replace(string.Concat(sheets.Select(static sheet => sheet.Value)), "");
        foreach (Match rule in RulePattern().Matches(rules))
        {
            foreach (var selector in rule.Groups[1].Value.Split(',', StringSplitOptions.TrimEntries))
            {
                if (selector is not ['.', .. var name] || name.AsSpan().ContainsAny(" .:>[#"))
                {
                    Log.WarningOnce($"{key}: the style selector {selector} is not supported in drawings.");
                    continue;
                }

                // Later rules override earlier ones. They are put first, because DrawingPen uses the first match.
                styles[name] = $"{rule.Groups[2].Value};{styles.GetValueOrDefault(name)}";
            }
        }

        foreach (var element in root.DescendantsAndSelf())
        {
            foreach (var name in ((string?)element.Attribute("class") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                if (styles.TryGetValue(name, out var style))
                {
                    element.SetAttributeValue("style", $"{(string?)element.Attribute("style")};{style}");
                }
            }
        }
    }

    [GeneratedRegex(@"([^{}]+)\{([^}]*)\}")]
    private static partial Regex RulePattern();

    [GeneratedRegex(@"/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex CommentPattern();
}

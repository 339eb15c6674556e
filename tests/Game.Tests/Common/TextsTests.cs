using System.Text.RegularExpressions;

namespace Game.Tests.Common;

/// <summary>Checks the texts in content/texts: whether all exist, are short enough and can be drawn.</summary>
public sealed partial class TextsTests
{
    // The highest number of characters of a text, by its table and key. The first pattern that matches applies.
    private static readonly (Regex Text, int MaxLength)[] MaxLengths =
    [
        (new("^buttons/"), 12),
        (new("_name(_|$)|/money_|_room$"), 20),
        (new("^quest/"), 32),
        (new("^logic_codes/|^gift_codes/|/preview_"), 45),
        (new("^pop_up/|_dialog|_unlock_content"), 90),
        (new(""), 110),
    ];

    private static readonly IReadOnlyList<TextTable> Tables = [.. new Content(ContentFolder.Find()).ReadTextTables()];

    [Fact]
    public void No_text_is_missing()
    {
        using var device = new TestHost();
        Assert.Empty(TextKeys.FindMissing(Engine.Game.Current));
    }

    [Fact]
    public void TextKeys_covers_every_pattern_of_keys()
    {
        using var device = new TestHost();
        var keys = TextKeys.All(Engine.Game.Current.Pictures).ToArray();

        // The game sends no notifications to players who stay away.
        string[] unused = [LocalizeConstant.NOTIFY_INACTIVITY_TITLE, LocalizeConstant.NOTIFY_INACTIVITY_DETAIL];
        var patterns = typeof(LocalizeConstant).GetFields().Select(static field => field.GetRawConstantValue()).OfType<string>()
            .Where(static text => text.Contains("{0}", StringComparison.Ordinal)).Except(unused);
        Assert.All(patterns, pattern => Assert.Contains(keys, key => Regex.IsMatch(key, $"^{Placeholder().Replace(pattern, ".+")}$")));
    }

    [Fact]
    public void Every_text_is_in_every_language_and_not_too_long()
    {
        var faultyTexts = new List<string>();
        foreach (var table in Tables)
        {
            Assert.Equal(["en", "vi", "zh-Hans", "zh-Hant"], table.Languages.Take(4));
            foreach (var row in table.Rows)
            {
                var name = $"{table.Name}/{row.Key}";
                var maxLength = MaxLengths.First(limit => limit.Text.IsMatch(name)).MaxLength;
                faultyTexts.AddRange(row.Texts
                    .Select(text => (Text: text, Fault: FindFault(text, row.Texts[0], maxLength)))
                    .Where(found => found.Fault is not null)
                    .Select(found => $"{name}: \"{found.Text}\" {found.Fault}"));
            }
        }

        Assert.Empty(faultyTexts);
    }

    [Fact]
    public void Every_text_key_is_in_only_one_table() => Assert.Empty(Tables
        .SelectMany(static table => table.Rows)
        .GroupBy(static row => row.Key)
        .Where(static rows => rows.Count() > 1)
        .Select(static rows => rows.Key));

    [Fact]
    public void Texts_without_ads_replace_an_existing_text_and_do_not_mention_ads()
    {
        const string Prefix = "without_ads_";
        var keys = Tables.SelectMany(static table => table.Rows).Select(static row => row.Key).ToHashSet();
        var textsWithoutAds = Tables.Single(static table => table.Name == "without_ads").Rows;
        Assert.All(textsWithoutAds, variant => Assert.Contains(variant.Key.Replace(Prefix, ""), keys));
        Assert.DoesNotContain(textsWithoutAds, static variant => MentionOfAds().IsMatch(string.Join('\n', variant.Texts)));
    }

    [Fact]
    public void Fonts_of_the_game_have_every_character_of_the_texts() => Assert.Empty(
        from table in Tables
        from row in table.Rows
        from text in row.Texts
        from character in text.EnumerateRunes()
        where character.Value >= ' ' && !Fonts.IsInShippedFont(character.Value)
        group row.Key by character into keys
        select $"No font of content/fonts has {keys.Key}, which {keys.First()} needs: its README.md explains how to add it.");

    private static string? FindFault(string text, string english, int maxLength)
    {
        var length = Placeholder().Replace(text, "99").Length;
        return text.Length == 0 ? "is missing"
            : length > maxLength ? $"has {length} characters, {maxLength} fit"
            : !FindPlaceholdersAndColors(text).SequenceEqual(FindPlaceholdersAndColors(english))
                ? "has other placeholders or colours than the English text"
            : !text.IsNormalized() ? "has accents that are not combined with their letters"
            : null;
    }

    private static IEnumerable<string> FindPlaceholdersAndColors(string text) =>
        PlaceholderOrColor().Matches(text).Select(match => match.Value).Order().Distinct();

    [GeneratedRegex(@"\bads?\b|quảng cáo|广告|廣告", RegexOptions.IgnoreCase)]
    private static partial Regex MentionOfAds();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"\{\d[^}]*\}|</?color[^>]*>")]
    private static partial Regex PlaceholderOrColor();
}

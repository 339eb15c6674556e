using System.Text.RegularExpressions;

namespace Game.Tests.Common;

/// <summary>Checks the texts in content/texts: whether all are there, fit and can be drawn.</summary>
public sealed partial class TextsTests
{
    // The most characters that a text may have, by its table and key. The first pattern that matches counts.
    private static readonly (Regex Text, int Longest)[] Rooms =
    [
        (new("^buttons/"), 12),
        (new("_name(_|$)|/money_|_room$"), 20),
        (new("^quest/"), 32),
        (new("^logic_codes/|^gift_codes/|/preview_"), 45),
        (new("^pop_up/|_dialog|_unlock_content"), 90),
        (new(""), 110),
    ];

    private static readonly IReadOnlyList<TextTable> Tables = [.. new Content(ContentFolder.Find()).Texts()];

    [Fact]
    public void Everything_the_game_asks_for_is_written()
    {
        using var device = new Stage();
        Assert.Empty(TextKeys.Missing(Engine.Game.Current));
    }

    [Fact]
    public void Every_family_of_texts_is_looked_up()
    {
        using var device = new Stage();
        var keys = TextKeys.All(Engine.Game.Current.Pictures).ToArray();

        // The game sends no notifications to players who stay away.
        string[] silent = [LocalizeConstant.NOTIFY_INACTIVITY_TITLE, LocalizeConstant.NOTIFY_INACTIVITY_DETAIL];
        var families = typeof(LocalizeConstant).GetFields().Select(static field => field.GetRawConstantValue()).OfType<string>()
            .Where(static text => text.Contains("{0}", StringComparison.Ordinal)).Except(silent);
        Assert.All(families, family => Assert.Contains(keys, key => Regex.IsMatch(key, $"^{Gap().Replace(family, ".+")}$")));
    }

    [Fact]
    public void Every_text_is_in_every_language_and_fits()
    {
        var wrong = new List<string>();
        foreach (var table in Tables)
        {
            Assert.Equal(["en", "vi", "zh-Hans", "zh-Hant"], table.Languages.Take(4));
            foreach (var row in table.Rows)
            {
                var name = $"{table.Name}/{row.Key}";
                var longest = Rooms.First(room => room.Text.IsMatch(name)).Longest;
                wrong.AddRange(row.Texts
                    .Select(text => (Text: text, Fault: FindFault(text, row.Texts[0], longest)))
                    .Where(found => found.Fault is not null)
                    .Select(found => $"{name}: \"{found.Text}\" {found.Fault}"));
            }
        }

        Assert.Empty(wrong);
    }

    [Fact]
    public void No_two_tables_speak_of_one_key() => Assert.Empty(Tables
        .SelectMany(static table => table.Rows)
        .GroupBy(static row => row.Key)
        .Where(static rows => rows.Count() > 1)
        .Select(static rows => rows.Key));

    [Fact]
    public void What_is_read_without_ads_stands_for_a_text_and_never_speaks_of_them()
    {
        const string Mark = "without_ads_";
        var keys = Tables.SelectMany(static table => table.Rows).Select(static row => row.Key).ToHashSet();
        var twins = Tables.Single(static table => table.Name == "without_ads").Rows;
        Assert.All(twins, twin => Assert.Contains(twin.Key.Replace(Mark, ""), keys));
        Assert.DoesNotContain(twins, static twin => Ads().IsMatch(string.Join('\n', twin.Texts)));
    }

    [Fact]
    public void Every_machine_can_show_every_text() => Assert.Empty(
        from table in Tables
        from row in table.Rows
        from text in row.Texts
        from character in text.EnumerateRunes()
        where character.Value >= ' ' && !Fonts.IsShipped(character.Value)
        group row.Key by character into keys
        select $"No font of content/fonts has {keys.Key}, which {keys.First()} needs: its README.md tells how to add it.");

    private static string? FindFault(string text, string english, int longest)
    {
        var length = Gap().Replace(text, "99").Length;
        return text.Length == 0 ? "is missing"
            : length > longest ? $"has {length} characters, {longest} fit"
            : !Marks(text).SequenceEqual(Marks(english)) ? "has other gaps or colours than the English text"
            : !text.IsNormalized() ? "has marks apart from their letters"
            : null;
    }

    private static IEnumerable<string> Marks(string text) => Mark().Matches(text).Select(mark => mark.Value).Order().Distinct();

    [GeneratedRegex(@"\bads?\b|quảng cáo|广告|廣告", RegexOptions.IgnoreCase)]
    private static partial Regex Ads();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Gap();

    [GeneratedRegex(@"\{\d[^}]*\}|</?color[^>]*>")]
    private static partial Regex Mark();
}

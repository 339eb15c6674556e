using System.Globalization;

namespace Localize;

/// <summary>All texts in all languages, and the language in use.</summary>
internal sealed class StringTables
{
    private const string English = "en";
    private const string WithoutAdsPrefix = "without_ads_";
    private IReadOnlyList<Table> tables = [];
    private Dictionary<string, string> withoutAdsKeys = [];
    private Locale selectedLocale = new(English);

    /// <summary>The languages in the order of the columns of the text tables.</summary>
    public IReadOnlyList<Locale> AvailableLocales { get; private set; } = [];

    public Locale SelectedLocale
    {
        get => selectedLocale;
        set
        {
            selectedLocale = value;
            Fonts.Language = value.Identifier;
        }
    }

    public async Task Load(Content content)
    {
        tables = await Task.Run(() => content.List("texts", ".csv").Select(name => Read(content, name)).OfType<Table>().ToArray());
        withoutAdsKeys = tables.SelectMany(static table => table.Keys)
            .Where(static key => key.StartsWith(WithoutAdsPrefix, StringComparison.Ordinal))
            .ToDictionary(static key => key[WithoutAdsPrefix.Length..]);
        AvailableLocales = [.. tables.SelectMany(static table => table.Languages).Distinct().Select(static code => new Locale(code))];
    }

    /// <summary>
    /// Returns the available language that fits a culture best: the culture itself, else one of its parents, else any
    /// with the same language code.
    /// </summary>
    public Locale? FindBestLocale(string code)
    {
        CultureInfo culture;
        try
        {
            culture = CultureInfo.GetCultureInfo(code);
        }
        catch (CultureNotFoundException)
        {
            return null;
        }

        // From the exact culture to its parents, so that zh-TW finds traditional Chinese, and not just the first language
        // whose code begins with zh.
        for (var candidate = culture; candidate.Name.Length > 0; candidate = candidate.Parent)
        {
            if (AvailableLocales.FirstOrDefault(locale => locale.Culture.Name == candidate.Name) is { } match)
            {
                return match;
            }
        }

        // On machines without culture data, cultures have no parents, so only the language codes are compared.
        return AvailableLocales.FirstOrDefault(locale => LanguageCode(locale.Culture) == LanguageCode(culture));

        static string LanguageCode(CultureInfo culture) => culture.Name.Split('-')[0];
    }

    /// <summary>The text of a key in the language in use, from the first table that has it.</summary>
    public string? Find(string key)
    {
        foreach (var table in tables)
        {
            if (table.Find(key, selectedLocale.Identifier) is { } text)
            {
                return text;
            }
        }

        return null;
    }

    /// <summary>Returns the key of the variant of a text for players without ads, or null if there is none.</summary>
    public string? FindWithoutAds(string key) => withoutAdsKeys.GetValueOrDefault(key);

    /// <summary>Returns the text of a key from one table, in any language.</summary>
    public string? Find(string tableName, string key, string language) =>
        tables.FirstOrDefault(table => table.Name == tableName)?.Find(key, language);

    // An error in one file must not keep the others from loading.
    private static Table? Read(Content content, string name)
    {
        try
        {
            return new Table(content.ReadTextTable(name));
        }
        catch (Exception error)
        {
            Log.Error($"The texts named {name} cannot be read: {error.Message}");
            return null;
        }
    }

    private sealed class Table(TextTable texts)
    {
        private readonly string[] languages = [.. texts.Languages];
        private readonly Dictionary<string, IReadOnlyList<string>> rows =
            texts.Rows.ToDictionary(static row => row.Key, static row => row.Texts);

        public string Name => texts.Name;

        public IReadOnlyList<string> Languages => languages;

        public IEnumerable<string> Keys => rows.Keys;

        // Texts without a translation are shown in English.
        public string? Find(string key, string language) => !rows.TryGetValue(key, out var row) ? null
            : GetText(row, language) is { Length: > 0 } text ? text
            : GetText(row, English);

        private string GetText(IReadOnlyList<string> row, string language) =>
            Array.IndexOf(languages, language) is >= 0 and var column ? row[column] : "";
    }
}

using System.Globalization;
using Ads;

namespace Localize;

/// <summary>Turns keys into texts of the player's language.</summary>
public static class LocalizeService
{
    private const string LanguageSelected = "language_selected";
    private const string QuestTable = "quest";
    private const string English = "en";

    /// <summary>The languages there are, always in the same order.</summary>
    public static IReadOnlyList<Locale> AvailableLocales => Tables.AvailableLocales;

    private static StringTables Tables => Singleton.Of<StringTables>();

    /// <summary>Loads all texts, and chooses the language: the player's, else the device's, else English.</summary>
    public static async Task Initialize()
    {
        await Tables.Load(Game.Current.Content);
        Tables.SelectedLocale =
            Tables.Match(GetLanguageSelected()) ?? Tables.Match(CultureInfo.CurrentUICulture.Name) ?? new Locale(English);
    }

    /// <summary>The text of a key, its {0}, {1} and so on filled in. A key that no table holds comes back behind #.</summary>
    /// <remarks>Whoever has paid for no ads reads nothing of them: texts about ads have a twin in without_ads.csv.</remarks>
    public static string GetLocalizedString(string localizeKey, params object[] args) =>
        Fill(
            Tables.Find(Tables.FindWithoutAds(localizeKey) is { } twin && Singleton.Of<AdsService>().CanActiveRemoveAd()
                ? twin
                : localizeKey),
            localizeKey, args);

    /// <summary>The text of a quest; in English for reports, which count what is the same in every language.</summary>
    public static string GetLocalizeQuest(bool isEnglish, string key, params object[] args) =>
        !isEnglish ? GetLocalizedString(key, args)
        : GetSelectedLocale().Identifier != English ? GetOverrideLocalize(QuestTable, key, English)
        : Fill(Tables.Find(key), key, args);

    /// <summary>A text of one table in another language.</summary>
    public static string GetOverrideLocalize(string table, string key, string localeIdentifier) =>
        Fill(Tables.Find(table, key, localeIdentifier), key, []);

    /// <summary>What a reward or an item is called.</summary>
    public static string GetLocalizeResourceName(ResourceType resourceType, int resourceId) =>
        GetLocalizedString(ResourceKinds.Find(resourceType, resourceId)?.Name(resourceId) ?? $"{resourceType}_{resourceId}");

    /// <summary>The day and below it the time, in the order in which the player writes them.</summary>
    public static string GetDateAndTime(DateTime time)
    {
        // An American order says little: systems have it, too, whose owners never chose one. The language says more.
        var system = CultureInfo.CurrentCulture;
        var language = GetSelectedLocale().Identifier;
        var own = language != English && system.DateTimeFormat.ShortDatePattern.StartsWith('M')
            ? CultureInfo.GetCultureInfo(language)
            : system;
        return string.Format(own, "{0:d}\n{0:T}", time.ToLocalTime());
    }

    /// <summary>Makes a language the chosen one, now and after the next start.</summary>
    public static void SelectLocalize(Locale locale)
    {
        Tables.SelectedLocale = locale;
        SaveLanguageSelected(locale);
    }

    public static void SaveLanguageSelected(Locale locale) =>
        Game.Current.Preferences[LanguageSelected] = locale.Identifier;

    /// <summary>The code of the language that the player chose, or an empty text.</summary>
    public static string GetLanguageSelected() => Game.Current.Preferences[LanguageSelected] ?? "";

    public static Locale GetSelectedLocale() => Tables.SelectedLocale;

    private static string Fill(string? text, string key, object[] args)
    {
        if (text is null || args.Length == 0)
        {
            return text ?? "#" + key;
        }

        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, args);
        }
        catch (FormatException)
        {
            // A slip in one translation must not close a view in one language.
            Log.Once($"The text {key} asks for more than it is given: {text}");
            return text;
        }
    }
}

using System.Globalization;
using Ads;

namespace Localize;

/// <summary>Turns keys into texts of the player's language.</summary>
public static class LocalizeService
{
    private const string LanguagePreference = "language_selected";
    private const string QuestTable = "quest";
    private const string English = "en";

    /// <summary>The available languages, always in the same order.</summary>
    public static IReadOnlyList<Locale> AvailableLocales => Tables.AvailableLocales;

    private static StringTables Tables => Singleton.Of<StringTables>();

    /// <summary>
    /// Loads the translations, and chooses the language: the one that the player has selected or, as at the first start,
    /// that of the device. If the game lacks it, English.
    /// </summary>
    public static async Task Initialize()
    {
        await Tables.Load(Game.Current.Content);
        Tables.SelectedLocale =
            Tables.FindBestLocale(GetLanguageSelected()) ?? Tables.FindBestLocale(CultureInfo.CurrentUICulture.Name) ?? new Locale(English);
    }

    /// <summary>Returns the text of a key with its placeholders filled in, or # and the key if there is none.</summary>
    /// <remarks>
    /// Players who have paid to remove ads get a variant of the text that does not mention them, from without_ads.csv.
    /// </remarks>
    public static string GetLocalizedString(string localizeKey, params object[] args) =>
        FillPlaceholders(
            Tables.Find(Tables.FindWithoutAds(localizeKey) is { } variant && Singleton.Of<AdsService>().CanActiveRemoveAd()
                ? variant
                : localizeKey),
            localizeKey, args);

    /// <summary>Returns the text of a quest, or its English text for reports.</summary>
    /// <remarks>While the game is in another language, the English text keeps its placeholders, such as {0}.</remarks>
    public static string GetLocalizeQuest(bool isEnglish, string key, params object[] args) =>
        !isEnglish ? GetLocalizedString(key, args)
        : GetSelectedLocale().Identifier != English ? GetOverrideLocalize(QuestTable, key, English)
        : FillPlaceholders(Tables.Find(key), key, args);

    /// <summary>Returns a text of one table in another language. Its placeholders are not filled in.</summary>
    public static string GetOverrideLocalize(string table, string key, string localeIdentifier) =>
        FillPlaceholders(Tables.Find(table, key, localeIdentifier), key, []);

    /// <summary>Returns the name of a reward or an item.</summary>
    public static string GetLocalizeResourceName(ResourceType resourceType, int resourceId) =>
        GetLocalizedString(ResourceKinds.Find(resourceType, resourceId)?.NameKey(resourceId) ?? $"{resourceType}_{resourceId}");

    /// <summary>Returns the date and, on a second line, the time, in the format that the player is used to.</summary>
    public static string GetDateAndTime(DateTime time)
    {
        // Many systems write the month before the day by default, even if the player is not used to that. If this one
        // does, the format of the game's language is used, unless that is English.
        var systemCulture = CultureInfo.CurrentCulture;
        var language = GetSelectedLocale().Identifier;
        var culture = language != English && systemCulture.DateTimeFormat.ShortDatePattern.StartsWith('M')
            ? CultureInfo.GetCultureInfo(language)
            : systemCulture;
        return string.Format(culture, "{0:d}\n{0:T}", time.ToPlayerTime());
    }

    /// <summary>Switches to a language, and remembers it for the next start.</summary>
    public static void SelectLocalize(Locale locale)
    {
        Tables.SelectedLocale = locale;
        SaveLanguageSelected(locale);
    }

    public static void SaveLanguageSelected(Locale locale) =>
        Game.Current.Preferences[LanguagePreference] = locale.Identifier;

    /// <summary>The code of the language that the player chose, or an empty text.</summary>
    public static string GetLanguageSelected() => Game.Current.Preferences[LanguagePreference] ?? "";

    public static Locale GetSelectedLocale() => Tables.SelectedLocale;

    private static string FillPlaceholders(string? text, string key, object[] args)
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
            // An error in one translation must not keep a view from opening.
            Log.WarningOnce($"The text {key} has more placeholders than there are values: {text}");
            return text;
        }
    }
}

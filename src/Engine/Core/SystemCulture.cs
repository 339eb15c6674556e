using System.Globalization;

namespace Engine;

/// <summary>
/// Sets the culture that formats numbers and dates. It is that of the player's system, but without separators that the
/// game's fonts lack, and with the ASCII minus sign that the keys of the game's content have.
/// </summary>
internal static class SystemCulture
{
    /// <summary>Sets the culture of all threads.</summary>
    public static void Apply() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture =
        Simplify(OperatingSystem.IsLinux()
            ? WithLocaleVariables(CultureInfo.CurrentCulture, Environment.GetEnvironmentVariable)
            : CultureInfo.CurrentCulture);

    /// <summary>
    /// Returns the system's culture with the formats that Linux lets the player choose independently of the language,
    /// by the variables LC_NUMERIC and LC_TIME.
    /// </summary>
    public static CultureInfo WithLocaleVariables(CultureInfo system, Func<string, string?> readVariable)
    {
        var culture = (CultureInfo)system.Clone();
        culture.NumberFormat = Format("LC_NUMERIC")?.NumberFormat ?? culture.NumberFormat;
        culture.DateTimeFormat = Format("LC_TIME")?.DateTimeFormat ?? culture.DateTimeFormat;
        return culture;

        CultureInfo? Format(string name) => readVariable("LC_ALL") is { Length: > 0 } ? null : FindCulture(readVariable(name));
    }

    /// <summary>
    /// Returns the language that the environment variables of Linux set. Without ICU, .NET ignores them.
    /// </summary>
    public static CultureInfo? ReadLanguage(Func<string, string?> readVariable)
    {
        string[] names = ["LC_ALL", "LC_MESSAGES", "LANG"];
        var language = FindCulture(names.Select(readVariable).FirstOrDefault(static locale => locale is { Length: > 0 }));

        // These regions write traditional Chinese. Without ICU, .NET does not know that.
        return language?.Name is "zh-TW" or "zh-HK" or "zh-MO" ? CultureInfo.GetCultureInfo("zh-Hant") : language;
    }

    /// <summary>
    /// Returns the culture with an ASCII minus sign, and without separators that only Arabic fonts contain.
    /// </summary>
    public static CultureInfo Simplify(CultureInfo system)
    {
        var simplified = (CultureInfo)system.Clone();
        if (!IsCommonSeparator(simplified.NumberFormat.NumberDecimalSeparator) ||
            !IsCommonSeparator(simplified.NumberFormat.NumberGroupSeparator))
        {
            simplified.NumberFormat = (NumberFormatInfo)NumberFormatInfo.InvariantInfo.Clone();
        }

        simplified.NumberFormat.NegativeSign = "-";
        return CultureInfo.ReadOnly(simplified);
    }

    // Parses a POSIX locale such as de_DE.UTF-8@euro.
    private static CultureInfo? FindCulture(string? locale)
    {
        try
        {
            return locale is null or "" or ['C', ..] or "POSIX"
                ? null
                : CultureInfo.GetCultureInfo(locale.Split('.', '@')[0].Replace('_', '-'));
        }
        catch (CultureNotFoundException)
        {
            return null;
        }
    }

    private static bool IsCommonSeparator(string separator) =>
        separator is "." or "," or "'" or "’" || string.IsNullOrWhiteSpace(separator);
}

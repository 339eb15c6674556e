using System.Globalization;

namespace Engine;

/// <summary>
/// Sets the culture that formats numbers and dates: that of the player's system, limited to characters that our fonts
/// and the keys of the content have.
/// </summary>
internal static class SystemCulture
{
    /// <summary>Makes the system's formats those of the whole program.</summary>
    public static void Apply() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture =
        Simplify(OperatingSystem.IsLinux()
            ? WithLocaleVariables(CultureInfo.CurrentCulture, Environment.GetEnvironmentVariable)
            : CultureInfo.CurrentCulture);

    /// <summary>
    /// Returns the system's culture with the formats that the player chose apart from the language. Linux has the
    /// variables LC_NUMERIC and LC_TIME for them.
    /// </summary>
    public static CultureInfo WithLocaleVariables(CultureInfo system, Func<string, string?> variable)
    {
        var chosen = (CultureInfo)system.Clone();
        chosen.NumberFormat = Format("LC_NUMERIC")?.NumberFormat ?? chosen.NumberFormat;
        chosen.DateTimeFormat = Format("LC_TIME")?.DateTimeFormat ?? chosen.DateTimeFormat;
        return chosen;

        CultureInfo? Format(string name) => variable("LC_ALL") is { Length: > 0 } ? null : Find(variable(name));
    }

    /// <summary>Returns the language from the variables of Linux, which .NET does not read without ICU.</summary>
    public static CultureInfo? ReadLanguage(Func<string, string?> variable)
    {
        string[] names = ["LC_ALL", "LC_MESSAGES", "LANG"];
        var language = Find(names.Select(variable).FirstOrDefault(static locale => locale is { Length: > 0 }));

        // Only ICU knows that these regions write traditional Chinese.
        return language?.Name is "zh-TW" or "zh-HK" or "zh-MO" ? CultureInfo.GetCultureInfo("zh-Hant") : language;
    }

    /// <summary>Returns the culture with an ASCII minus, and without separators that only Arabic fonts have.</summary>
    public static CultureInfo Simplify(CultureInfo system)
    {
        var plain = (CultureInfo)system.Clone();
        if (!IsPlain(plain.NumberFormat.NumberDecimalSeparator) || !IsPlain(plain.NumberFormat.NumberGroupSeparator))
        {
            plain.NumberFormat = (NumberFormatInfo)NumberFormatInfo.InvariantInfo.Clone();
        }

        plain.NumberFormat.NegativeSign = "-";
        return CultureInfo.ReadOnly(plain);
    }

    // Parses a POSIX locale such as de_DE.UTF-8@euro.
    private static CultureInfo? Find(string? locale)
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

    private static bool IsPlain(string separator) => separator is "." or "," or "'" or "’" || string.IsNullOrWhiteSpace(separator);
}

using System.Globalization;

namespace Engine;

/// <summary>How numbers and dates are written: as the player's system does, in signs that keys of content and our fonts know.</summary>
internal static class Writing
{
    /// <summary>Makes the system's way that of the whole program.</summary>
    public static void FollowSystem() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture =
        Plain(OperatingSystem.IsLinux()
            ? Chosen(CultureInfo.CurrentCulture, Environment.GetEnvironmentVariable)
            : CultureInfo.CurrentCulture);

    /// <summary>The formats that somebody chose apart from the language: Linux keeps them in variables of their own.</summary>
    public static CultureInfo Chosen(CultureInfo system, Func<string, string?> variable)
    {
        var chosen = (CultureInfo)system.Clone();
        chosen.NumberFormat = Format("LC_NUMERIC")?.NumberFormat ?? chosen.NumberFormat;
        chosen.DateTimeFormat = Format("LC_TIME")?.DateTimeFormat ?? chosen.DateTimeFormat;
        return chosen;

        CultureInfo? Format(string name) => variable("LC_ALL") is { Length: > 0 } ? null : Find(variable(name));
    }

    /// <summary>The language that Linux names in its variables, for programs without the data about cultures.</summary>
    public static CultureInfo? Language(Func<string, string?> variable)
    {
        string[] names = ["LC_ALL", "LC_MESSAGES", "LANG"];
        var language = Find(names.Select(variable).FirstOrDefault(static locale => locale is { Length: > 0 }));

        // Only that data knows where Chinese is written in the old signs.
        return language?.Name is "zh-TW" or "zh-HK" or "zh-MO" ? CultureInfo.GetCultureInfo("zh-Hant") : language;
    }

    /// <summary>The same culture with a minus as on the keyboard, and without separators that only Arabic letters have.</summary>
    public static CultureInfo Plain(CultureInfo system)
    {
        var plain = (CultureInfo)system.Clone();
        if (!IsPlain(plain.NumberFormat.NumberDecimalSeparator) || !IsPlain(plain.NumberFormat.NumberGroupSeparator))
        {
            plain.NumberFormat = (NumberFormatInfo)NumberFormatInfo.InvariantInfo.Clone();
        }

        plain.NumberFormat.NegativeSign = "-";
        return CultureInfo.ReadOnly(plain);
    }

    // As in de_DE.UTF-8@euro.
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

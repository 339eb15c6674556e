using System.Globalization;

namespace Engine;

/// <summary>How numbers are written: as the player's system does, in signs that keys of content and our fonts know.</summary>
internal static class Writing
{
    /// <summary>Makes the system's way that of the whole program.</summary>
    public static void FollowSystem() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = Plain(CultureInfo.CurrentCulture);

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

    private static bool IsPlain(string separator) => separator is "." or "," or "'" or "’" || string.IsNullOrWhiteSpace(separator);
}

using System.Globalization;

namespace Localize;

/// <summary>Short ways to get a text for the player. The project file imports both methods everywhere.</summary>
public static class Texts
{
    /// <inheritdoc cref="LocalizeService.GetLocalizedString"/>
    public static string Text(string key, params object[] args) => LocalizeService.GetLocalizedString(key, args);

    /// <summary>Returns the text whose key is a pattern filled with a value, such as hero_name_{0} and an id.</summary>
    /// <param name="pattern">The pattern of the key.</param>
    /// <param name="value">The value for {0} in the pattern: an id, or the value of an enum.</param>
    /// <param name="args">The values for the placeholders in the text.</param>
    public static string TextOf(string pattern, object value, params object[] args) =>
        Text(string.Format(CultureInfo.InvariantCulture, pattern, value).ToLowerInvariant(), args);
}

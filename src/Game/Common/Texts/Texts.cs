using System.Globalization;

namespace Localize;

/// <summary>How all code asks for what the player reads: these two stand everywhere without their class.</summary>
public static class Texts
{
    /// <inheritdoc cref="LocalizeService.GetLocalizedString"/>
    public static string Text(string key, params object[] args) => LocalizeService.GetLocalizedString(key, args);

    /// <summary>The text of a family for one of its members, such as hero_name_{0} for a hero's id.</summary>
    /// <param name="family">The key, with {0} for the member.</param>
    /// <param name="member">An id, or the value of an enum.</param>
    /// <param name="args">What the text itself is filled with.</param>
    public static string TextOf(string family, object member, params object[] args) =>
        Text(string.Format(CultureInfo.InvariantCulture, family, member).ToLowerInvariant(), args);
}

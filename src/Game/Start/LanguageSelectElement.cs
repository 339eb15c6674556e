using System.Globalization;

namespace Localize;

/// <summary>One language, by the name that it gives itself. The one in use is ticked and cannot be chosen again.</summary>
public sealed class LanguageSelectElement : Button
{
    public LanguageSelectElement(Locale locale, int place, Action<Locale> select)
    {
        var name = NameOf(locale);
        var isSelected = locale == LocalizeService.GetSelectedLocale();
        Background = isSelected ? "ui/row_highlight" : "ui/row";
        Height = 112;
        Padding = (20, 0, 26, 0);
        Gap = 26;
        Interactable = !isSelected;
        Clicked = () => select(locale);
        Children =
        [
            // Two scripts of one language differ in what their brackets say.
            new Initial(name[(name.IndexOf('（') + 1)..], place),
            new Label(name, TextStyle.Button with { Size = 38 }) { Grow = 1 },
            new Picture("icon_menu/check") { Size = 66, Active = isSelected },
        ];
    }

    // Regions are left out, but Chinese has two scripts.
    private static string NameOf(Locale locale)
    {
        var culture = locale.Culture;
        var shown = culture.TwoLetterISOLanguageName == "zh" || culture.IsNeutralCulture ? culture : culture.Parent;

        // A machine without culture data has no names for them, but each language has one for itself.
        return shown.NativeName == CultureInfo.InvariantCulture.NativeName
            ? LocalizeService.GetOverrideLocalize("start", LocalizeConstant.LANGUAGE_NAME, locale.Identifier)
            : culture.TextInfo.ToTitleCase(shown.NativeName);
    }
}

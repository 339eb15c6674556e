using System.Globalization;

namespace Localize;

/// <summary>A row of the language list. The current language is ticked and can't be selected.</summary>
public sealed class LanguageSelectElement : Button
{
    public LanguageSelectElement(Locale locale, int index, Action<Locale> select)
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
            // The initial of the part in brackets, if there is one: the two scripts of Chinese differ only there.
            new LetterAvatar(name[(name.IndexOf('（') + 1)..], index),
            new Label(name, TextStyle.Button with { Size = 38 }) { Grow = 1 },
            new Picture("icon_menu/check") { Size = 66, Active = isSelected },
        ];
    }

    // Regions are left out, except for Chinese, where the culture also stands for the script.
    private static string NameOf(Locale locale)
    {
        var culture = locale.Culture;
        var displayedCulture = culture.TwoLetterISOLanguageName == "zh" || culture.IsNeutralCulture ? culture : culture.Parent;

        // Without culture data on this machine, all languages have the same name. The texts contain the real names.
        return displayedCulture.NativeName == CultureInfo.InvariantCulture.NativeName
            ? LocalizeService.GetOverrideLocalize("start", LocalizeConstant.LANGUAGE_NAME, locale.Identifier)
            : culture.TextInfo.ToTitleCase(displayedCulture.NativeName);
    }
}

[assembly: ModalView<ModalSelectLanguage>(ModalType.modal_select_language)]

namespace Localize;

/// <summary>Lets the player choose the language. The game restarts to apply it.</summary>
public sealed class ModalSelectLanguage : Modal
{
    private const string TextTable = "pop_up";

    private readonly ScrollView scroll = new() { MaxHeight = 1200, Margin = (0, 30, 0, 4) };
    private readonly LanguageSelectElement[] rows =
        [.. LocalizeService.AvailableLocales.Select(static (locale, index) => new LanguageSelectElement(locale, index, OnClickSelect))];

    public override void Initialize(object[] args)
    {
        // Scrolls to the current language.
        if (rows.FirstOrDefault(static row => !row.Interactable) is { } selected)
        {
            scroll.ScrollTo(selected, 0);
        }
    }

    protected override Node Build()
    {
        scroll.Content = new Column { Gap = 16, Children = rows };
        return new ModalPanel(Text(LocalizeConstant.LANGUAGE))
        {
            Hue = Hues.App,
            TitleIcon = "icon_menu/language",
            HasCloseButton = true,
            Children = [scroll],
        };
    }

    private static void OnClickSelect(Locale locale) => UIService.OpenModalPopupConfirm(
        () => OnConfirm(locale),
        $"{Text(LocalizeConstant.CONFIRM_CHANGE_LANGUAGE)}\n\n" +
        LocalizeService.GetOverrideLocalize(TextTable, LocalizeConstant.CONFIRM_CHANGE_LANGUAGE, locale.Identifier),
        Text(LocalizeConstant.OK),
        Text(LocalizeConstant.CANCEL)).Forget();

    private static void OnConfirm(Locale locale)
    {
        LocalizeService.SelectLocalize(locale);
        Game.Restart();
    }
}

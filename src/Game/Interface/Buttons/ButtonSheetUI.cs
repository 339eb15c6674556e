namespace UI;

/// <summary>One of several buttons of which one is selected, such as the tab of a sheet.</summary>
public class ButtonSheetUI : BaseButtonUI
{
    private static readonly TextStyle InactiveNameStyle = TextStyle.Row with { Color = Palette.Muted };

    private readonly Label name;

    public ButtonSheetUI(SheetType sheetType, string text)
    {
        SheetType = sheetType;
        Height = 68;
        Padding = (14, 0);
        name = Add(new Label(text) { Align = TextAlign.Center });
        SetStateButton(false);
    }

    public SheetType SheetType { get; }

    public void SetOnClick(Action<ButtonSheetUI> action) => Clicked = () => action(this);

    /// <summary>Shows whether the button is the selected one.</summary>
    public virtual void SetStateButton(bool active)
    {
        Background = active ? "ui/choice_on" : "ui/choice_off";
        name.Style = active ? TextStyle.Strong : InactiveNameStyle;
    }
}

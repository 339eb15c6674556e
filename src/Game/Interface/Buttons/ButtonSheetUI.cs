namespace UI;

/// <summary>One of several choices of which one is taken; it may stand for a sheet.</summary>
public class ButtonSheetUI : BaseButtonUI
{
    private static readonly TextStyle InactiveName = TextStyle.Row with { Color = Palette.Muted };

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

    /// <summary>Shows whether it is the one that is taken.</summary>
    public virtual void SetStateButton(bool active)
    {
        Background = active ? "ui/choice_on" : "ui/choice_off";
        name.Style = active ? TextStyle.Strong : InactiveName;
    }
}

namespace UI;

/// <summary>The red button with a cross on the corner of a view, which closes the view.</summary>
public abstract class CloseButtonUI : BaseButtonUI
{
    protected CloseButtonUI()
        : base(ButtonStyle.Red)
    {
        Size = 76;
        Padding = (14, 10, 14, 18);
        Clicked = Close;
        Add(new Picture("icon_menu/close"));
    }

    protected abstract void Close();
}

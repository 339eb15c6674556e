namespace UI;

/// <summary>The red cross on the corner of what it closes.</summary>
public abstract class CloseButtonUI : BaseButtonUI
{
    protected CloseButtonUI()
        : base(ButtonLook.Red)
    {
        Size = 76;
        Padding = (14, 10, 14, 18);
        Clicked = Close;
        Add(new Picture("icon_menu/close"));
    }

    protected abstract void Close();
}

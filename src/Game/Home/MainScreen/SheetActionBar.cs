namespace UI;

/// <summary>The bar of buttons along the lower edge of a sheet with tabs.</summary>
public sealed class SheetActionBar : Row
{
    // The menu covers this much of the bar's lower end.
    private const float HeightBelowMenu = 24;

    // The padding of the panel that contains the sheet. The bar extends over it, to be as wide as the panel.
    private const float PanelPadding = 28;

    public SheetActionBar()
    {
        Height = 138 + HeightBelowMenu;
        Margin = (-PanelPadding, 0);
        Padding = (34, 6, 34, HeightBelowMenu);
        Gap = 22;
        Align = Anchor.Middle;
        Touchable = true;
        Background = "ui/action_bar";
    }
}

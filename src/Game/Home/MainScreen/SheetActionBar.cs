namespace UI;

/// <summary>The bar of buttons along the lower edge of a sheet with tabs.</summary>
public sealed class SheetActionBar : Row
{
    // The lower end of the sheet is hidden by the menu, and its panel has a margin to the edge of the canvas.
    private const float HiddenByMenu = 24;
    private const float PanelMargin = 28;

    public SheetActionBar()
    {
        Height = 138 + HiddenByMenu;
        Margin = (-PanelMargin, 0);
        Padding = (34, 6, 34, HiddenByMenu);
        Gap = 22;
        Align = Anchor.Middle;
        Touchable = true;
        Background = "ui/action_bar";
    }
}

namespace UI;

/// <summary>The bar of buttons along the lower edge of a sheet with tabs, always in reach of the thumb.</summary>
public sealed class SheetActionBar : Row
{
    // The sheet ends a little below the upper edge of the menu, and its panel begins a little inside of the canvas.
    private const float BelowMenu = 24;
    private const float BesidePanel = 28;

    public SheetActionBar()
    {
        Height = 138 + BelowMenu;
        Margin = (-BesidePanel, 0);
        Padding = (34, 6, 34, BelowMenu);
        Gap = 22;
        Align = Anchor.Middle;
        Touchable = true;
        Background = "ui/action_bar";
    }
}

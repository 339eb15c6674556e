namespace UI;

/// <summary>A tab that stands for a sheet. The open one is joined to the panel below it.</summary>
public sealed class ButtonHeroTabUI(SheetType sheetType, string text) : ButtonSheetUI(sheetType, text)
{
    private const float ActiveHeight = 88;
    private const float InactiveHeight = 68;

    // A closed one ends at the upper edge of the panel, the open one covers it.
    private const float AboveEdge = 6;

    public override void SetStateButton(bool active)
    {
        base.SetStateButton(active);
        Height = active ? ActiveHeight : InactiveHeight;
        Margin = active ? 0 : (0, 0, 0, AboveEdge);
        Background = active ? "ui/tab_on" : "ui/tab_off";
    }
}

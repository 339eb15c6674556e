namespace UI;

/// <summary>A tab of a sheet. The open one is joined to the panel below it.</summary>
public sealed class ButtonHeroTabUI(SheetType sheetType, string text) : ButtonSheetUI(sheetType, text), ISampled
{
    private const float ActiveHeight = 88;
    private const float InactiveHeight = 68;

    // Closed tabs end this far above the lower end of the open one, which covers the edge of the panel.
    private const float ClosedTabMargin = 6;

    public static Node MakeSample()
    {
        ButtonHeroTabUI[] tabs =
        [
            .. new[] { "item", "relic", "trait" }.Select(static feature => new ButtonHeroTabUI(
                SheetType.sheet_item, TextOf(LocalizeConstant.FEATURE_NAME_X, feature)) { Width = 230 }),
        ];
        foreach (var tab in tabs)
        {
            tab.SetOnClick(Open);
        }

        Open(tabs[0]);
        tabs[2].SetNoti(true);
        return new Column
        {
            Children =
            [
                new Row { Padding = (24, 0), Gap = 8, Align = Anchor.BottomLeft, Order = 1, Margin = (0, 0, 0, -12), Children = tabs },
                new Panel { Height = 90 },
            ],
        };

        void Open(ButtonSheetUI openedTab)
        {
            foreach (var tab in tabs)
            {
                tab.SetStateButton(tab == openedTab);
            }
        }
    }

    public override void SetStateButton(bool active)
    {
        base.SetStateButton(active);
        Height = active ? ActiveHeight : InactiveHeight;
        Margin = active ? 0 : (0, 0, 0, ClosedTabMargin);
        Background = active ? "ui/tab_on" : "ui/tab_off";
    }
}

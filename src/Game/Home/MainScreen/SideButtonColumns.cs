namespace UI;

/// <summary>The buttons on both sides of the battle.</summary>
public sealed class SideButtonColumns : Box, IUpdateRealTime
{
    /// <summary>The largest distance between the window's upper edge and the lower end of the columns.</summary>
    public const float BottomY = Top + ColumnHeight;

    /// <summary>The width at each side of the canvas that the columns take up at most.</summary>
    public const float SideWidth = 140;

    private const float Top = 226;

    // The largest height of the columns. The pets and the enemies are below them.
    private const float ColumnHeight = 880;
    private const float MaxGap = 12;

    private readonly SideButtonUI[] buttons = [.. SideButtons.All.Select(static button => new SideButtonUI(button))];

    public SideButtonColumns() => Children =
    [
        MakeColumn(Anchor.TopLeft, button => button.Place < SideButtonPlace.daily_quest),
        MakeColumn(Anchor.TopRight, button => button.Place >= SideButtonPlace.daily_quest),
    ];

    /// <summary>Returns the button that opens a view, or null if it is not visible.</summary>
    public SideButtonUI? Find(Enum view) => Array.Find(buttons, button => button.Active && button.View.Equals(view));

    /// <summary>Updates which buttons are visible. This also happens every second.</summary>
    public void Refresh()
    {
        foreach (var button in buttons)
        {
            button.Refresh();
        }
    }

    void IUpdateRealTime.UpdateRealTime(float dt) => Refresh();

    protected override void Enabled()
    {
        Refresh();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    protected override void Disabled() => SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);

    private Column MakeColumn(Anchor corner, Func<SideButtonUI, bool> isInColumn)
    {
        SideButtonUI[] column = [.. buttons.Where(isInColumn)];
        return new Column
        {
            Anchor = corner,
            Margin = (32, Top, 32, 0),
            Gap = Math.Min(MaxGap, (ColumnHeight / Math.Max(column.Length, 1)) - SideButtonUI.ButtonHeight),
            Children = column,
        };
    }
}

namespace UI;

/// <summary>The buttons on both sides of the battle.</summary>
public sealed class SideButtonColumns : Box, IUpdateRealTime
{
    /// <summary>So far below the upper edge of the window they end at the latest.</summary>
    public const float End = Top + Room;

    /// <summary>So far from the sides of the canvas they reach at most.</summary>
    public const float Reach = 140;

    private const float Top = 226;

    // Below them stand the pets on one side and the foes on the other.
    private const float Room = 880;
    private const float Distance = 12;

    private readonly SideButtonUI[] buttons = [.. SideButtons.All.Select(static button => new SideButtonUI(button))];

    public SideButtonColumns() => Children =
    [
        MakeColumn(Anchor.TopLeft, button => button.Place < SideButtonPlace.daily_quest),
        MakeColumn(Anchor.TopRight, button => button.Place >= SideButtonPlace.daily_quest),
    ];

    /// <summary>The button that opens a view, if it is there now.</summary>
    public SideButtonUI? Find(Enum view) => Array.Find(buttons, button => button.Active && button.View.Equals(view));

    /// <summary>Looks again which buttons are there. It does so each second by itself.</summary>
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

    private Column MakeColumn(Anchor corner, Func<SideButtonUI, bool> isHere)
    {
        SideButtonUI[] column = [.. buttons.Where(isHere)];
        return new Column
        {
            Anchor = corner,
            Margin = (32, Top, 32, 0),
            Gap = Math.Min(Distance, (Room / Math.Max(column.Length, 1)) - SideButtonUI.Tall),
            Children = column,
        };
    }
}

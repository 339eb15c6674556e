namespace Engine;

/// <summary>The open list of a <see cref="DropDown"/>. A click on an option or beside the list closes it.</summary>
internal sealed class DropDownList : WindowArea
{
    private const float Edge = 8;
    private const float SmallestItem = 56;

    private readonly DropDown owner;
    private readonly RecyclingList<Button> items;

    public DropDownList(DropDown owner)
    {
        this.owner = owner;
        items = new RecyclingList<Button>(Make, Show)
        {
            ItemHeight = Math.Max(owner.Style.Size * 1.7f, SmallestItem),
            Count = owner.Options.Count,
        };
        Order = float.MaxValue;
        Touchable = true;
        BackPressed = owner.Close;
    }

    public void Refresh() => items.Refresh();

    protected internal override void TouchUp(Touch touch) => owner.Close();

    protected override Node Build()
    {
        // The list opens below its owner, or above it if it doesn't fit below and there is more room above.
        var visible = Game.Canvas.Visible;
        var box = owner.AreaOnCanvas;
        var fullHeight = (items.ItemHeight * items.Count) + (Edge * 2);
        var below = visible.Bottom - box.Bottom - Edge;
        var isBelow = fullHeight <= below || below >= box.Top - visible.Top;
        var height = Math.Min(fullHeight, isBelow ? below : box.Top - visible.Top - Edge);
        return new Box
        {
            Anchor = Anchor.TopLeft,
            Margin = (box.Left - visible.Left, (isBelow ? box.Bottom : box.Top - height) - visible.Top, 0, 0),
            Width = Math.Min(Math.Max(box.Width, WidestOption() + 48), visible.Right - box.Left),
            Height = height,
            Background = owner.Background,
            Padding = Edge,
            Touchable = true,
            Children = [new Scroll { Content = items }],
        };
    }

    protected override void Created() => items.ScrollTo(owner.Index, 0);

    private float WidestOption() =>
        owner.Options.Max(option => new TextBlock(option, owner.Style).Width);

    private static Button Make() => new()
    {
        Align = Anchor.Left,
        Padding = (14, 0),
        Corner = Edge,
        Children = [new Label { Grow = 1 }],
    };

    private void Show(Button item, int index)
    {
        item.Find<Label>()!.Style = owner.Style;
        item.Text = owner.Options[index];
        item.Fill = index == owner.Index ? Palette.Edge : default;
        item.Clicked = () =>
        {
            owner.Close();
            Game.Interface.Focus = owner;
            owner.Choose(index);
        };
    }
}

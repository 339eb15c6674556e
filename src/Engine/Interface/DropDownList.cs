/*
 * Shows the options of a drop-down as a scrolling list of buttons next to its owner. The owner
 * creates it on a click and keeps the choice, while the list reads options, style and index from
 * it. Choices go back through Choose, and each way of closing goes through the owner's Close,
 * which forgets the list before destroying it; otherwise the owner could not open another.
 */
namespace Engine;

/// <summary>The open list of a <see cref="DropDown"/>. A click on an option or beside the list closes it.</summary>
internal sealed class DropDownList : WindowArea
{
    private const float EdgeWidth = 8;
    private const float MinItemHeight = 56;

    private readonly DropDown owner;
    private readonly RecyclingList<Button> items;

    public DropDownList(DropDown owner)
    {
        this.owner = owner;
        items = new RecyclingList<Button>(CreateItem, ShowOption)
        {
            ItemHeight = Math.Max(owner.Style.Size * 1.7f, MinItemHeight),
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
        var visibleArea = Game.Canvas.VisibleArea;
        var ownerArea = owner.AreaOnCanvas;
        var fullHeight = (items.ItemHeight * items.Count) + (EdgeWidth * 2);
        var roomBelow = visibleArea.Bottom - ownerArea.Bottom - EdgeWidth;
        // With 500 needed, 300 below and 400 above, it opens above, and the height is cut to 392
        // so that the rest scrolls.
        var opensBelow = fullHeight <= roomBelow || roomBelow >= ownerArea.Top - visibleArea.Top;
        var height = Math.Min(fullHeight, opensBelow ? roomBelow : ownerArea.Top - visibleArea.Top - EdgeWidth);
        return new Box
        {
            Anchor = Anchor.TopLeft,
            Margin = (ownerArea.Left - visibleArea.Left, (opensBelow ? ownerArea.Bottom : ownerArea.Top - height) - visibleArea.Top, 0, 0),
            Width = Math.Min(Math.Max(ownerArea.Width, MeasureWidestOption() + 48), visibleArea.Right - ownerArea.Left),
            Height = height,
            Background = owner.Background,
            Padding = EdgeWidth,
            Touchable = true,
            Children = [new ScrollView { Content = items }],
        };
    }

    protected override void Created() => items.ScrollTo(owner.Index, 0);

    /// <summary>
    /// Max throws without options, so the owner opens the list only if it has some.
    /// </summary>
    private float MeasureWidestOption() =>
        owner.Options.Max(option => new TextBlock(option, owner.Style).Width);

    private static Button CreateItem() => new()
    {
        Align = Anchor.Left,
        Padding = (14, 0),
        CornerRadius = EdgeWidth,
        Children = [new Label { Grow = 1 }],
    };

    /// <summary>
    /// Buttons are reused for other options, so everything that depends on the index is set again,
    /// even the default fill.
    /// </summary>
    private void ShowOption(Button item, int index)
    {
        item.Find<Label>()!.Style = owner.Style;
        item.Text = owner.Options[index];
        item.Fill = index == owner.Index ? Palette.Edge : default;
        item.Clicked = () =>
        {
            // Closing comes first, so that Chosen runs when the list is already gone.
            owner.Close();
            Game.Interface.Focus = owner;
            owner.Choose(index);
        };
    }
}

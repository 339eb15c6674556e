namespace UI;

/// <summary>A button that its owner uses to expand and collapse a part of a view.</summary>
public class ExpandButtonUI : BaseButtonUI, ISampled
{
    private readonly Picture icon = new();
    private readonly string expandIcon;
    private readonly string unExpandIcon;

    /// <param name="expandIcon">The picture while collapsed.</param>
    /// <param name="unExpandIcon">The picture while expanded.</param>
    public ExpandButtonUI(string expandIcon, string unExpandIcon)
        : base(ButtonStyle.Blue)
    {
        this.expandIcon = expandIcon;
        this.unExpandIcon = unExpandIcon;
        Size = 88;
        Padding = (16, 12, 16, 20);
        Add(icon);
        SetIconExpand(false);
    }

    public static Node MakeSample()
    {
        var folded = new ExpandButtonUI("icon_menu/arrow_down", "icon_menu/arrow_up");
        var open = new ExpandButtonUI("icon_menu/arrow_down", "icon_menu/arrow_up");
        open.SetIconExpand(true);
        return new Row { Gap = 16, Children = [folded, open] };
    }

    /// <summary>Shows whether the part of the view is expanded.</summary>
    public void SetIconExpand(bool expand) => icon.Key = expand ? unExpandIcon : expandIcon;
}

namespace UI;

/// <summary>A button that its owner uses to expand and collapse a part of a view.</summary>
public class ExpandButtonUI : BaseButtonUI, ISampled
{
    private readonly Picture icon = new();
    private readonly string foldedIcon;
    private readonly string expandedIcon;

    /// <param name="foldedIcon">The picture while collapsed.</param>
    /// <param name="expandedIcon">The picture while expanded.</param>
    public ExpandButtonUI(string foldedIcon, string expandedIcon)
        : base(ButtonStyle.Blue)
    {
        this.foldedIcon = foldedIcon;
        this.expandedIcon = expandedIcon;
        Size = 88;
        Padding = (16, 12, 16, 20);
        Add(icon);
        SetIconExpand(false);
    }

    public static Node MakeSample()
    {
        var foldedButton = new ExpandButtonUI("icon_menu/arrow_down", "icon_menu/arrow_up");
        var expandedButton = new ExpandButtonUI("icon_menu/arrow_down", "icon_menu/arrow_up");
        expandedButton.SetIconExpand(true);
        return new Row { Gap = 16, Children = [foldedButton, expandedButton] };
    }

    /// <summary>Shows whether the part of the view is expanded.</summary>
    public void SetIconExpand(bool isExpanded) => icon.Key = isExpanded ? expandedIcon : foldedIcon;
}

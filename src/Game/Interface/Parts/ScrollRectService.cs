namespace Utils;

/// <summary>Places inside scroll views.</summary>
public static class ScrollRectService
{
    /// <summary>How far a view must be scrolled for something in its content to stand at its upper left corner.</summary>
    public static Vector2 GetAnchoredPosition(Scroll scrollRect, Node contentPanel, Node target)
    {
        Game.Current.Interface.Settle();
        return scrollRect.FromCanvas(target.ToCanvas(default)) - scrollRect.FromCanvas(contentPanel.ToCanvas(default));
    }
}

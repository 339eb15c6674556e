namespace Utils;

/// <summary>Positions inside scroll views.</summary>
public static class ScrollRectService
{
    /// <summary>Returns how far to scroll a view so that a node in its content is at the upper left corner.</summary>
    public static Vector2 GetAnchoredPosition(ScrollView scrollRect, Node contentPanel, Node target)
    {
        Game.Current.Interface.UpdateLayout();
        return scrollRect.FromCanvas(target.ToCanvas(default)) - scrollRect.FromCanvas(contentPanel.ToCanvas(default));
    }
}

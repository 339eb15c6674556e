namespace Utils;

/// <summary>An area in which drags and the mouse wheel move a scroll view that need not contain the area.</summary>
public sealed class DragHandler : Box
{
    private bool movesScroll;

    public DragHandler() => Touchable = true;

    /// <summary>The scroll view that moves.</summary>
    public ScrollView? MainScroll { get; set; }

    /// <summary>Whether a drag that began here moves the scroll view now.</summary>
    public bool IsDragging => movesScroll && MainScroll is { IsDragged: true };

    protected override Node? InputParent => MainScroll ?? base.InputParent;

    protected override bool TakesDrag(Touch touch)
    {
        movesScroll = MainScroll is { IsDragged: false };
        return false;
    }
}

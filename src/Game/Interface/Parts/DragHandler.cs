namespace Utils;

/// <summary>An area whose drags and wheel turns move a scroll view, which it need not be part of.</summary>
public sealed class DragHandler : Box
{
    private bool passes;

    public DragHandler() => Touchable = true;

    /// <summary>The scroll view that moves.</summary>
    public Scroll? MainScroll { get; set; }

    /// <summary>Whether a drag that began here moves the scroll view now.</summary>
    public bool IsDragging => passes && MainScroll is { IsHeld: true };

    protected override Node? Outer => MainScroll ?? base.Outer;

    protected override bool TakesDrag(Touch touch)
    {
        passes = MainScroll is { IsHeld: false };
        return false;
    }
}

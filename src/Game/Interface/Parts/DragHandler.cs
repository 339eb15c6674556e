namespace Utils;

/// <summary>A place whose drags and wheel turns move a scroll view that it need not lie in.</summary>
public sealed class DragHandler : Box
{
    private bool passes;

    public DragHandler() => Touchable = true;

    /// <summary>The scroll view that moves.</summary>
    public Scroll? MainScroll { get; set; }

    /// <summary>Whether a drag that began here moves it now.</summary>
    public bool IsDragging => passes && MainScroll is { IsHeld: true };

    protected override Node? Outer => MainScroll ?? base.Outer;

    protected override bool TakesDrag(Touch touch)
    {
        passes = MainScroll is { IsHeld: false };
        return false;
    }
}

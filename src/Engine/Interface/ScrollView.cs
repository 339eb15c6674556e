using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A scroll view. Its content can be dragged, flung, moved with the wheel, or moved by code.</summary>
/// <remarks>
/// The content keeps its place in the layout. Scrolling only changes its ExtraOffset, which needs no new layout.
/// </remarks>
public class ScrollView : Node
{
    private const float UnitsPerNotch = 170;
    private const float BarShownSeconds = 0.7f;
    private const float BarFadeSeconds = 0.3f;
    private const float FadeLength = 72;
    private static readonly List<Node> NoNodes = [];
    private static readonly SKColor BarColor = new(0xFF9A8CF0);

    private readonly List<RecyclingList> recyclingLists = [];
    private ScrollAxis x;
    private ScrollAxis y;
    private bool isHorizontal;
    private bool isVertical = true;
    private bool snaps;
    private float turnedNotches;
    private int currentIndex = -1;
    private Touch? finger;
    private float barSecondsLeft;

    public ScrollView()
    {
        Clips = true;
        Touchable = true;
    }

    /// <summary>The node that is scrolled. In the directions that scroll, it is as large as it needs to be.</summary>
    public Node? Content
    {
        get => ChildNodes.Count > 0 ? ChildNodes[0] : null;
        set
        {
            Content?.Destroy();
            if (value is not null)
            {
                Add(value, 0);
            }
        }
    }

    /// <summary>Whether the view scrolls horizontally.</summary>
    public bool IsHorizontal
    {
        get => isHorizontal;
        set => SetLayoutField(ref isHorizontal, value);
    }

    /// <summary>Whether the view scrolls vertically.</summary>
    public bool IsVertical
    {
        get => isVertical;
        set => SetLayoutField(ref isVertical, value);
    }

    /// <summary>Whether scrolling always ends with one child of the content in the middle.</summary>
    public bool Snaps
    {
        get => snaps;
        set => SetLayoutField(ref snaps, value);
    }

    /// <summary>Whether a thin bar shows the vertical scroll position while the content moves.</summary>
    public bool HasBar { get; set; } = true;

    /// <summary>Whether the content fades out at each edge beyond which there is more of it.</summary>
    public bool FadesEdges { get; set; }

    /// <summary>Called when the content has moved.</summary>
    public Action? Scrolled { get; set; }

    /// <summary>Called when the player clicks on a part of the view where nothing else reacts to clicks.</summary>
    public Action<Touch>? Clicked { get; set; }

    /// <summary>Called with the index when another child of a snapping view has come to its middle.</summary>
    public Action<int>? Snapped { get; set; }

    /// <summary>The scroll position: how far the upper left corner of the view is from that of the content.</summary>
    public Vector2 ScrollPosition => new(x.Position, y.Position);

    /// <summary>The distance between the first and the last scroll position.</summary>
    public Vector2 Range => new(Math.Max(x.MaxPosition - x.MinPosition, 0), Math.Max(y.MaxPosition - y.MinPosition, 0));

    /// <summary>The position at which the present movement will end.</summary>
    public Vector2 Destination => new(x.Destination, y.Destination);

    /// <summary>The child of a snapping view that is in its middle, or -1.</summary>
    public int CurrentIndex => currentIndex;

    /// <summary>Whether the player is dragging the content.</summary>
    public bool IsDragged => finger is not null;

    /// <summary>Whether the content still moves after the player flung it.</summary>
    public bool IsFlinging => finger is null && new Vector2(x.Speed, y.Speed).Length() > 60;

    internal override bool IsElastic => true;

    /// <summary>Scrolls to a position, as far as the ends allow. With 0 seconds it is there at once.</summary>
    public void ScrollTo(Vector2 position, float seconds = 0.3f)
    {
        Game.Interface.UpdateLayout();
        if (isHorizontal)
        {
            x.MoveTo(position.X, seconds);
        }

        if (isVertical)
        {
            y.MoveTo(position.Y, seconds);
        }

        MoveContent();
        Game.Interface.Animate(this);
    }

    /// <summary>Scrolls a node inside the content to the middle, as far as the ends allow.</summary>
    public void ScrollTo(Node node, float seconds = 0.3f)
    {
        if (FindCorner(node) is { } corner)
        {
            ScrollTo(corner + ((node.Extent - Extent) / 2), seconds);
        }
    }

    /// <summary>Scrolls a node inside the content to the upper edge, as far as the ends allow.</summary>
    /// <param name="node">A node inside the content.</param>
    /// <param name="margin">The node's distance from the edge afterwards.</param>
    /// <param name="seconds">The length of the movement.</param>
    public void ScrollToTop(Node node, float margin, float seconds = 0.3f)
    {
        if (FindCorner(node) is { } corner)
        {
            ScrollTo(new Vector2(ScrollPosition.X, corner.Y - margin), seconds);
        }
    }

    /// <summary>Scrolls one child of a snapping view to the middle.</summary>
    public void SnapTo(int index, float seconds = 0.3f)
    {
        Game.Interface.UpdateLayout();
        if (FindChild(index) is { } child)
        {
            ScrollTo(child, seconds);
        }
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var neededSize = Content is { Active: true } content ? content.MeasureOuter(GetContentRoom(room)) : Vector2.Zero;
        return Vector2.Min(neededSize, room);
    }

    protected override void ArrangeContent()
    {
        var contentArea = ContentArea;
        var room = new Vector2(contentArea.Width, contentArea.Height);
        var size = Vector2.Zero;
        if (Content is { Active: true } content)
        {
            size = Vector2.Max(content.MeasureOuter(GetContentRoom(room)), room);
            content.ArrangeIn(SKRect.Create(contentArea.Left, contentArea.Top, size.X, size.Y),
                content.Anchor.Or(Anchor.Fill));
        }

        SetRange(ref x, Extent.X, isHorizontal ? size.X - room.X : 0, isX: true);
        SetRange(ref y, Extent.Y, isVertical ? size.Y - room.Y : 0, isX: false);
        if (snaps && currentIndex < 0 && FindChild(0) is not null)
        {
            currentIndex = 0;
            JumpTo(new Vector2(x.MinPosition, y.MinPosition));
        }

        if (!x.IsAtRest || !y.IsAtRest)
        {
            Game.Interface.Animate(this);
        }

        MoveContent();
    }

    protected override void PaintAbove(Painter painter)
    {
        if (HasBar && barSecondsLeft > 0 && y.CanMove)
        {
            var length = Math.Max(Extent.Y * Extent.Y / (Extent.Y + y.MaxPosition), 60);
            var top = (Extent.Y - length) * Math.Clamp(y.Position / y.MaxPosition, 0, 1);
            var color = BarColor.WithAlpha((byte)(200 * Math.Min(barSecondsLeft / BarFadeSeconds, 1)));
            painter.Fill(SKRect.Create(Extent.X - 10, top + 3, 7, length - 6), color, 3.5f);
        }
    }

    protected internal override void DragBegan(Touch touch)
    {
        finger = touch;
        x.Hold();
        y.Hold();
        Game.Interface.Animate(this);
    }

    protected internal override void TouchMoved(Touch touch)
    {
        if (touch != finger)
        {
            return;
        }

        var delta = FromCanvas(touch.PreviousPosition) - FromCanvas(touch.Position);
        if (isHorizontal)
        {
            x.Pull(delta.X);
        }

        if (isVertical)
        {
            y.Pull(delta.Y);
        }

        MoveContent();
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (touch != finger)
        {
            if (!touch.IsDrag)
            {
                Clicked?.Invoke(touch);
            }

            return;
        }

        finger = null;
        x.Release();
        y.Release();
        if (snaps)
        {
            SnapTo(FindNearest(Destination, new Vector2(x.Speed, y.Speed)));
        }
    }

    protected internal override void TouchLost(Touch touch)
    {
        if (touch == finger)
        {
            TouchUp(touch);
        }
    }

    protected internal override bool TakesDrag(Touch touch)
    {
        if (finger is not null)
        {
            return false;
        }

        var delta = touch.Start - touch.Position;
        var isHorizontalDrag = Math.Abs(delta.X) > Math.Abs(delta.Y);
        if (isHorizontal && isVertical)
        {
            return x.CanMove || y.CanMove;
        }

        return isHorizontalDrag ? isHorizontal && AcceptsDrag(x, delta.X) : isVertical && AcceptsDrag(y, delta.Y);
    }

    protected internal override bool WheelTurned(Vector2 notches)
    {
        // A vertical wheel also moves a horizontal view, unless that is inside a vertical one that can move.
        var delta = new Vector2(notches.X, -notches.Y) * UnitsPerNotch;
        if (!isVertical && delta.X == 0 && !HasScrollAround(static outer => outer.isVertical && outer.y.CanMove))
        {
            delta.X = delta.Y;
        }

        if (snaps)
        {
            // A touchpad sends many small parts of a notch, which are added up. More may come while the view still
            // moves, so that the next child is counted from the one at which it will stop.
            var notchPart = (isHorizontal ? delta.X : delta.Y) / UnitsPerNotch;
            var stopIndex = FindNearest(Destination, Vector2.Zero);
            var nextIndex = Math.Clamp(stopIndex + Math.Sign(notchPart), 0, Math.Max(CountChildren() - 1, 0));
            if (nextIndex == stopIndex)
            {
                return false;
            }

            turnedNotches = turnedNotches * notchPart < 0 ? notchPart : turnedNotches + notchPart;
            if (Math.Abs(turnedNotches) > 0.99f)
            {
                turnedNotches = 0;
                SnapTo(nextIndex);
            }

            return true;
        }

        var targetPosition = new Vector2(
            isHorizontal ? x.Destination + delta.X : x.Position, isVertical ? y.Destination + delta.Y : y.Position);
        var reachablePosition = Vector2.Clamp(
            targetPosition, new Vector2(x.MinPosition, y.MinPosition), new Vector2(x.MaxPosition, y.MaxPosition));
        if (Vector2.Distance(reachablePosition, Destination) < 0.5f)
        {
            // At its end, this view leaves the wheel to the scroll view around it.
            return false;
        }

        ScrollTo(reachablePosition, 0.22f);
        return true;
    }

    protected internal override bool Tick(float seconds)
    {
        x.Tick(seconds);
        y.Tick(seconds);
        MoveContent();
        barSecondsLeft -= seconds;
        return !x.IsAtRest || !y.IsAtRest || barSecondsLeft > 0;
    }

    protected internal override void FinishAnimation()
    {
        finger = null;
        x.Release();
        y.Release();
        JumpTo(Destination);
    }

    /// <summary>Registers a list in the content, which then updates its rows whenever the view has moved.</summary>
    internal void AddList(RecyclingList list)
    {
        if (!recyclingLists.Contains(list))
        {
            recyclingLists.Add(list);
        }
    }

    /// <summary>Corrects the scroll position when rows above the view change their height.</summary>
    internal void Shift(float delta)
    {
        y.Shift(delta);
        MoveContent();
    }

    internal void JumpTo(Vector2 position)
    {
        x.Jump(position.X);
        y.Jump(position.Y);
        MoveContent();
    }

    private protected override void PaintChildren(Painter painter, in SKRect ownVisibleArea)
    {
        // The fade is as long as the part that is hidden there, up to a limit, so that it shrinks smoothly as an end
        // comes into view.
        var fadeAtStart = Vector2.Clamp(ScrollPosition, Vector2.Zero, new Vector2(FadeLength));
        var fadeAtEnd = Vector2.Clamp(Range - ScrollPosition, Vector2.Zero, new Vector2(FadeLength));
        if (!FadesEdges || fadeAtStart + fadeAtEnd == Vector2.Zero)
        {
            base.PaintChildren(painter, ownVisibleArea);
            return;
        }

        painter.PushLayer(Area);
        base.PaintChildren(painter, ownVisibleArea);
        var (right, bottom) = (new Vector2(Extent.X, 0), new Vector2(0, Extent.Y));
        painter.Erase(Vector2.Zero, right, new Vector2(0, fadeAtStart.Y));
        painter.Erase(bottom, right, new Vector2(0, -fadeAtEnd.Y));
        painter.Erase(Vector2.Zero, bottom, new Vector2(fadeAtStart.X, 0));
        painter.Erase(right, bottom, new Vector2(-fadeAtEnd.X, 0));
        painter.Pop();
    }

    private Vector2 GetContentRoom(Vector2 room) => new(
        isHorizontal ? float.PositiveInfinity : room.X, isVertical ? float.PositiveInfinity : room.Y);

    private void SetRange(ref ScrollAxis axis, float viewLength, float hiddenLength, bool isX)
    {
        axis.ViewLength = Math.Max(viewLength, 1);
        (axis.MinPosition, axis.MaxPosition) = (0, Math.Max(hiddenLength, 0));
        if (snaps && (isX ? isHorizontal : isVertical) && CountChildren() is > 0 and var count)
        {
            axis.MinPosition = GetMiddle(FindChild(0)!, isX) - (viewLength / 2);
            axis.MaxPosition = GetMiddle(FindChild(count - 1)!, isX) - (viewLength / 2);
        }
    }

    // At its end, the view leaves the drag to a scroll view around it that moves in the same direction.
    private bool AcceptsDrag(in ScrollAxis axis, float delta)
    {
        if (!axis.CanMove)
        {
            return false;
        }

        var isAtEnd = delta > 0 ? axis.Position > axis.MaxPosition - 0.5f : axis.Position < axis.MinPosition + 0.5f;
        return !isAtEnd || !HasScrollAround(isHorizontal ? static outer => outer.isHorizontal : static outer => outer.isVertical);
    }

    private bool HasScrollAround(Predicate<ScrollView> condition)
    {
        for (var ancestor = Parent; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (ancestor is ScrollView outer && condition(outer))
            {
                return true;
            }
        }

        return false;
    }

    private void MoveContent()
    {
        var shift = new Vector2(-x.Position, -y.Position);
        if (Content is not { } content || content.ExtraOffset == shift)
        {
            return;
        }

        content.ExtraOffset = shift;
        for (var i = recyclingLists.Count - 1; i >= 0; i--)
        {
            if (recyclingLists[i].IsAlive && IsAncestorOf(recyclingLists[i]))
            {
                recyclingLists[i].ShowRows();
            }
            else
            {
                recyclingLists.RemoveAt(i);
            }
        }

        barSecondsLeft = BarShownSeconds + BarFadeSeconds;
        if (snaps)
        {
            var nearestIndex = FindNearest(ScrollPosition, Vector2.Zero);
            if (nearestIndex != currentIndex)
            {
                currentIndex = nearestIndex;
                Snapped?.Invoke(currentIndex);
            }
        }

        Scrolled?.Invoke();
    }

    private int CountChildren()
    {
        var count = 0;
        foreach (var child in Content?.ChildNodes ?? NoNodes)
        {
            count += child is { Active: true, Floats: false } ? 1 : 0;
        }

        return count;
    }

    /// <summary>
    /// Returns the scroll position that shows the upper left corner of a node, or null if it isn't in the content.
    /// </summary>
    private Vector2? FindCorner(Node node)
    {
        Game.Interface.UpdateLayout();
        if (Content is not { } content || (content != node && !content.IsAncestorOf(node)))
        {
            return null;
        }

        var corner = Vector2.Zero;
        for (var ancestor = node; ancestor != this; ancestor = (Node)ancestor.Parent!)
        {
            corner += ancestor.Origin;
        }

        return corner;
    }

    private Node? FindChild(int index)
    {
        foreach (var child in Content?.ChildNodes ?? NoNodes)
        {
            if (child is { Active: true, Floats: false } && index-- == 0)
            {
                return child;
            }
        }

        return null;
    }

    private float GetMiddle(Node child, bool isX) => isX
        ? Content!.Origin.X + child.Frame.MidX
        : Content!.Origin.Y + child.Frame.MidY;

    /// <summary>
    /// Returns the child that is nearest to the middle at a scroll position, or after a fast fling at least the next
    /// one.
    /// </summary>
    private int FindNearest(Vector2 position, Vector2 speed)
    {
        var middle = position + (Extent / 2);
        var nearestIndex = -1;
        var distance = float.PositiveInfinity;
        for (var i = 0; FindChild(i) is { } child; i++)
        {
            var delta = isHorizontal ? GetMiddle(child, true) - middle.X : GetMiddle(child, false) - middle.Y;
            if (Math.Abs(delta) < distance)
            {
                (nearestIndex, distance) = (i, Math.Abs(delta));
            }
        }

        var flingSpeed = isHorizontal ? speed.X : speed.Y;
        return nearestIndex == currentIndex && Math.Abs(flingSpeed) > 500
            ? Math.Clamp(nearestIndex + Math.Sign(flingSpeed), 0, Math.Max(CountChildren() - 1, 0))
            : nearestIndex;
    }
}

using System.Numerics;

namespace Engine;

public partial class Node
{
    /// <summary>Whether it takes touches. If not, they go through to what lies below it.</summary>
    public bool Touchable { get; set; }

    /// <summary>Whether this node and its children react to input. If not, they still stop touches.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Called when the back key was released, if no node above this one has such a handler.</summary>
    public Action? BackPressed { get; set; }

    /// <summary>Whether the mouse points at it.</summary>
    public bool IsHovered { get; internal set; }

    /// <summary>Whether the Tab key gives the node the focus. A tap does so only if the node sets it itself.</summary>
    protected internal virtual bool TakesFocus => false;

    /// <summary>The node that is offered drags and turns of the wheel next, if this one doesn't take them.</summary>
    protected internal virtual Node? Outer => Parent as Node;

    /// <summary>The smallest side of the area in which it can be touched, however small it is drawn.</summary>
    protected virtual float MinTouchSize => 0;

    /// <summary>A finger went down here. Its further events come here too, unless another node takes it over.</summary>
    protected internal virtual void TouchDown(Touch touch)
    {
    }

    protected internal virtual void TouchMoved(Touch touch)
    {
    }

    protected internal virtual void TouchUp(Touch touch)
    {
    }

    /// <summary>The touch was cancelled or taken over by another node: what it began must end without effect.</summary>
    protected internal virtual void TouchLost(Touch touch)
    {
    }

    /// <summary>Whether a finger that went down on this node or a child, and has now moved, drags this node.</summary>
    protected internal virtual bool TakesDrag(Touch touch) => false;

    /// <summary>The finger drags this node from now on, and no other node gets its events.</summary>
    protected internal virtual void DragBegan(Touch touch)
    {
    }

    /// <summary>The mouse wheel was turned over the node. If this returns false, its parent is asked.</summary>
    protected internal virtual bool WheelTurned(Vector2 notches) => false;

    /// <summary>Called with each key, typed text or text in composition, while the node has the focus.</summary>
    protected internal virtual void Typed(in InputEvent typed)
    {
    }

    /// <summary>The node got or lost the focus.</summary>
    protected internal virtual void FocusChanged(bool hasFocus)
    {
    }

    /// <summary>Called each frame in real time after <see cref="UIRoot.Animate"/>, until it returns false.</summary>
    protected internal virtual bool Tick(float seconds) => false;

    /// <summary>Called when the node was hidden during an animation, which has to end at once.</summary>
    protected internal virtual void FinishAnimation()
    {
    }

    internal bool Contains(Vector2 canvasPoint, float slack = 0)
    {
        var point = FromCanvas(canvasPoint);
        return point.X >= -slack && point.Y >= -slack && point.X < Extent.X + slack && point.Y < Extent.Y + slack;
    }

    /// <summary>Returns the uppermost node that takes touches at a point of the parent's space.</summary>
    /// <param name="point">The point.</param>
    /// <param name="except">A node that is ignored, with all its children.</param>
    /// <param name="near">The nearest node in front of that one which the point misses by little, if any.</param>
    /// <param name="distance">The distance from the point to that one.</param>
    internal Node? FindTouched(Vector2 point, Node? except, ref Node? near, ref float distance)
    {
        var scale = Scale * ExtraScale;
        if (this == except || !IsShown(scale))
        {
            return null;
        }

        var pivot = Extent * Pivot;
        point -= origin + Position + ExtraOffset + pivot;
        if (Rotation != 0)
        {
            point = Vector2.Transform(point, Matrix3x2.CreateRotation(-Rotation * (MathF.PI / 180)));
        }

        point = (point / scale) + pivot;
        if (Clips ? !Area.Contains(point.X, point.Y) : !Touches(SubtreeArea, new(point.X, point.Y, point.X, point.Y), Overhang))
        {
            return null;
        }

        var drawn = ChildrenInDrawOrder;
        for (var i = drawn.Count - 1; i >= 0; i--)
        {
            if (drawn[i].FindTouched(point, except, ref near, ref distance) is { } found)
            {
                return found;
            }
        }

        if (!Touchable)
        {
            return null;
        }

        var outside = Vector2.Max(Vector2.Max(-point, point - Extent), Vector2.Zero);
        if (outside == Vector2.Zero)
        {
            return this;
        }

        var slack = Vector2.Max((new Vector2(MinTouchSize) - Extent) / 2, Vector2.Zero);
        if (outside.X <= slack.X && outside.Y <= slack.Y && outside.Length() < distance)
        {
            near = this;
            distance = outside.Length();
        }

        return null;
    }

    /// <summary>Whether this node is an ancestor of the other one.</summary>
    public bool IsAncestorOf(Node other)
    {
        var up = other.Parent;
        while (up is not null && up != this)
        {
            up = up.Parent;
        }

        return up is not null;
    }

    internal bool HasMinTouchSize => MinTouchSize > 0;
}

using System.Numerics;

namespace Engine;

public partial class Node
{
    /// <summary>Whether the node receives touches. If not, they go to what lies behind it.</summary>
    public bool Touchable { get; set; }

    /// <summary>Whether this node and its children react to input. If not, they still block touches.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Called when the back key is released, if no node in front of this one has such a handler.</summary>
    public Action? BackPressed { get; set; }

    /// <summary>Whether the mouse pointer is over the node.</summary>
    public bool IsHovered { get; internal set; }

    /// <summary>Whether the Tab key gives the node the focus. For a click, the node has to do that itself.</summary>
    protected internal virtual bool TakesFocus => false;

    /// <summary>The node to which drags and turns of the wheel are offered if this one does not use them.</summary>
    protected internal virtual Node? InputParent => Parent as Node;

    /// <summary>The smallest width and height of the area that reacts to touches, however small the node is.</summary>
    protected virtual float MinTouchSize => 0;

    /// <summary>
    /// Called when a finger or the mouse button goes down on the node. All its further events come here too, until
    /// another node takes the touch over as a drag.
    /// </summary>
    protected internal virtual void TouchDown(Touch touch)
    {
    }

    protected internal virtual void TouchMoved(Touch touch)
    {
    }

    protected internal virtual void TouchUp(Touch touch)
    {
    }

    /// <summary>
    /// Called when the touch was cancelled or taken over by another node. What it began must end without effect.
    /// </summary>
    protected internal virtual void TouchLost(Touch touch)
    {
    }

    /// <summary>Whether a touch that began on this node or a descendant, and has now moved, drags this node.</summary>
    protected internal virtual bool TakesDrag(Touch touch) => false;

    /// <summary>Called when a touch begins to drag this node. From now on, no other node gets its events.</summary>
    protected internal virtual void DragBegan(Touch touch)
    {
    }

    /// <summary>Called when the mouse wheel turns over the node. If this returns false, its parent is asked.</summary>
    protected internal virtual bool WheelTurned(Vector2 notches) => false;

    /// <summary>Called with each key, typed text or text in composition, while the node has the focus.</summary>
    protected internal virtual void Typed(in InputEvent typed)
    {
    }

    /// <summary>Called when the node got or lost the focus.</summary>
    protected internal virtual void FocusChanged(bool hasFocus)
    {
    }

    /// <summary>Called each frame in real time after <see cref="UIRoot.Animate"/>, until it returns false.</summary>
    protected internal virtual bool Tick(float seconds) => false;

    /// <summary>Called when the node was switched off during an animation, which has to end at once.</summary>
    protected internal virtual void FinishAnimation()
    {
    }

    internal bool Contains(Vector2 canvasPoint, float slack = 0)
    {
        var point = FromCanvas(canvasPoint);
        return point.X >= -slack && point.Y >= -slack && point.X < Extent.X + slack && point.Y < Extent.Y + slack;
    }

    /// <summary>Hit test: returns the uppermost node of this branch that receives touches at a point.</summary>
    /// <param name="point">The point, in the parent's space.</param>
    /// <param name="ignoredNode">A node that is ignored, with all its children.</param>
    /// <param name="nearNode">
    /// The nearest node in front of the returned one that the point misses, but by less than its
    /// <see cref="MinTouchSize"/> allows.
    /// </param>
    /// <param name="nearDistance">The distance from the point to that near node.</param>
    internal Node? FindTouched(Vector2 point, Node? ignoredNode, ref Node? nearNode, ref float nearDistance)
    {
        var scale = Scale * ExtraScale;
        if (this == ignoredNode || !IsShown(scale))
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
        if (Clips ? !Area.Contains(point.X, point.Y) : !IsNear(SubtreeArea, new(point.X, point.Y, point.X, point.Y), Overhang))
        {
            return null;
        }

        var children = ChildrenInDrawOrder;
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (children[i].FindTouched(point, ignoredNode, ref nearNode, ref nearDistance) is { } found)
            {
                return found;
            }
        }

        if (!Touchable)
        {
            return null;
        }

        var distanceOutside = Vector2.Max(Vector2.Max(-point, point - Extent), Vector2.Zero);
        if (distanceOutside == Vector2.Zero)
        {
            return this;
        }

        var slack = Vector2.Max((new Vector2(MinTouchSize) - Extent) / 2, Vector2.Zero);
        if (distanceOutside.X <= slack.X && distanceOutside.Y <= slack.Y && distanceOutside.Length() < nearDistance)
        {
            nearNode = this;
            nearDistance = distanceOutside.Length();
        }

        return null;
    }

    /// <summary>Whether this node is an ancestor of the other one.</summary>
    public bool IsAncestorOf(Node other)
    {
        var ancestor = other.Parent;
        while (ancestor is not null && ancestor != this)
        {
            ancestor = ancestor.Parent;
        }

        return ancestor is not null;
    }

    internal bool HasMinTouchSize => MinTouchSize > 0;
}

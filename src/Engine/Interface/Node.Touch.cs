using System.Numerics;

namespace Engine;

public partial class Node
{
    /// <summary>Whether it takes touches. What does not lets them through to what lies below it.</summary>
    public bool Touchable { get; set; }

    /// <summary>Whether it and everything below it react. When they do not, touches still do not go through.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Called when the back key was released and no node above this one has such a call.</summary>
    public Action? BackPressed { get; set; }

    /// <summary>Whether the mouse points at it.</summary>
    public bool IsHovered { get; internal set; }

    /// <summary>Whether the Tab key leads to it.</summary>
    protected internal virtual bool TakesFocus => false;

    /// <summary>Whom drags and the wheel go to when this does not want them.</summary>
    protected internal virtual Node? Outer => Parent as Node;

    /// <summary>The smallest side of the area in which it can be touched, however small it is drawn.</summary>
    protected virtual float SmallestTouch => 0;

    /// <summary>A finger went down on it. It hears of that finger until it is lifted or somebody else takes it.</summary>
    protected internal virtual void TouchDown(Touch touch)
    {
    }

    protected internal virtual void TouchMoved(Touch touch)
    {
    }

    protected internal virtual void TouchUp(Touch touch)
    {
    }

    /// <summary>The finger was taken away: what it began here must end without effect.</summary>
    protected internal virtual void TouchLost(Touch touch)
    {
    }

    /// <summary>Whether a finger that went down here or below, and has now moved, drags this.</summary>
    protected internal virtual bool TakesDrag(Touch touch) => false;

    /// <summary>The finger drags this from now on, and nobody else hears of it.</summary>
    protected internal virtual void DragBegan(Touch touch)
    {
    }

    /// <summary>The mouse wheel turned above it. False leaves it to its parent.</summary>
    protected internal virtual bool WheelTurned(Vector2 notches) => false;

    /// <summary>A key, typed text or unfinished text, while this has the focus.</summary>
    protected internal virtual void Typed(in InputEvent typed)
    {
    }

    /// <summary>It got or lost the focus.</summary>
    protected internal virtual void FocusChanged(bool hasFocus)
    {
    }

    /// <summary>Called each frame in real time once it has asked <see cref="Interface.Animate"/>; false ends that.</summary>
    protected internal virtual bool Tick(float seconds) => false;

    /// <summary>Called when it was hidden while it moved: it must look at rest when it is shown again.</summary>
    protected internal virtual void Rest()
    {
    }

    internal bool Contains(Vector2 canvasPoint, float slack = 0)
    {
        var point = FromCanvas(canvasPoint);
        return point.X >= -slack && point.Y >= -slack && point.X < Extent.X + slack && point.Y < Extent.Y + slack;
    }

    /// <summary>The uppermost node that takes touches at a point of the parent's space.</summary>
    /// <param name="point">The point.</param>
    /// <param name="except">What is looked through.</param>
    /// <param name="near">The best one in front of it that is only near, if there is one.</param>
    /// <param name="distance">How far that one is.</param>
    internal Node? FindTouched(Vector2 point, Node? except, ref Node? near, ref float distance)
    {
        var scale = Scale * Zoom;
        if (this == except || !IsShown(scale))
        {
            return null;
        }

        var pivot = Extent * Pivot;
        point -= origin + Position + Drift + pivot;
        if (Rotation != 0)
        {
            point = Vector2.Transform(point, Matrix3x2.CreateRotation(-Rotation * (MathF.PI / 180)));
        }

        point = (point / scale) + pivot;
        if (Clips ? !Area.Contains(point.X, point.Y) : !Touches(Reach, new(point.X, point.Y, point.X, point.Y), Overhang))
        {
            return null;
        }

        var drawn = Drawn;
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

        var slack = Vector2.Max((new Vector2(SmallestTouch) - Extent) / 2, Vector2.Zero);
        if (outside.X <= slack.X && outside.Y <= slack.Y && outside.Length() < distance)
        {
            near = this;
            distance = outside.Length();
        }

        return null;
    }

    /// <summary>Whether this is somebody's ancestor.</summary>
    public bool IsAbove(Node other)
    {
        var up = other.Parent;
        while (up is not null && up != this)
        {
            up = up.Parent;
        }

        return up is not null;
    }

    internal bool IsPrecise => SmallestTouch > 0;
}

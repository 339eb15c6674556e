using System.Numerics;

namespace Engine;

/// <summary>A node that the player can drag above everything else, and drop.</summary>
public class Draggable : Box
{
    private const float ReturnSeconds = 0.2f;

    private Touch? finger;
    private DropZone? zoneBelow;
    private Vector2 dropPosition;
    private float secondsSinceDrop = ReturnSeconds;

    public Draggable() => Touchable = true;

    /// <summary>Returns whether the node can be dragged now. If unset, it always can.</summary>
    public Func<bool>? CanDrag { get; set; }

    /// <summary>Called with the finger's position on the canvas while the node is dragged.</summary>
    public Action<Vector2>? Dragged { get; set; }

    /// <summary>Called with the zone that accepted the node when it is dropped, or with null if none did.</summary>
    public Action<DropZone?>? Dropped { get; set; }

    /// <summary>Called when the node is clicked and not dragged.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Whether the node glides back to its position in the layout when it is released.</summary>
    public bool GlidesBack { get; set; } = true;

    public bool IsDragged => Game.Interface.DraggedNode == this;

    protected override float MinTouchSize => 88;

    protected internal override void TouchDown(Touch touch) => finger ??= touch;

    // Only one node can be dragged at a time: a second finger can't drag another one.
    protected internal override bool TakesDrag(Touch touch) =>
        touch == finger && Game.Interface.DraggedNode is null && CanDrag?.Invoke() != false;

    protected internal override void DragBegan(Touch touch)
    {
        secondsSinceDrop = ReturnSeconds;
        Game.Interface.DraggedNode = this;
    }

    protected internal override void TouchMoved(Touch touch)
    {
        if (touch != finger || !IsDragged)
        {
            return;
        }

        MoveCenterTo(Center + touch.Movement);
        SetZoneBelow(Game.Interface.FindTouched(touch.Position)?.FindUp<DropZone>());
        Dragged?.Invoke(touch.Position);
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (touch != finger)
        {
            return;
        }

        finger = null;
        if (!IsDragged)
        {
            if (Contains(touch.Position, 24))
            {
                Clicked?.Invoke();
                Game.Interface.Clicked?.Invoke(this);
            }

            return;
        }

        var zone = zoneBelow;
        EndDrag();
        zone?.Dropped?.Invoke(this);
        Dropped?.Invoke(zone);
    }

    protected internal override void TouchLost(Touch touch)
    {
        if (touch == finger)
        {
            finger = null;
            if (IsDragged)
            {
                EndDrag();
                Dropped?.Invoke(null);
            }
        }
    }

    protected internal override bool Tick(float seconds)
    {
        secondsSinceDrop += seconds;
        var remainingShare = 1 - Math.Min(secondsSinceDrop / ReturnSeconds, 1);
        Position = dropPosition * remainingShare * remainingShare;
        return remainingShare > 0;
    }

    protected internal override void FinishAnimation()
    {
        secondsSinceDrop = ReturnSeconds;
        Position = Vector2.Zero;
    }

    private void EndDrag()
    {
        SetZoneBelow(null);
        Game.Interface.DraggedNode = null;
        if (GlidesBack)
        {
            dropPosition = Position;
            secondsSinceDrop = 0;
            Game.Interface.Animate(this);
        }
    }

    private void SetZoneBelow(DropZone? zone)
    {
        zone = zone?.Accepts?.Invoke(this) == false ? null : zone;
        if (zoneBelow != zone)
        {
            zoneBelow?.DraggedOver?.Invoke(null);
            zoneBelow = zone;
            zoneBelow?.DraggedOver?.Invoke(this);
        }
    }
}

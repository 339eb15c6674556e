namespace Engine;

/// <summary>An area where a <see cref="Draggable"/> can be dropped.</summary>
public class DropZone : Box
{
    public DropZone() => Touchable = true;

    /// <summary>Returns whether a node can be dropped here. If unset, all can.</summary>
    public Func<Draggable, bool>? Accepts { get; set; }

    /// <summary>Called with an accepted node that is dragged over the zone, and with null when that ends.</summary>
    public Action<Draggable?>? DraggedOver { get; set; }

    /// <summary>Called when an accepted node was dropped here.</summary>
    public Action<Draggable>? Dropped { get; set; }
}

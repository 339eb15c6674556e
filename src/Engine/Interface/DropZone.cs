namespace Engine;

/// <summary>A place where a <see cref="Draggable"/> can be dropped.</summary>
public class DropZone : Box
{
    public DropZone() => Touchable = true;

    /// <summary>Asked whether a node can be dropped here. If unset, every one can.</summary>
    public Func<Draggable, bool>? Accepts { get; set; }

    /// <summary>Called when an accepted node is dragged over it, and with null when that leaves or drops.</summary>
    public Action<Draggable?>? DraggedOver { get; set; }

    /// <summary>Called when an accepted node was dropped here.</summary>
    public Action<Draggable>? Dropped { get; set; }
}

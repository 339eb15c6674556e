namespace Engine;

/// <summary>A place where something that is carried can be dropped.</summary>
public class DropZone : Box
{
    public DropZone() => Touchable = true;

    /// <summary>Whether it takes a thing. Without an answer it takes all.</summary>
    public Func<Draggable, bool>? Accepts { get; set; }

    /// <summary>Called when a thing that it takes comes over it, and with none when that leaves or is dropped.</summary>
    public Action<Draggable?>? AimedAt { get; set; }

    /// <summary>Called when a thing was dropped here.</summary>
    public Action<Draggable>? Taken { get; set; }
}

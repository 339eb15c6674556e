using System.Numerics;

namespace Engine;

/// <summary>
/// A cache of the last three sizes of a node that were measured, and the space that was offered for each.
/// </summary>
internal struct MeasuredSizes
{
    private (Vector2 Room, Vector2 Size) latest;
    private (Vector2 Room, Vector2 Size) second;
    private (Vector2 Room, Vector2 Size) third;
    private int count;

    public readonly bool IsEmpty => count == 0;

    public void Clear() => count = 0;

    public void Add(Vector2 room, Vector2 size)
    {
        third = second;
        second = latest;
        latest = (room, size);
        count = Math.Min(count + 1, 3);
    }

    public readonly Vector2? Find(Vector2 room) =>
        count > 0 && Fits(latest, room) ? latest.Size
        : count > 1 && Fits(second, room) ? second.Size
        : count > 2 && Fits(third, room) ? third.Size
        : null;

    // A size that was measured in a larger room also holds for a smaller one into which it fits. This is not so for an
    // infinite width, because nothing grows there.
    private static bool Fits((Vector2 Room, Vector2 Size) known, Vector2 room) =>
        known.Room == room ||
        (room.X <= known.Room.X && room.Y <= known.Room.Y && known.Size.X <= room.X && known.Size.Y <= room.Y &&
         (room.X == known.Room.X || float.IsFinite(known.Room.X)));
}

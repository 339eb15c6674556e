using System.Numerics;

namespace Engine;

/// <summary>
/// A cache of the last three sizes of a node that were measured, and the space that was offered for each.
/// </summary>
internal struct MeasuredSizes
{
    private (Vector2 Room, Vector2 Size) latestEntry;
    private (Vector2 Room, Vector2 Size) secondEntry;
    private (Vector2 Room, Vector2 Size) thirdEntry;
    private int count;

    public readonly bool IsEmpty => count == 0;

    public void Clear() => count = 0;

    public void Add(Vector2 room, Vector2 size)
    {
        thirdEntry = secondEntry;
        secondEntry = latestEntry;
        latestEntry = (room, size);
        count = Math.Min(count + 1, 3);
    }

    public readonly Vector2? Find(Vector2 room) =>
        count > 0 && Fits(latestEntry, room) ? latestEntry.Size
        : count > 1 && Fits(secondEntry, room) ? secondEntry.Size
        : count > 2 && Fits(thirdEntry, room) ? thirdEntry.Size
        : null;

    // A size that was measured in a larger room also holds for a smaller one into which it fits. This is not so for an
    // infinite width, because nothing grows there.
    private static bool Fits((Vector2 Room, Vector2 Size) entry, Vector2 room) =>
        entry.Room == room ||
        (room.X <= entry.Room.X && room.Y <= entry.Room.Y && entry.Size.X <= room.X && entry.Size.Y <= room.Y &&
         (room.X == entry.Room.X || float.IsFinite(entry.Room.X)));
}

using System.Numerics;

namespace Engine;

/// <summary>What a node answered to the last few rooms it was asked about.</summary>
internal struct MeasuredSizes
{
    private (Vector2 Room, Vector2 Size) last;
    private (Vector2 Room, Vector2 Size) second;
    private (Vector2 Room, Vector2 Size) third;
    private int count;

    public readonly bool IsEmpty => count == 0;

    public void Clear() => count = 0;

    public void Add(Vector2 room, Vector2 size)
    {
        third = second;
        second = last;
        last = (room, size);
        count = Math.Min(count + 1, 3);
    }

    public readonly Vector2? Find(Vector2 room) =>
        count > 0 && Fits(last, room) ? last.Size
        : count > 1 && Fits(second, room) ? second.Size
        : count > 2 && Fits(third, room) ? third.Size
        : null;

    // What fitted a larger room looks the same in a smaller one that it fits. Only an endless width is another matter:
    // there nothing grows.
    private static bool Fits((Vector2 Room, Vector2 Size) known, Vector2 room) =>
        known.Room == room ||
        (room.X <= known.Room.X && room.Y <= known.Room.Y && known.Size.X <= room.X && known.Size.Y <= room.Y &&
         (room.X == known.Room.X || float.IsFinite(known.Room.X)));
}

using System.Numerics;

namespace Engine;

/// <summary>A band that an object, such as a projectile or a glowing eye, trails behind it in the world.</summary>
/// <param name="width">The width of the band, in world units.</param>
/// <param name="seconds">The time after which each point of it disappears.</param>
/// <param name="picture">The picture that is bent along the band, with its right end at the object.</param>
public sealed class Trail(float width = 0.2f, float seconds = 0.25f, string picture = "particles/streak") : Visual, IUpdate
{
    private readonly Ribbon ribbon = new(32, seconds);
    private Vector2 lastPosition;

    public Tint Tint { get; set; }

    public void Update()
    {
        if (!Game.Options.Draws)
        {
            return;
        }

        ribbon.Advance(Clock.Delta);
        var position = Object.WorldPosition;
        var delta = position - lastPosition;
        if (delta.LengthSquared() > 1e-6f)
        {
            var halfWidth = Vector2.Normalize(new Vector2(delta.Y, -delta.X)) * (width / 2);
            ribbon.Shift(-delta);
            ribbon.Add(halfWidth, -halfWidth);
            lastPosition = position;
        }
    }

    public override void Draw(Painter painter)
    {
        // The points of the band are relative to the object, but its rotation and scale don't apply to them.
        if (painter.Pictures.Get(picture) is { } sprite &&
            Matrix3x2.Invert(Object.WorldMatrix with { M31 = 0, M32 = 0 }, out var inverse))
        {
            painter.Push(inverse);
            ribbon.Draw(painter, sprite, Tint);
            painter.Pop();
        }
    }

    /// <summary>Removes the band.</summary>
    public void Clear()
    {
        lastPosition = Object.WorldPosition;
        ribbon.Clear();
    }

    protected override void Enabled() => Clear();
}

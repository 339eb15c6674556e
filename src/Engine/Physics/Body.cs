using System.Numerics;

namespace Engine;

/// <summary>How a body moves: by its velocity alone, by gravity too, or not at all.</summary>
public enum BodyKind { Kinematic, Dynamic, Static }

/// <summary>Moves its object in physics steps.</summary>
/// <remarks>Code may place the object at any time; the body goes on from there. Switched off, it comes to rest.</remarks>
public sealed class Body : Component
{
    public BodyKind Kind { get; set; }

    /// <summary>How much of the scene's gravity a dynamic body feels.</summary>
    public float Gravity { get; set; } = 1;

    /// <summary>In world units a second. A blow adds to it.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Degrees a second, clockwise.</summary>
    public float Spin { get; set; }

    /// <summary>Brings it to rest where it is.</summary>
    public void Reset()
    {
        Velocity = Vector2.Zero;
        Spin = 0;
    }

    internal void Move(float seconds, Vector2 gravity)
    {
        if (Kind == BodyKind.Static)
        {
            return;
        }

        var gain = Kind == BodyKind.Dynamic ? gravity * (Gravity * seconds) : Vector2.Zero;
        if (Velocity != Vector2.Zero || gain != Vector2.Zero)
        {
            // The mean velocity of the step keeps a throw on its true arc.
            Object.WorldPosition += (Velocity + (gain / 2)) * seconds;
            Velocity += gain;
        }

        if (Spin != 0)
        {
            Object.Rotation += Spin * seconds;
        }
    }

    /// <summary>Moves it out of something solid and takes the part of its velocity that led into it.</summary>
    internal void Stop(Vector2 outward)
    {
        Object.WorldPosition += outward;
        var away = Vector2.Normalize(outward);
        Velocity -= away * MathF.Min(Vector2.Dot(Velocity, away), 0);
    }

    protected override void Enabled() => Object.Scene!.Physics.Add(this);

    protected override void Disabled()
    {
        Reset();
        Object.Scene!.Physics.Remove(this);
    }
}

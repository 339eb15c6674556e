using System.Numerics;

namespace Engine;

/// <summary>A shake of the camera.</summary>
/// <param name="Strength">The amplitude at the beginning, in world units.</param>
/// <param name="Seconds">The time until it has faded out.</param>
/// <param name="Swings">The number of swings in a second.</param>
public sealed record CameraShake(Vector2 Strength, float Seconds, float Swings = 13)
{
    public static readonly CameraShake Tap = new(new Vector2(0.03f, 0.05f), 0.18f, 16);
    public static readonly CameraShake Hit = new(new Vector2(0.05f, 0.09f), 0.25f, 15);
    public static readonly CameraShake Blast = new(new Vector2(0.08f, 0.14f), 0.35f);
    public static readonly CameraShake Slam = new(new Vector2(0.08f, 0.24f), 0.45f, 11);
    public static readonly CameraShake Quake = new(new Vector2(0.16f, 0.16f), 1, 10);
    public static readonly CameraShake Storm = new(new Vector2(0.1f, 0.1f), 2.4f, 12);

    /// <summary>The steps of something very heavy. Use it with <see cref="Camera.StartShake"/>.</summary>
    public static readonly CameraShake Rumble = new(new Vector2(0.06f, 0.12f), 1, 9);
}

namespace Character;

/// <summary>The areas in which fighters and what hits them meet. Nothing else meets there.</summary>
public static class HitArea
{
    private const uint Fighters = 1;
    private const uint Attacks = 2;

    // So high that only the distance along the road decides who is hit, not the height at which the attack begins.
    private const float Height = 12;

    /// <summary>The body of a fighter, from the ground up.</summary>
    public static Collider OfFighter(Vector2 size) =>
        new BoxCollider { Size = size, Center = new Vector2(0, -size.Y / 2), Layer = Fighters, Mask = Attacks };

    /// <summary>A shot. It needs a <see cref="DamageDetector"/> beside it.</summary>
    public static Collider OfAttack(float radius) =>
        new CircleCollider { Radius = radius, Layer = Attacks, Mask = Fighters };

    /// <summary>So much of the road around it. It needs a <see cref="DamageDetector"/> beside it.</summary>
    public static Collider OfRoad(float width) =>
        new BoxCollider { Size = new Vector2(width, Height), Layer = Attacks, Mask = Fighters };
}

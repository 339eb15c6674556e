namespace Character;

/// <summary>Creates the colliders of fighters and attacks. Layers and masks define which can touch each other.</summary>
public static class HitArea
{
    private const uint Bodies = 1;
    private const uint Outlines = 2;
    private const uint Projectiles = 4;
    private const uint Areas = 8;

    // So high that only the distance along the road decides which fighters are hit, not the height of the attack.
    private const float Height = 12;

    /// <summary>The body of a fighter, from the ground up. Projectiles hit it.</summary>
    public static Collider OfBody(Vector2 size) => OfFighter(size, Bodies, Projectiles);

    /// <summary>The width of a fighter with arms, wings and weapons. Attacks on an area hit it.</summary>
    public static Collider OfOutline(float width) => OfFighter(new Vector2(width, 1), Outlines, Areas);

    /// <summary>The hit area of a projectile. Its object also needs a <see cref="DamageDetector"/>.</summary>
    public static Collider OfProjectile(float radius) =>
        new CircleCollider { Radius = radius, Layer = Projectiles, Mask = Bodies };

    /// <summary>The hit area of an attack on the road. Its object also needs a <see cref="DamageDetector"/>.</summary>
    public static Collider OfAreaAttack(float width) =>
        new BoxCollider { Size = new Vector2(width, Height), Layer = Areas, Mask = Outlines };

    private static BoxCollider OfFighter(Vector2 size, uint layer, uint mask) =>
        new() { Size = size, Center = new Vector2(0, -size.Y / 2), Layer = layer, Mask = mask };
}

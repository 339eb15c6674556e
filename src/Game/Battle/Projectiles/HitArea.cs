namespace Character;

/// <summary>Creates the colliders of fighters and attacks. Layers and masks define which can touch each other.</summary>
public static class HitArea
{
    private const uint BodyLayer = 1;
    private const uint OutlineLayer = 2;
    private const uint ProjectileLayer = 4;
    private const uint AreaAttackLayer = 8;

    // Area attacks are higher than all fighters, so that only the distance along the road decides who is hit.
    private const float AreaAttackHeight = 12;

    /// <summary>Creates the hit area of a fighter's body, from the ground up. Projectiles hit it.</summary>
    public static Collider CreateForBody(Vector2 size) => CreateForFighter(size, BodyLayer, ProjectileLayer);

    /// <summary>Creates the hit area of a whole fighter, with arms, wings and weapons. Area attacks hit it.</summary>
    public static Collider CreateForOutline(float width) => CreateForFighter(new Vector2(width, 1), OutlineLayer, AreaAttackLayer);

    /// <summary>The hit area of a projectile. Its object also needs a <see cref="DamageDetector"/>.</summary>
    public static Collider CreateForProjectile(float radius) =>
        new CircleCollider { Radius = radius, Layer = ProjectileLayer, Mask = BodyLayer };

    /// <summary>The hit area of an attack on the road. Its object also needs a <see cref="DamageDetector"/>.</summary>
    public static Collider CreateForAreaAttack(float width) =>
        new BoxCollider { Size = new Vector2(width, AreaAttackHeight), Layer = AreaAttackLayer, Mask = OutlineLayer };

    private static BoxCollider CreateForFighter(Vector2 size, uint layer, uint mask) =>
        new() { Size = size, Center = new Vector2(0, -size.Y / 2), Layer = layer, Mask = mask };
}

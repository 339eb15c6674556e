namespace Character;

/// <summary>The areas in which fighters and what hits them meet. Nothing else meets there.</summary>
public static class HitArea
{
    private const uint Bodies = 1;
    private const uint Outlines = 2;
    private const uint Shots = 4;
    private const uint Areas = 8;

    // So high that only the distance along the road decides who is hit, not the height at which the attack begins.
    private const float Height = 12;

    /// <summary>The body of a fighter, from the ground up: here shots meet it.</summary>
    public static Collider OfBody(Vector2 size) => OfFighter(size, Bodies, Shots);

    /// <summary>
    /// So much of the road as a fighter takes up with arms, wings and weapons: here it is met by what strikes all around.
    /// </summary>
    public static Collider OfOutline(float width) => OfFighter(new Vector2(width, 1), Outlines, Areas);

    /// <summary>A shot. It needs a <see cref="DamageDetector"/> beside it.</summary>
    public static Collider OfAttack(float radius) =>
        new CircleCollider { Radius = radius, Layer = Shots, Mask = Bodies };

    /// <summary>So much of the road around it. It needs a <see cref="DamageDetector"/> beside it.</summary>
    public static Collider OfRoad(float width) =>
        new BoxCollider { Size = new Vector2(width, Height), Layer = Areas, Mask = Outlines };

    private static BoxCollider OfFighter(Vector2 size, uint layer, uint mask) =>
        new() { Size = size, Center = new Vector2(0, -size.Y / 2), Layer = layer, Mask = mask };
}

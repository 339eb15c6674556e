namespace Character;

/// <summary>The kinds of trajectories.</summary>
public enum BulletPathType
{
    straight,

    /// <summary>Constant speed along the road, and the given gravity in units per second squared.</summary>
    thrown,

    /// <summary>An arc that rises by the given height in units of the world, at any distance.</summary>
    arc,

    /// <summary>Launched at the given angle in degrees. Flies straight if the target is too high for that.</summary>
    lob,
}

/// <summary>The trajectory of a kind of projectile, written as <c>straight</c> or <c>lob:30</c>.</summary>
public readonly record struct BulletPath(BulletPathType Type, float Value)
{
    private const float Gravity = 9.81f;

    public static BulletPath Read(TableCell cell) =>
        new(cell[0].Enum<BulletPathType>(), cell[1].IsEmpty ? 0 : cell[1].Float);

    /// <summary>Returns the duration of a flight, and the gravity during it.</summary>
    /// <param name="offset">The vector from the start to the target.</param>
    /// <param name="speed">Speed in units of the world per second.</param>
    public (float Seconds, float Gravity) GetFlight(Vector2 offset, float speed)
    {
        var seconds = MathF.Max(MathF.Abs(offset.X) / speed, Clock.StepSeconds);
        var rise = (MathF.Abs(offset.X) * MathF.Tan(Value * (MathF.PI / 180))) + offset.Y;
        return Type switch
        {
            BulletPathType.thrown => (seconds, Value),
            BulletPathType.arc => (seconds, 8 * Value / (seconds * seconds)),
            BulletPathType.lob when rise > 0 => (MathF.Max(MathF.Sqrt(2 * rise / Gravity), Clock.StepSeconds), Gravity),
            _ => (MathF.Max(offset.Length() / speed, Clock.StepSeconds), 0),
        };
    }
}

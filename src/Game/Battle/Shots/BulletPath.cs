namespace Character;

/// <summary>The ways in which shots fly.</summary>
public enum BulletPathType
{
    straight,

    /// <summary>As fast as ever along the road, and falling by so much a second each second.</summary>
    thrown,

    /// <summary>In a bow that rises by so much, however near the target is.</summary>
    arc,

    /// <summary>Thrown at an angle of so many degrees; straight if the target is too high for that.</summary>
    lob,
}

/// <summary>How a kind of shot flies, written <c>straight</c> or <c>lob:30</c>.</summary>
public readonly record struct BulletPath(BulletPathType Type, float Value)
{
    private const float Gravity = 9.81f;

    public static BulletPath Read(TableCell cell) =>
        new(cell[0].Enum<BulletPathType>(), cell[1].IsEmpty ? 0 : cell[1].Float);

    /// <summary>How long a flight takes, and what it gains downward in a second.</summary>
    /// <param name="way">From its start to its end.</param>
    /// <param name="speed">In units of the world a second.</param>
    public (float Seconds, float Gravity) Plan(Vector2 way, float speed)
    {
        var along = MathF.Max(MathF.Abs(way.X) / speed, Clock.Step);
        var rise = (MathF.Abs(way.X) * MathF.Tan(Value * (MathF.PI / 180))) + way.Y;
        return Type switch
        {
            BulletPathType.thrown => (along, Value),
            BulletPathType.arc => (along, 8 * Value / (along * along)),
            BulletPathType.lob when rise > 0 => (MathF.Max(MathF.Sqrt(2 * rise / Gravity), Clock.Step), Gravity),
            _ => (MathF.Max(way.Length() / speed, Clock.Step), 0),
        };
    }
}

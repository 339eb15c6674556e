namespace ScreenNavigator;

/// <summary>How a view looks at one end of its way.</summary>
public readonly record struct Look(float Alpha, float Scale, Vector2 Place)
{
    /// <summary>As its layout says.</summary>
    public static readonly Look There = new(1, 1, Vector2.Zero);

    /// <summary>Not to be seen.</summary>
    public static readonly Look Gone = There with { Alpha = 0 };
}

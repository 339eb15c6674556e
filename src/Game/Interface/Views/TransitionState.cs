namespace ScreenNavigator;

/// <summary>How a view looks at the beginning or the end of a transition.</summary>
public readonly record struct TransitionState(float Alpha, float Scale, Vector2 Offset)
{
    /// <summary>Visible, with the position and size that the layout gives it.</summary>
    public static readonly TransitionState Visible = new(1, 1, Vector2.Zero);

    /// <summary>Invisible.</summary>
    public static readonly TransitionState Hidden = Visible with { Alpha = 0 };
}

namespace Enemy;

/// <summary>Lets the area in which a giant can be hit go where its body goes, when it lunges or bends back.</summary>
/// <param name="target">The figure whose body moves.</param>
public sealed class FixedColliderAnimation(FigureVisual target) : Component, IPhysicsStep
{
    private float offsetX;

    /// <summary>The area.</summary>
    public required Collider Box { get; init; }

    void IPhysicsStep.PhysicsStep() =>
        Box.Center = Box.Center with { X = offsetX + (target.Figure.Shift.X / Figure.PerUnit) };

    protected override void Created() => offsetX = Box.Center.X;
}

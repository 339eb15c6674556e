namespace Enemy;

/// <summary>Moves the hit area of a big boss with its body when the animation lunges or bends back.</summary>
/// <param name="target">The figure whose movement is followed.</param>
public sealed class FixedColliderAnimation(FigureVisual target) : Component, IPhysicsStep
{
    private float offsetX;

    /// <summary>The hit area.</summary>
    public required Collider HitBox { get; init; }

    void IPhysicsStep.PhysicsStep() =>
        HitBox.Center = HitBox.Center with { X = offsetX + (target.Figure.PoseOffset.X / Figure.UnitsPerWorldUnit) };

    protected override void Created() => offsetX = HitBox.Center.X;
}

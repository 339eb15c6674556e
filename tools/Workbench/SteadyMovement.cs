namespace Workbench;

/// <summary>Moves its object to the right at a constant speed.</summary>
/// <param name="speed">World units per second.</param>
internal sealed class SteadyMovement(float speed) : Component, IPhysicsStep
{
    public void PhysicsStep() => Object.Position += new Vector2(speed * Clock.Delta, 0);
}

namespace Workbench;

/// <summary>Moves its object along the road, at a speed in units a second.</summary>
internal sealed class Stroll(float speed) : Component, IPhysicsStep
{
    public void PhysicsStep() => Object.Position += new Vector2(speed * Clock.Delta, 0);
}

using System.Numerics;

namespace Engine.Tests;

/// <summary>Moves its object at a constant speed, in units a second.</summary>
internal sealed class Mover(float x, float y = 0) : Component, IPhysicsStep
{
    public void PhysicsStep() => Object.WorldPosition += new Vector2(x, y) * Clock.Delta;
}

namespace Engine;

/// <summary>Called once a frame, after the physics steps.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Called once a frame, after all updates and the movement of the camera.</summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called before each physics step of 0.02 seconds at the speed of the game.</summary>
public interface IPhysicsStep
{
    void PhysicsStep();
}

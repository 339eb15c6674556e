namespace Engine;

/// <summary>An object or component that is updated once a frame, after the physics steps.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>
/// An object or component that is updated once a frame, after all <see cref="IUpdate"/> and the movement of the camera.
/// </summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>
/// An object or component that is called before each physics step, which is 0.02 seconds of scaled time.
/// </summary>
public interface IPhysicsStep
{
    void PhysicsStep();
}

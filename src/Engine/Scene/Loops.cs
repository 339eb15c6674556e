namespace Engine;

/// <summary>Called once a frame, after the physics steps.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Called once a frame, after all updates: camera followers and the like.</summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called before each physics step of 0.02 scaled seconds.</summary>
public interface IPhysicsStep
{
    void PhysicsStep();
}

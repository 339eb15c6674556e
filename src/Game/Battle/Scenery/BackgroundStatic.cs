namespace Gameplay;

/// <summary>Keeps to the camera sideways, at its own height, as the weather does.</summary>
public sealed class BackgroundStatic : Component, ILateUpdate
{
    void ILateUpdate.LateUpdate() => Object.Position = Object.Position with { X = Game.World.Camera.X };
}

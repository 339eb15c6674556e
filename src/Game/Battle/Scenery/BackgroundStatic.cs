namespace Gameplay;

/// <summary>Follows the camera horizontally, for weather that is always in view.</summary>
public sealed class BackgroundStatic : Component, ILateUpdate
{
    void ILateUpdate.LateUpdate() => Object.Position = Object.Position with { X = Game.World.Camera.X };
}

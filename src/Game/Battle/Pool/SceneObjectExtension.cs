namespace Utils;

/// <summary>Extensions for objects that follow others, or detach from them.</summary>
public static class SceneObjectExtension
{
    /// <summary>Moves an object one step toward a position, fast at first and then slower.</summary>
    /// <param name="sceneObject">The object to move. While the target moves, it always stays a little behind.</param>
    /// <param name="target">The position to reach.</param>
    /// <param name="dt">The duration of the step in seconds.</param>
    /// <param name="lag">
    /// How slowly it follows: after so many seconds, about a seventh of the distance to a target at rest is left.
    /// </param>
    public static void Follow(this SceneObject sceneObject, Vector2 target, float dt, float lag)
    {
        var remainingShare = 1 - (dt / lag);
        sceneObject.Position = Vector2.Lerp(target, sceneObject.Position, remainingShare * remainingShare);
    }

    /// <summary>Detaches an object from its parent. Its position, depth and scale in the world stay the same.</summary>
    public static void Detach(this SceneObject sceneObject)
    {
        var (position, depth, scale) = (sceneObject.WorldPosition, sceneObject.WorldDepth, sceneObject.Scale);
        for (var parent = sceneObject.Parent; parent is not null; parent = parent.Parent)
        {
            scale *= parent.Scale;
        }

        Game.Current.Scene.Root.Add(sceneObject);
        (sceneObject.Position, sceneObject.Depth, sceneObject.Scale) = (position, depth, scale);
    }
}

namespace Utils;

/// <summary>Extensions for objects that follow others, or detach from them.</summary>
public static class SceneObjectExtension
{
    /// <summary>Moves an object one step toward a position, fast at first and then slower.</summary>
    /// <param name="thing">The object to move. While the target moves, it always stays a little behind.</param>
    /// <param name="target">The position to reach.</param>
    /// <param name="dt">The duration of the step in seconds.</param>
    /// <param name="lag">
    /// How slowly it follows: after so many seconds, about a seventh of the distance to a target at rest is left.
    /// </param>
    public static void Follow(this SceneObject thing, Vector2 target, float dt, float lag)
    {
        var left = 1 - (dt / lag);
        thing.Position = Vector2.Lerp(target, thing.Position, left * left);
    }

    /// <summary>Detaches an object from its parent. Its position, depth and scale in the world stay the same.</summary>
    public static void Release(this SceneObject thing)
    {
        var (place, depth, scale) = (thing.WorldPosition, thing.WorldDepth, thing.Scale);
        for (var up = thing.Parent; up is not null; up = up.Parent)
        {
            scale *= up.Scale;
        }

        Game.Current.Scene.Root.Add(thing);
        (thing.Position, thing.Depth, thing.Scale) = (place, depth, scale);
    }
}

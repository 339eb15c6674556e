namespace Utils;

/// <summary>Ways in which things keep to others, and leave them.</summary>
public static class SceneObjectExtension
{
    /// <summary>Goes toward a place as if it wanted to be there in some seconds: fast at first, then slower.</summary>
    /// <param name="thing">Who goes. It wants anew in each step, and so never quite arrives while the place moves.</param>
    /// <param name="target">Where to.</param>
    /// <param name="dt">The time that passes.</param>
    /// <param name="lag">The seconds that it would need.</param>
    public static void Follow(this SceneObject thing, Vector2 target, float dt, float lag)
    {
        var left = 1 - (dt / lag);
        thing.Position = Vector2.Lerp(target, thing.Position, left * left);
    }

    /// <summary>Lets go of an object: it stays where it is, as it is, and no longer moves with its parent.</summary>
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

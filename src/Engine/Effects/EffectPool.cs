using System.Numerics;

namespace Engine;

/// <summary>An object pool for effects, which are used again after they have ended.</summary>
internal sealed class EffectPool
{
    private readonly Dictionary<string, Stack<EffectVisual>> spare = [];

    public EffectVisual Show(SceneObject parent, string key, Vector2 position)
    {
        var effect = Take(key);
        var sceneObject = effect.Object;
        sceneObject.Position = position;
        sceneObject.Scale = Vector2.One;
        sceneObject.Rotation = 0;
        parent.Add(sceneObject);
        sceneObject.Active = true;
        return effect;
    }

    public void Return(EffectVisual effect)
    {
        effect.Object.Active = false;
        FindUnused(effect.Key).Push(effect);
    }

    private EffectVisual Take(string key)
    {
        // Effects that were destroyed together with their parent cannot be used again.
        var unused = FindUnused(key);
        while (unused.TryPop(out var pooled))
        {
            if (pooled.IsAlive)
            {
                pooled.Direction = pooled.DrawnDirection;
                pooled.Figure.Skin = "";
                return pooled;
            }
        }

        var effect = new EffectVisual(key) { Pool = this };
        _ = new SceneObject(key) { Active = false, Components = [effect] };
        return effect;
    }

    private Stack<EffectVisual> FindUnused(string key)
    {
        if (!spare.TryGetValue(key, out var unused))
        {
            spare[key] = unused = new Stack<EffectVisual>();
        }

        return unused;
    }
}

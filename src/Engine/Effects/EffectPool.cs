using System.Numerics;

namespace Engine;

/// <summary>An object pool for effects, which are used again after they have ended.</summary>
internal sealed class EffectPool
{
    private readonly Dictionary<string, Stack<EffectVisual>> unusedEffects = [];

    public EffectVisual Show(SceneObject parent, string key, Vector2 position)
    {
        var effect = GetUnusedOrNew(key);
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

    private EffectVisual GetUnusedOrNew(string key)
    {
        // Effects that were destroyed together with their parent cannot be used again.
        var pooledEffects = FindUnused(key);
        while (pooledEffects.TryPop(out var pooled))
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
        if (!unusedEffects.TryGetValue(key, out var pooledEffects))
        {
            unusedEffects[key] = pooledEffects = new Stack<EffectVisual>();
        }

        return pooledEffects;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>An object pool: effects that have ended are shown again.</summary>
internal sealed class EffectPool
{
    private readonly Dictionary<string, Stack<EffectVisual>> spare = [];

    public EffectVisual Show(SceneObject parent, string key, Vector2 at)
    {
        var effect = Take(key);
        var place = effect.Object;
        place.Position = at;
        place.Scale = Vector2.One;
        place.Rotation = 0;
        parent.Add(place);
        place.Active = true;
        return effect;
    }

    public void Return(EffectVisual effect)
    {
        effect.Object.Active = false;
        GetSpare(effect.Key).Push(effect);
    }

    private EffectVisual Take(string key)
    {
        // Effects that were destroyed together with the object they hung on cannot be used again.
        var waiting = GetSpare(key);
        while (waiting.TryPop(out var old))
        {
            if (old.IsAlive)
            {
                old.Direction = old.DrawnDirection;
                old.Figure.Skin = "";
                return old;
            }
        }

        var effect = new EffectVisual(key) { Pool = this };
        _ = new SceneObject(key) { Active = false, Components = [effect] };
        return effect;
    }

    private Stack<EffectVisual> GetSpare(string key)
    {
        if (!spare.TryGetValue(key, out var waiting))
        {
            spare[key] = waiting = new Stack<EffectVisual>();
        }

        return waiting;
    }
}

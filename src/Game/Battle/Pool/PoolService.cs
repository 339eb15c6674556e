namespace Pool;

/// <summary>The object pools for everything that battles spawn again and again.</summary>
/// <remarks>A spawned object is positioned and active already. The caller then sets its values.</remarks>
public sealed class PoolService : Component
{
    // Pools that weren't used for MaxUnusedTime seconds are emptied. Otherwise a game that runs for days would keep the
    // enemies of every map that the hero has left.
    private const float Pause = 60;
    private const float MaxUnusedTime = 600;

    private readonly Dictionary<Template, PoolHolder> holders = [];
    private readonly Dictionary<string, PoolHolder> holdersByKey = [];

    /// <summary>Spawns an object from a template.</summary>
    public SceneObject? Spawn(Template template, Vector2 place = default, float depth = 0)
    {
        if (!holders.TryGetValue(template, out var holder))
        {
            holders[template] = holder = new PoolHolder(template);
        }

        return holder.Spawn(place, depth);
    }

    /// <summary>Spawns an object by the key of its template, or returns null if there is no such template.</summary>
    public SceneObject? Spawn(string key, Vector2 place = default, float depth = 0)
    {
        if (!holdersByKey.TryGetValue(key, out var holder))
        {
            holdersByKey[key] = holder = new PoolHolder(Game.Templates.Find(key));
        }

        return holder.Spawn(place, depth);
    }

    /// <summary>Builds an object without a pool. The caller has to destroy it.</summary>
    public SceneObject? SpawnNotAddToPool(string key) =>
        Game.Templates.Make(key) is { } made ? Game.Scene.Root.Add(made) : null;

    /// <summary>Returns an object to its pool. One without a pool is only deactivated.</summary>
    public void DeSpawn(SceneObject instance)
    {
        if (!instance.Active)
        {
            return;
        }

        if (instance.Get<PoolIdentifier>() is { } identifier)
        {
            identifier.PoolHolder.DeSpawn(instance);
        }
        else
        {
            instance.Active = false;
        }
    }

    /// <summary>Removes the pool of a key, and destroys its stored objects.</summary>
    public void ClearPoolHolder(string key)
    {
        if (holdersByKey.Remove(key, out var holder))
        {
            holder.Clear();
        }
    }

    protected override void Started() => StartCoroutine(DestroyUnused());

    private IEnumerator<Wait> DestroyUnused()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Pause);
            foreach (var holder in (PoolHolder[])[.. holders.Values, .. holdersByKey.Values])
            {
                holder.DestroyUnused(MaxUnusedTime);
            }
        }
    }
}

namespace Pool;

/// <summary>The object pools for everything that battles spawn again and again.</summary>
/// <remarks>
/// A pooled object goes through these steps:
/// 1. <see cref="Spawn(string, Vector2, float)"/> takes a stored object from the pool of its key. If there is none, the
/// template builds a new one. The object gets its position and is activated, and the caller then sets its values.
/// 2. <see cref="DeSpawn"/> deactivates the object and stores it in its pool, from which step 1 takes it again.
/// 3. If a pool wasn't used for ten minutes, its stored objects are destroyed.
/// <para>
/// Objects keep their old values in the pool. Their components have to reset them when they are activated or
/// deactivated. A reference to a pooled object may later refer to another use of it: compare its ActivationId.
/// </para>
/// </remarks>
public sealed class PoolService : Component
{
    // Pools are checked every CheckInterval seconds, and emptied if they weren't used for MaxUnusedTime seconds.
    // Otherwise a game that runs for days would keep the enemies of all maps that the hero has left.
    private const float CheckInterval = 60;
    private const float MaxUnusedTime = 600;

    private readonly Dictionary<Template, PoolHolder> holders = [];
    private readonly Dictionary<string, PoolHolder> holdersByKey = [];

    /// <summary>Spawns an object from a template.</summary>
    public SceneObject? Spawn(Template template, Vector2 position = default, float depth = 0)
    {
        if (!holders.TryGetValue(template, out var holder))
        {
            holders[template] = holder = new PoolHolder(template);
        }

        return holder.Spawn(position, depth);
    }

    /// <summary>Spawns an object by the key of its template, or returns null if there is no such template.</summary>
    public SceneObject? Spawn(string key, Vector2 position = default, float depth = 0)
    {
        if (!holdersByKey.TryGetValue(key, out var holder))
        {
            holdersByKey[key] = holder = new PoolHolder(Game.Templates.Find(key));
        }

        return holder.Spawn(position, depth);
    }

    /// <summary>Builds an object without a pool. The caller has to destroy it.</summary>
    public SceneObject? SpawnNotAddToPool(string key) =>
        Game.Templates.Make(key) is { } instance ? Game.Scene.Root.Add(instance) : null;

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
            yield return Wait.RealSeconds(CheckInterval);
            foreach (var holder in (PoolHolder[])[.. holders.Values, .. holdersByKey.Values])
            {
                holder.DestroyUnused(MaxUnusedTime);
            }
        }
    }
}

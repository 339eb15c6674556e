namespace Pool;

/// <summary>Keeps what battles make and drop all the time, so that it is built once and used again.</summary>
/// <remarks>An object is placed, switched on, and then given its values by whoever asked for it.</remarks>
public sealed class PoolService : Component
{
    // Else the foes of all the maps that a hero has left would gather in a game that runs for days.
    private const float Pause = 60;
    private const float LongestRest = 600;

    private readonly Dictionary<Template, PoolHolder> holders = [];
    private readonly Dictionary<string, PoolHolder> holdersByKey = [];

    /// <summary>Brings an object of a template into the scene.</summary>
    public SceneObject? Spawn(Template template, Vector2 place = default, float depth = 0)
    {
        if (!holders.TryGetValue(template, out var holder))
        {
            holders[template] = holder = new PoolHolder(template);
        }

        return holder.Spawn(place, depth);
    }

    /// <summary>Brings an object of the template under a key into the scene. None if there is no such template.</summary>
    public SceneObject? Spawn(string key, Vector2 place = default, float depth = 0)
    {
        if (!holdersByKey.TryGetValue(key, out var holder))
        {
            holdersByKey[key] = holder = new PoolHolder(Game.Templates.Find(key));
        }

        return holder.Spawn(place, depth);
    }

    /// <summary>Brings an object into the scene that belongs to no pool: whoever asked for it destroys it.</summary>
    public SceneObject? SpawnNotAddToPool(string key) =>
        Game.Templates.Make(key) is { } made ? Game.Scene.Root.Add(made) : null;

    /// <summary>Gives an object back. One that is off already is left alone; one of no pool is only switched off.</summary>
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

    /// <summary>Forgets the pool of a key and destroys what waits in it.</summary>
    public void ClearPoolHolder(string key)
    {
        if (holdersByKey.Remove(key, out var holder))
        {
            holder.Clear();
        }
    }

    protected override void Started() => StartRoutine(ForgetUnused());

    private IEnumerator<Wait> ForgetUnused()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Pause);
            foreach (var holder in (PoolHolder[])[.. holders.Values, .. holdersByKey.Values])
            {
                holder.ForgetUnused(LongestRest);
            }
        }
    }
}

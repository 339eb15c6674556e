namespace Pool;

/// <summary>A pool of objects that were built from one template.</summary>
public sealed class PoolHolder(Template? template)
{
    private const int MaxStoredObjects = 10000;

    private readonly Stack<PoolIdentifier> storedObjects = new(10);
    private bool isClosed;
    private double lastUseTime;

    /// <summary>Returns a stored object or builds one. It is positioned before it is activated.</summary>
    /// <param name="position">The position in the scene.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer.</param>
    public SceneObject? Spawn(Vector2 position, float depth)
    {
        if ((TakeStoredObject() ?? Build()) is not { } instance)
        {
            return null;
        }

        lastUseTime = Game.Current.Clock.RealTime;
        instance.Position = position;
        instance.Depth = depth;
        instance.Active = true;
        return instance;
    }

    /// <summary>Deactivates an object and stores it. A second call for the same object has no effect.</summary>
    public void DeSpawn(SceneObject instance)
    {
        instance.Active = false;

        // Deactivating an object runs code of its components, which may have destroyed it, stored it or spawned it again.
        if (!instance.IsAlive || instance.Active || instance.Get<PoolIdentifier>() is not { IsStored: false } identifier)
        {
            return;
        }

        if (isClosed || storedObjects.Count >= MaxStoredObjects)
        {
            instance.Destroy();
            return;
        }

        // Moved to the root. Otherwise it would be destroyed together with its parent.
        if (instance.Parent != Game.Current.Scene.Root)
        {
            Game.Current.Scene.Root.Add(instance);
        }

        identifier.IsStored = true;
        lastUseTime = Game.Current.Clock.RealTime;
        storedObjects.Push(identifier);
    }

    /// <summary>Destroys the stored objects if the pool wasn't used for some seconds.</summary>
    public void DestroyUnused(double seconds)
    {
        if (Game.Current.Clock.RealTime - lastUseTime > seconds)
        {
            DestroyStoredObjects();
        }
    }

    /// <summary>
    /// Destroys the stored objects and closes the pool. Objects that are in use are destroyed when they are returned.
    /// </summary>
    public void Clear()
    {
        isClosed = true;
        DestroyStoredObjects();
    }

    private void DestroyStoredObjects()
    {
        while (storedObjects.TryPop(out var identifier))
        {
            identifier.Object.Destroy();
        }
    }

    private SceneObject? TakeStoredObject()
    {
        while (storedObjects.TryPop(out var identifier))
        {
            if (identifier.IsAlive)
            {
                identifier.IsStored = false;
                return identifier.Object;
            }
        }

        return null;
    }

    private SceneObject? Build()
    {
        if (template?.Make() is not { } instance)
        {
            return null;
        }

        instance.Active = false;
        instance.Add(new PoolIdentifier(this));
        return Game.Current.Scene.Root.Add(instance);
    }
}

namespace Foundation.Singletons;

/// <summary>Gives access to components that exist only once in the scene.</summary>
public static class SingleBehaviour
{
    /// <summary>Returns the component from the scene, or creates it in an object of its own.</summary>
    public static T Of<T>()
        where T : Component, new()
    {
        var holder = Game.Current.Single<Holder<T>>();
        if (holder.Component is not { IsAlive: true } component)
        {
            var root = Game.Current.Scene.Root;
            component = root.Find<T>(includeInactive: false)
                ?? root.Add(new SceneObject(typeof(T).Name)).Add(new T());
            component.Object.Name = $"[Singleton] {typeof(T).Name}";
            holder.Component = component;
        }

        return component;
    }

    private sealed class Holder<T>
        where T : Component
    {
        public T? Component { get; set; }
    }
}

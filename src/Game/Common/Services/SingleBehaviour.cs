namespace Foundation.Singletons;

/// <summary>The one component of a kind in the running game's scene.</summary>
public static class SingleBehaviour
{
    /// <summary>Finds it in the scene, or makes an object for it.</summary>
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

namespace Foundation.Singletons;

/// <summary>The one instance of a plain class in the running game.</summary>
public static class Singleton
{
    public static T Of<T>()
        where T : class, new() => Game.Current.Single<T>();
}

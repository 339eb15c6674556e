namespace Foundation.Singletons;

/// <summary>Gives access to classes that have only one instance in the running game and are no components.</summary>
public static class Singleton
{
    public static T Of<T>()
        where T : class, new() => Game.Current.Single<T>();
}

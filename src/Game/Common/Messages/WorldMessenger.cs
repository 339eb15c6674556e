namespace PubSub;

/// <summary>The bus on which features tell each other what happened. A message is a small value named for it.</summary>
/// <remarks>
/// Where it matters who hears first, a <see cref="Turn"/> says so. Nearly everybody names none.
/// </remarks>
public static class WorldMessenger
{
    public static Messenger Instance => Game.Current.Single<World>();

    public static void Pub<T>(T message) => Instance.Publish(default(GlobalScope), message);

    public static void Pub<TScope, TMessage>(TMessage message)
        where TScope : struct => Instance.Publish(default(TScope), message);

    public static ISubscription Sub<T>(Action handler, int order = 0) =>
        Instance.Subscribe<GlobalScope, T>(default, handler, order);

    public static ISubscription Sub<T>(Action<T> handler, int order = 0) =>
        Instance.Subscribe(default(GlobalScope), handler, order);

    public static ISubscription Sub<TScope, TMessage>(Action handler, int order = 0)
        where TScope : struct => Instance.Subscribe<TScope, TMessage>(default, handler, order);

    public static ISubscription Sub<TScope, TMessage>(Action<TMessage> handler, int order = 0)
        where TScope : struct => Instance.Subscribe(default(TScope), handler, order);

    // A bus of its own, so that the ids of the other one never meet these messages.
    private sealed class World : Messenger;
}

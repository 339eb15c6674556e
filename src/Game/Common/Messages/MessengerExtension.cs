namespace Messengers;

/// <summary>
/// A second message bus, beside <see cref="WorldMessenger"/>. A message is an id and any object;
/// <see cref="MessageId"/> tells which object comes with which id.
/// </summary>
public static class MessengerExtension
{
    private const int FirstNumber = -1;

    // Boxed only once, because ids, slots and waves are published many times a minute.
    private static readonly object[] Numbers = [.. Enumerable.Range(FirstNumber, 1024).Select(number => (object)number)];
    private static readonly object True = true;
    private static readonly object False = false;

    private static Messenger Messenger => Game.Current.Single<Messenger>();

    public static void Pub(MessageId id, object? message = null) =>
        Messenger.Publish(id, message ?? EmptyMessage.Default);

    public static void Pub(MessageId id, int number) => Pub(
        id, number >= FirstNumber && number < FirstNumber + Numbers.Length ? Numbers[number - FirstNumber] : number);

    public static void Pub(MessageId id, bool flag) => Pub(id, flag ? True : False);

    public static ISubscription Sub(MessageId id, Action<object> handler, int order = 0) =>
        Messenger.Subscribe(id, handler, order);

    /// <summary>Subscribes until the component is destroyed.</summary>
    public static ISubscription Sub(Behaviour component, MessageId id, Action<object> handler, int order = 0) =>
        Sub(id, handler, order).AddTo(component);
}

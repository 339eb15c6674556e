namespace Messengers;

/// <summary>
/// A second message bus, beside <see cref="WorldMessenger"/>. A message is an id and any object;
/// <see cref="MessageId"/> tells which object comes with which id.
/// </summary>
public static class MessengerExtension
{
    private const int LowestBoxedNumber = -1;

    // Ids, slots and waves are published many times a minute. These objects save an allocation each time.
    private static readonly object[] BoxedNumbers = [.. Enumerable.Range(LowestBoxedNumber, 1024).Select(number => (object)number)];
    private static readonly object BoxedTrue = true;
    private static readonly object BoxedFalse = false;

    private static Messenger Messenger => Game.Current.Single<Messenger>();

    public static void Pub(MessageId id, object? message = null) =>
        Messenger.Publish(id, message ?? EmptyMessage.Default);

    public static void Pub(MessageId id, int number) => Pub(
        id,
        number >= LowestBoxedNumber && number < LowestBoxedNumber + BoxedNumbers.Length
            ? BoxedNumbers[number - LowestBoxedNumber]
            : number);

    public static void Pub(MessageId id, bool flag) => Pub(id, flag ? BoxedTrue : BoxedFalse);

    public static ISubscription Sub(MessageId id, Action<object> handler, int order = 0) =>
        Messenger.Subscribe(id, handler, order);

    /// <summary>Subscribes until the component is destroyed.</summary>
    public static ISubscription Sub(Behaviour component, MessageId id, Action<object> handler, int order = 0) =>
        Sub(id, handler, order).AddTo(component);
}

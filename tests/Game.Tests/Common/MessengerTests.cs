namespace Game.Tests.Common;

public class MessengerTests
{
    private readonly Messenger messenger = new();
    private readonly List<string> calls = [];

    [Fact]
    public void Higher_orders_are_called_first_and_the_last_handler_replaces_a_removed_one()
    {
        Subscribe("late", -5);
        Subscribe("hub", 109);
        var a = Subscribe("a", 99);
        Subscribe("b", 99);
        Subscribe("rest", 0);
        Subscribe("c", 99);
        Assert.Equal("hub a b c rest late", PublishAndListCalls());

        a.Unsubscribe();
        a.Unsubscribe();
        Assert.Equal("hub c b rest late", PublishAndListCalls());
    }

    [Fact]
    public void Same_handler_is_subscribed_only_once_per_order()
    {
        var (one, other) = (new Subscriber(calls, "one"), new Subscriber(calls, "other"));
        var first = messenger.Subscribe<int, Ping>(0, one.Handle);
        var duplicate = messenger.Subscribe<int, Ping>(0, one.Handle);
        messenger.Subscribe<int, Ping>(0, other.Handle);
        messenger.Subscribe<int, Ping>(0, one.Handle, 5);
        Assert.Equal("one one other", PublishAndListCalls());

        duplicate.Unsubscribe();
        Assert.Equal("one one other", PublishAndListCalls());

        first.Unsubscribe();
        Assert.Equal("one other", PublishAndListCalls());
    }

    [Fact]
    public void Failing_handler_is_logged_and_does_not_stop_the_others()
    {
        using var log = new LogRecorder(LogLevel.Info);
        Subscribe("first", 1);
        messenger.Subscribe<int, Ping>(0, () => throw new InvalidOperationException("this handler is broken"));
        Subscribe("second", 0);
        Subscribe("last", -1);

        Assert.Equal("first second last", PublishAndListCalls());
        Assert.Equal("first second last", PublishAndListCalls());

        Assert.Matches("^Error: .*this handler is broken", Assert.Single(log.Lines));
    }

    [Fact]
    public void Messages_are_separated_by_scope_and_type()
    {
        messenger.Subscribe<int, Ping>(0, () => calls.Add("0"));
        messenger.Subscribe<int, Ping>(1, () => calls.Add("1"));
        messenger.Subscribe<GlobalScope, Ping>(default, () => calls.Add("global"));
        messenger.Subscribe<int, Pong>(0, pong => calls.Add($"pong {pong.Number}"));

        messenger.Publish(1, default(Ping));
        messenger.Publish(2, default(Ping));
        messenger.Publish(0, new Pong(7));

        Assert.Equal(["1", "pong 7"], calls);
        Assert.Throws<ArgumentNullException>(() => messenger.Subscribe<int, Ping>(0, (Action)null!));
    }

    // Handlers subscribe, unsubscribe and publish during a delivery, all at random. The messenger has to call the same
    // handlers as a simple, slow model of it.
    [Fact]
    public void Subscription_changes_during_a_delivery_match_a_simple_model()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            var bus = new Messenger();
            var model = new MessengerModel();
            Assert.Equal(
                RunRandomChanges(seed, model.Subscribe, model.Publish),
                RunRandomChanges(
                    seed,
                    (handler, order) => bus.Subscribe<int, Ping>(0, handler, order).Unsubscribe,
                    () => bus.Publish(0, default(Ping))));
        }
    }

    [Fact]
    public void Publishing_allocates_nothing()
    {
        var sum = 0L;
        for (var i = 0; i < 20; i++)
        {
            var number = i;
            messenger.Subscribe<int, Pong>(0, pong => sum += pong.Number + number, i % 3);
            messenger.Subscribe<int, Ping>(0, () => messenger.Publish(0, new Pong(number)));
        }

        PublishAndListCalls();
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        messenger.Publish(0, default(Ping));
        messenger.Publish(5, default(Ping));
        messenger.Publish(0, "a text without subscribers");
        Assert.Equal(bytesBefore, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(2 * 20 * (190 + 190), sum);
    }

    private static string RunRandomChanges(int seed, Func<Action, int, Action> subscribe, Action publish)
    {
        var random = new Random(seed);
        var calls = new List<string>();
        var unsubscribeActions = new List<Action>();
        var depth = 0;
        var handlers = new Action[12];
        for (var i = 0; i < handlers.Length; i++)
        {
            var name = $"{i}";
            handlers[i] = () =>
            {
                calls.Add(name);
                MakeRandomChange();
            };
        }

        void MakeRandomChange()
        {
            var choice = random.Next(10);
            if (choice < 3)
            {
                unsubscribeActions.Add(subscribe(handlers[random.Next(handlers.Length)], random.Next(3)));
            }
            else if (choice < 6 && unsubscribeActions.Count > 0)
            {
                unsubscribeActions[random.Next(unsubscribeActions.Count)]();
            }
            else if (choice == 6 && depth < 3)
            {
                depth++;
                calls.Add("(");
                publish();
                calls.Add(")");
                depth--;
            }
        }

        for (var i = 0; i < 40; i++)
        {
            MakeRandomChange();
        }

        return string.Join(' ', calls);
    }

    private ISubscription Subscribe(string name, int order) => messenger.Subscribe<int, Ping>(0, () => calls.Add(name), order);

    private string PublishAndListCalls()
    {
        calls.Clear();
        messenger.Publish(0, default(Ping));
        return string.Join(' ', calls);
    }

    private readonly record struct Ping;

    private readonly record struct Pong(int Number);

    private sealed class Subscriber(List<string> calls, string name)
    {
        public void Handle() => calls.Add(name);
    }

    private sealed class MessengerModel
    {
        private readonly SortedDictionary<int, List<Entry>> handlersByOrder = [];

        public Action Subscribe(Action handler, int order)
        {
            handlersByOrder.TryAdd(order, []);
            var group = handlersByOrder[order];
            if (group.Any(other => other.Handler == handler))
            {
                return () => { };
            }

            var entry = new Entry { Handler = handler };
            group.Add(entry);
            return () =>
            {
                var index = group.IndexOf(entry);
                if (index >= 0)
                {
                    entry.Handler = null;
                    group[index] = group[^1];
                    group.RemoveAt(group.Count - 1);
                }
            };
        }

        public void Publish()
        {
            foreach (var entry in handlersByOrder.Reverse().SelectMany(pair => pair.Value).ToArray())
            {
                entry.Handler?.Invoke();
            }
        }

        private sealed class Entry
        {
            public Action? Handler;
        }
    }
}

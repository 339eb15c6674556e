namespace Game.Tests.Common;

public class MessengerTests
{
    private readonly Messenger messenger = new();
    private readonly List<string> heard = [];

    [Fact]
    public void Higher_orders_hear_first_and_leaving_moves_the_last_of_an_order_up()
    {
        Listen("late", -5);
        Listen("hub", 109);
        var a = Listen("a", 99);
        Listen("b", 99);
        Listen("rest", 0);
        Listen("c", 99);
        Assert.Equal("hub a b c rest late", Tell());

        a.Unsubscribe();
        a.Unsubscribe();
        Assert.Equal("hub c b rest late", Tell());
    }

    [Fact]
    public void The_same_listener_counts_once_for_each_order()
    {
        var (one, other) = (new Ear(heard, "one"), new Ear(heard, "other"));
        var first = messenger.Subscribe<int, Ping>(0, one.Hear);
        var refused = messenger.Subscribe<int, Ping>(0, one.Hear);
        messenger.Subscribe<int, Ping>(0, other.Hear);
        messenger.Subscribe<int, Ping>(0, one.Hear, 5);
        Assert.Equal("one one other", Tell());

        refused.Unsubscribe();
        Assert.Equal("one one other", Tell());

        first.Unsubscribe();
        Assert.Equal("one other", Tell());
    }

    [Fact]
    public void Who_fails_is_logged_and_keeps_nobody_from_hearing()
    {
        var log = new List<string>();
        Action<LogLevel, string> write = (level, text) => log.Add($"{level}: {text}");
        Log.Written += write;
        Listen("first", 1);
        messenger.Subscribe<int, Ping>(0, () => throw new InvalidOperationException("the ear is full of honey"));
        Listen("second", 0);
        Listen("last", -1);

        Assert.Equal("first second last", Tell());
        Assert.Equal("first second last", Tell());

        Log.Written -= write;
        Assert.Matches("^Error: .*honey", Assert.Single(log));
    }

    [Fact]
    public void Scopes_and_types_are_kept_apart()
    {
        messenger.Subscribe<int, Ping>(0, () => heard.Add("0"));
        messenger.Subscribe<int, Ping>(1, () => heard.Add("1"));
        messenger.Subscribe<GlobalScope, Ping>(default, () => heard.Add("global"));
        messenger.Subscribe<int, Pong>(0, pong => heard.Add($"pong {pong.Number}"));

        messenger.Publish(1, default(Ping));
        messenger.Publish(2, default(Ping));
        messenger.Publish(0, new Pong(7));

        Assert.Equal(["1", "pong 7"], heard);
        Assert.Throws<ArgumentNullException>(() => messenger.Subscribe<int, Ping>(0, (Action)null!));
    }

    // Listeners subscribe, unsubscribe and publish during a delivery. A simple, slow model has to do the same.
    [Fact]
    public void Changes_during_a_delivery_are_those_of_the_model()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            var bus = new Messenger();
            var model = new Model();
            Assert.Equal(
                Play(seed, model.Subscribe, model.Publish),
                Play(seed, (ear, order) => bus.Subscribe<int, Ping>(0, ear, order).Unsubscribe, () => bus.Publish(0, default(Ping))));
        }
    }

    [Fact]
    public void Telling_allocates_nothing()
    {
        var sum = 0L;
        for (var i = 0; i < 20; i++)
        {
            var number = i;
            messenger.Subscribe<int, Pong>(0, pong => sum += pong.Number + number, i % 3);
            messenger.Subscribe<int, Ping>(0, () => messenger.Publish(0, new Pong(number)));
        }

        Tell();
        var before = GC.GetAllocatedBytesForCurrentThread();
        messenger.Publish(0, default(Ping));
        messenger.Publish(5, default(Ping));
        messenger.Publish(0, "nobody listens to texts");
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(2 * 20 * (190 + 190), sum);
    }

    private static string Play(int seed, Func<Action, int, Action> subscribe, Action publish)
    {
        var random = new Random(seed);
        var heard = new List<string>();
        var leave = new List<Action>();
        var depth = 0;
        var ears = new Action[12];
        for (var i = 0; i < ears.Length; i++)
        {
            var name = $"{i}";
            ears[i] = () =>
            {
                heard.Add(name);
                Change();
            };
        }

        void Change()
        {
            var choice = random.Next(10);
            if (choice < 3)
            {
                leave.Add(subscribe(ears[random.Next(ears.Length)], random.Next(3)));
            }
            else if (choice < 6 && leave.Count > 0)
            {
                leave[random.Next(leave.Count)]();
            }
            else if (choice == 6 && depth < 3)
            {
                depth++;
                heard.Add("(");
                publish();
                heard.Add(")");
                depth--;
            }
        }

        for (var i = 0; i < 40; i++)
        {
            Change();
        }

        return string.Join(' ', heard);
    }

    private ISubscription Listen(string name, int order) => messenger.Subscribe<int, Ping>(0, () => heard.Add(name), order);

    private string Tell()
    {
        heard.Clear();
        messenger.Publish(0, default(Ping));
        return string.Join(' ', heard);
    }

    private readonly record struct Ping;

    private readonly record struct Pong(int Number);

    private sealed class Ear(List<string> heard, string name)
    {
        public void Hear() => heard.Add(name);
    }

    private sealed class Model
    {
        private readonly SortedDictionary<int, List<Box>> orders = [];

        public Action Subscribe(Action ear, int order)
        {
            orders.TryAdd(order, []);
            var group = orders[order];
            if (group.Any(other => other.Ear == ear))
            {
                return () => { };
            }

            var box = new Box { Ear = ear };
            group.Add(box);
            return () =>
            {
                var place = group.IndexOf(box);
                if (place >= 0)
                {
                    box.Ear = null;
                    group[place] = group[^1];
                    group.RemoveAt(group.Count - 1);
                }
            };
        }

        public void Publish()
        {
            foreach (var box in orders.Reverse().SelectMany(pair => pair.Value).ToArray())
            {
                box.Ear?.Invoke();
            }
        }

        private sealed class Box
        {
            public Action? Ear;
        }
    }
}

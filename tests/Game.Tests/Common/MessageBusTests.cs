using Messengers;
using PubSub.Scope;

namespace Game.Tests.Common;

public sealed class MessageBusTests
{
    private readonly List<object> received = [];

    [Fact]
    public void New_game_starts_without_subscribers()
    {
        using (new TestHost())
        {
            WorldMessenger.Sub<NewDayMessage>(() => received.Add("day"));
            MessengerExtension.Sub(MessageId.pet_fused, _ => received.Add("pet"));
            WorldMessenger.Pub(default(NewDayMessage));
            MessengerExtension.Pub(MessageId.pet_fused);
            Assert.Equal(["day", "pet"], received);
        }

        using (new TestHost())
        {
            WorldMessenger.Pub(default(NewDayMessage));
            MessengerExtension.Pub(MessageId.pet_fused);
            Assert.Equal(2, received.Count);
        }
    }

    [Fact]
    public void Subscribers_get_only_messages_of_their_scope()
    {
        using var device = new TestHost();
        WorldMessenger.Sub<NewDayMessage>(() => received.Add("world"));
        WorldMessenger.Sub<CampaignScope, NewDayMessage>(() => received.Add("campaign"));
        WorldMessenger.Sub<TutorialScope, NewDayMessage>(() => received.Add("tutorial"));

        WorldMessenger.Pub<CampaignScope, NewDayMessage>(default);
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(["campaign", "world"], received);
    }

    [Fact]
    public void Subscribers_of_an_id_get_the_object_published_with_it()
    {
        using var device = new TestHost();
        MessengerExtension.Sub(MessageId.pet_equipped, received.Add);
        MessengerExtension.Sub(MessageId.pet_un_equipped, _ => received.Add("another id"));

        MessengerExtension.Pub(MessageId.pet_equipped, 3);
        MessengerExtension.Pub(MessageId.pet_equipped, -1);
        MessengerExtension.Pub(MessageId.pet_equipped, 1_000_000);
        MessengerExtension.Pub(MessageId.pet_equipped, true);
        MessengerExtension.Pub(MessageId.pet_equipped, "text");
        MessengerExtension.Pub(MessageId.pet_equipped);
        Assert.Equal([3, -1, 1_000_000, true, "text", EmptyMessage.Default], received);
    }

    [Fact]
    public void Publishing_ids_with_numbers_and_flags_allocates_nothing()
    {
        using var device = new TestHost();
        MessengerExtension.Sub(MessageId.skill_exit, _ => { });
        Publish();
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        Publish();
        Assert.Equal(bytesBefore, GC.GetAllocatedBytesForCurrentThread());

        static void Publish()
        {
            MessengerExtension.Pub(MessageId.skill_exit, 121);
            MessengerExtension.Pub(MessageId.player_move, true);
            MessengerExtension.Pub(MessageId.hero_die);
        }
    }

    [Fact]
    public void Subscriptions_end_with_their_owner_or_their_list()
    {
        using var device = new TestHost();
        var owner = Engine.Game.Current.Scene.Root.Add(new SceneObject());
        var endedSubscription = MessengerExtension.Sub(owner, MessageId.pet_fused, _ => received.Add("released"));
        MessengerExtension.Sub(owner, MessageId.pet_fused, _ => received.Add("owner"));
        var subscriptions = new List<ISubscription>();
        WorldMessenger.Sub<NewDayMessage>(() => received.Add("list")).AddTo(subscriptions);
        Publish();
        Assert.Equal(["released", "owner", "list"], received);

        endedSubscription.Unsubscribe();
        owner.Destroy();
        subscriptions.UnsubscribeAll();
        Publish();
        Assert.Equal(3, received.Count);
        Assert.Empty(subscriptions);

        static void Publish()
        {
            MessengerExtension.Pub(MessageId.pet_fused);
            WorldMessenger.Pub(default(NewDayMessage));
        }
    }
}

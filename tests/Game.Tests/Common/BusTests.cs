using Messengers;
using PubSub.Scope;

namespace Game.Tests.Common;

public sealed class BusTests
{
    private readonly List<object> heard = [];

    [Fact]
    public void A_new_game_starts_without_listeners()
    {
        using (new Stage())
        {
            WorldMessenger.Sub<NewDayMessage>(() => heard.Add("day"));
            MessengerExtension.Sub(MessageId.pet_fused, _ => heard.Add("pet"));
            WorldMessenger.Pub(default(NewDayMessage));
            MessengerExtension.Pub(MessageId.pet_fused);
            Assert.Equal(["day", "pet"], heard);
        }

        using (new Stage())
        {
            WorldMessenger.Pub(default(NewDayMessage));
            MessengerExtension.Pub(MessageId.pet_fused);
            Assert.Equal(2, heard.Count);
        }
    }

    [Fact]
    public void A_scope_hears_only_its_own()
    {
        using var device = new Stage();
        WorldMessenger.Sub<NewDayMessage>(() => heard.Add("world"));
        WorldMessenger.Sub<CampaignScope, NewDayMessage>(() => heard.Add("campaign"));
        WorldMessenger.Sub<TutorialScope, NewDayMessage>(() => heard.Add("tutorial"));

        WorldMessenger.Pub<CampaignScope, NewDayMessage>(default);
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(["campaign", "world"], heard);
    }

    [Fact]
    public void An_id_brings_what_was_published_with_it()
    {
        using var device = new Stage();
        MessengerExtension.Sub(MessageId.pet_equipped, heard.Add);
        MessengerExtension.Sub(MessageId.pet_un_equipped, _ => heard.Add("another id"));

        MessengerExtension.Pub(MessageId.pet_equipped, 3);
        MessengerExtension.Pub(MessageId.pet_equipped, -1);
        MessengerExtension.Pub(MessageId.pet_equipped, 1_000_000);
        MessengerExtension.Pub(MessageId.pet_equipped, true);
        MessengerExtension.Pub(MessageId.pet_equipped, "text");
        MessengerExtension.Pub(MessageId.pet_equipped);
        Assert.Equal([3, -1, 1_000_000, true, "text", EmptyMessage.Default], heard);
    }

    [Fact]
    public void Ids_of_a_battle_allocate_nothing()
    {
        using var device = new Stage();
        MessengerExtension.Sub(MessageId.skill_exit, _ => { });
        Publish();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Publish();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        static void Publish()
        {
            MessengerExtension.Pub(MessageId.skill_exit, 121);
            MessengerExtension.Pub(MessageId.player_move, true);
            MessengerExtension.Pub(MessageId.hero_die);
        }
    }

    [Fact]
    public void What_belongs_to_an_owner_ends_with_it()
    {
        using var device = new Stage();
        var owner = Engine.Game.Current.Scene.Root.Add(new SceneObject());
        var released = MessengerExtension.Sub(owner, MessageId.pet_fused, _ => heard.Add("released"));
        MessengerExtension.Sub(owner, MessageId.pet_fused, _ => heard.Add("owner"));
        var list = new List<ISubscription>();
        WorldMessenger.Sub<NewDayMessage>(() => heard.Add("list")).AddTo(list);
        Publish();
        Assert.Equal(["released", "owner", "list"], heard);

        released.Unsubscribe();
        owner.Destroy();
        list.UnsubscribeAll();
        Publish();
        Assert.Equal(3, heard.Count);
        Assert.Empty(list);

        static void Publish()
        {
            MessengerExtension.Pub(MessageId.pet_fused);
            WorldMessenger.Pub(default(NewDayMessage));
        }
    }
}

using System.Text;
using Ads;
using Money.Message;
using Tracking;
using Utils;

namespace Game.Tests.Player;

public sealed class ResourceServiceTests : IDisposable
{
    private const ResourceType Toy = (ResourceType)1000;
    private const ResourceType Box = (ResourceType)1001;
    private const ResourceType Ribbon = (ResourceType)1002;

    private readonly TestHost device = new();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Each_reward_is_given_by_the_feature_that_owns_it()
    {
        var givenToys = new StringBuilder();
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Toy)
        {
            GiveToPlayer = toy => givenToys.Append($"{toy.ResourceId}x{toy.ResourceBigNumber} "),
        });
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Toy, 7) { GiveToPlayer = _ => givenToys.Append("seven ") });
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Box)
        {
            GetContent = box => [Reward(Toy, box.ResourceId, 2), Reward(ResourceType.money, (int)MoneyType.gem, 3)],
        });
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Ribbon) { GiveToPlayer = static _ => { } });

        // A type of reward that no feature can give yet.
        Singleton.Of<ResourceKinds>().Add(new ResourceKind((ResourceType)1003));

        Assert.True(Add(
            Reward(ResourceType.money, (int)MoneyType.gold, 1500),
            Reward(ResourceType.all_dungeon_key, 0, 2),
            Reward(ResourceType.remove_ads, 0, 3),
            Reward(ResourceType.auto_booster, 0, 1),
            Reward(Toy, 1, 5), Reward(Toy, 7, 5), Reward(Box, 9, 1), Reward(Ribbon, 0, 1)));
        Assert.False(Add(Reward((ResourceType)1003, 0, 1), Reward(ResourceType.money, (int)MoneyType.gem, 1)));

        Assert.Equal("1x5 seven 9x2 ", givenToys.ToString());
        Assert.Equal([1500, 4, 2, 2, 0],
            new[] { MoneyType.gold, MoneyType.gem, MoneyType.dungeon_ring_key, MoneyType.dungeon_gold_key, MoneyType.ore }
            .Select(type => ResourceService.GetRemainValue(ResourceType.money, (int)type)));
        Assert.Equal(3 * 86400, Singleton.Of<AdsService>().GetRemoveAdRemainTime());
        Assert.Equal(-1, ResourceService.GetRemainValue(ResourceType.auto_booster, 0));
    }

    [Fact]
    public void Failing_reward_does_not_stop_the_others_and_unknown_ids_are_rejected()
    {
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Toy)
        {
            GiveToPlayer = static _ => throw new InvalidOperationException("This reward cannot be given."),
        });
        Assert.False(Add(
            Reward(Toy, 1, 1),
            Reward(ResourceType.pet, 99999, 1), Reward(ResourceType.money, 99999, 1), Reward(ResourceType.hero, 99999, 1),
            Reward(ResourceType.money, (int)MoneyType.gem, 7)));
        Assert.Equal(7, ResourceService.GetRemainValue(ResourceType.money, (int)MoneyType.gem));
        Assert.False(PlayerService.PetService.Pets.IsOwned(99999));
    }

    [Fact]
    public void Containers_are_replaced_by_their_content_and_equal_rewards_are_combined()
    {
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Box) { GetContent = box => [Reward(Toy, 1, 1), Reward(Toy, 2, 1)] });

        Assert.Equal(
            [Reward(Toy, 3, 1), Reward(Toy, 1, 1), Reward(Toy, 2, 1), Reward(Toy, 1, 4)],
            ResourceService.GetRewardConverted([Reward(Toy, 3, 1), Reward(Box, 1, 1), Reward(Toy, 1, 4)]));
        Assert.Equal(
            [Reward(Toy, 1, 5), Reward(Toy, 2, 1)],
            ResourceService.CombineResources([Reward(Toy, 1, 1), Reward(Toy, 2, 1), Reward(Toy, 1, 4)]));
    }

    [Fact]
    public void Random_items_have_the_requested_rarity_or_the_highest_that_exists()
    {
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Toy)
        {
            GetRarityData = static () => new Dictionary<RarityEnum, List<int>>
            {
                [RarityEnum.rare] = [31, 32],
                [RarityEnum.common] = [11],
            },
        });
        Singleton.Of<ResourceKinds>().Add(new ResourceKind(Box)
        {
            GetRarityData = static () => new Dictionary<RarityEnum, List<int>> { [RarityEnum.epic] = [41] },
        });

        var drawnItems = ResourceService.GetRewardConverted([Reward(ResourceType.item_random, (int)RarityEnum.epic, 300)]);

        Assert.Equal(300, drawnItems.Sum(item => item.ResourceBigNumber.GetValueInInteger()));
        Assert.Equal(drawnItems.Count, drawnItems.DistinctBy(item => (item.ResourceType, item.ResourceId)).Count());
        Assert.Equal([31, 32], drawnItems.Where(item => item.ResourceType == Toy).Select(item => item.ResourceId).Order());
        Assert.Equal([41], drawnItems.Where(item => item.ResourceType == Box).Select(item => item.ResourceId));
        Assert.Empty(ResourceService.GetRewardConverted([Reward(ResourceType.item_random, 3, 0)]));
    }

    [Fact]
    public void Balance_changes_publish_messages_and_balances_never_fall_below_zero()
    {
        // Creates the services that give something on a new day, so that they have done so before the test listens.
        _ = PlayerService.EffectService;

        var publishedMessages = new List<string>();
        WorldMessenger.Sub<MoneyType>(type => publishedMessages.Add($"{type} {PlayerService.MoneyService.GetMoney(type)}"));
        WorldMessenger.Sub<MoneyEarnMessage>(earned => publishedMessages.Add($"+{earned.Value}"));
        WorldMessenger.Sub<MoneySpendMessage>(spent => publishedMessages.Add($"-{spent.Value}"));
        var money = PlayerService.MoneyService;

        money.AddMoney(MoneyType.gold, 1500);
        Assert.True(money.IsHaveEnoughMoney(MoneyType.gold, 1500) && !money.IsHaveEnoughMoney(MoneyType.gold, 1501));
        money.SubMoney(MoneyType.gold, new BigNumber(UnitType.A, 2), SpendSource.rename, "x");
        money.SetMoney(MoneyType.gold, new BigNumber(UnitType.ZZ, 1));
        Assert.True(money.IsHaveEnoughMoney(MoneyType.gold, int.MaxValue));
        money.SetMoney(MoneyType.dungeon_gold_key, BigNumber.One);
        money.AddAllDungeonKey(BigNumber.One);

        Assert.Equal(
            "gold 1.5A, +1.5A, gold 0, -2A, gold 1ZZ, dungeon_gold_key 1, dungeon_gold_key 2, dungeon_gem_key 1, dungeon_relic_key 1, " +
            "dungeon_trait_key 1, dungeon_ring_key 1",
            string.Join(", ", publishedMessages));
    }

    private static ResourceItem Reward(ResourceType type, int id, int amount) => new(type, id, amount);

    private static bool Add(params ResourceItem[] rewards) =>
        ResourceService.AddAll(rewards, EarnSource.support, "1", ResourceFromType.normal);
}

using Character;
using ItemLinking;
using Notification;
using Owned;
using PlayerData.Message;

namespace Game.Tests.Growth;

public sealed class ItemLinkingTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly ItemLinkingService links;

    public ItemLinkingTests()
    {
        device.StartAsNewPlayer("en");
        links = PlayerService.ItemLinkingService;
        _ = PlayerService.EffectService;
    }

    private static OwnedItems Pets => PlayerService.PetService.Pets;

    public void Dispose() => device.Dispose();

    [Fact]
    public void A_link_set_rises_to_the_lowest_level_of_its_items_once_all_are_owned()
    {
        RaiseLevel(Pets, 1, 7);
        RaiseLevel(Pets, 2, 9);
        Assert.False(links.EnhanceLinkingByTab(ItemLinkingType.pet, 1));
        Assert.Empty(links.GetAllActiveEffect());

        RaiseLevel(Pets, 3, 12);
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        Assert.True(links.CanEnhance(ItemLinkingType.pet, 1));
        Assert.True(links.EnhanceLinkingByTab(ItemLinkingType.pet, 1));
        Assert.Equal((7, 8), (links.GetLinkingLevel(ItemLinkingType.pet, 1), links.GetLinkingNextLevel(ItemLinkingType.pet, 1)));
        Assert.Equal(0.028, links.GetAllActiveEffect().Single().EffectValue, 0.0001);
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) > attack);

        Assert.False(links.EnhanceLinkingByTab(ItemLinkingType.pet, 1));
        RaiseLevel(Pets, 1, 10);
        Assert.True(links.EnhanceAllLinking(ItemLinkingType.pet));
        Assert.Equal(9, links.GetLinkingLevel(ItemLinkingType.pet, 1));
    }

    [Fact]
    public void The_red_dot_shows_while_a_link_set_can_be_enhanced()
    {
        Assert.All(links.GetSets(ItemLinkingType.pet).First().ItemId, static id => RaiseLevel(Pets, id, 1));
        Assert.False(HasDot(NotificationType.item_linking_pet));

        PlayerService.QuestService.CheatMainQuest(60);
        Assert.True(HasDot(NotificationType.item_linking_pet));
        Assert.False(HasDot(NotificationType.item_linking_skill));
        links.EnhanceLinkingByTab(ItemLinkingType.pet, 1);
        Assert.False(HasDot(NotificationType.item_linking_pet));

        static bool HasDot(NotificationType type) =>
            NotificationConditions.All[type].GetShowNotificationType() != ShowNotificationType.none;
    }

    [Fact]
    public void Loading_another_save_updates_the_link_sets()
    {
        Assert.All(links.GetSets(ItemLinkingType.pet).First().ItemId, static id => RaiseLevel(Pets, id, 3));
        links.EnhanceLinkingByTab(ItemLinkingType.pet, 1);
        var savedLinks = Singleton.Of<PlayerSaveLoadService>().ItemLinkingCollection;
        Assert.Contains(
            """ "linking_pet":{"1":{"linking_id":1,"linking_type":1,"linking_LEVEL":3}} """.Trim(),
            System.Text.Encoding.UTF8.GetString(SavedFields.Write(savedLinks.SnapshotFromDevice!, forDevice: false)));

        savedLinks.SaveData(new PlayerItemLinkingCollection());
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((0, 0), (links.GetLinkingLevel(ItemLinkingType.pet, 1), links.GetAllActiveEffect().Count));
        Assert.True(links.EnhanceLinkingByTab(ItemLinkingType.pet, 1));
    }

    /// <summary>All items of a set have the same rarity.</summary>
    [Theory]
    [InlineData(ItemLinkingType.gear_weapon)]
    [InlineData(ItemLinkingType.pet)]
    [InlineData(ItemLinkingType.skill)]
    public void Every_item_belongs_to_exactly_one_link_set(ItemLinkingType type)
    {
        var items = ItemLinkingService.GetItems(type);
        Assert.All(links.GetSets(type), set => Assert.Single(set.ItemId.Select(items.GetRarity).Distinct()));
        Assert.Equal(items.Table.Ids.Order(), links.GetSets(type).SelectMany(static set => set.ItemId).Order());
    }

    private static void RaiseLevel(OwnedItems items, int id, int level)
    {
        if (!items.IsOwned(id))
        {
            items.OnEarn(id, 1);
        }

        while (items.GetLevel(id) < level)
        {
            items.OnEarn(id, items.GetFragmentRequire(items.GetLevel(id)));
            items.EnhanceOne(id);
        }
    }
}

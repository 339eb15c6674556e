using Character;
using Gear.Message;
using global::Owned;
using Messengers;
using Platform;
using PlayerData.Message;

namespace Game.Tests.Growth;

/// <summary>Tests the rules of all items that are owned in copies: weapons, armors, skills and pets.</summary>
public sealed class OwnedItemsTests : IDisposable
{
    private readonly List<string> messages = [];
    private readonly TestHost device = new();

    public OwnedItemsTests()
    {
        _ = PlayerService.PlayerStatsService;
    }

    public static TheoryData<ResourceType, int, StatType> ItemKinds => new()
    {
        { ResourceType.gear_weapon, 1, StatType.attack },
        { ResourceType.gear_armor, 1, StatType.health },
        { ResourceType.skill, 101, StatType.attack },
        { ResourceType.pet, 1, StatType.health },
    };

    public void Dispose() => device.Dispose();

    [Theory]
    [MemberData(nameof(ItemKinds))]
    public void Items_are_found_enhanced_fused_and_saved_and_update_the_stats(ResourceType type, int itemId, StatType stat)
    {
        var items = GetItems(type);
        SubscribeToMessages();
        Assert.Equal((false, 1, 0), (items.IsOwned(itemId), items.GetLevel(itemId), items.GetFragmentOwned(itemId)));
        Assert.Equal(items.NotOwnedCode, items.EnhanceOne(itemId).LogicCode);
        var statBefore = GetStat(stat);

        // The first copies unlock the item. Level 2 costs all of them, but the bonus for owning the item stays.
        var copiesForLevel2 = items.GetFragmentRequire(1);
        Earn(type, itemId, copiesForLevel2);
        Assert.True(GetStat(stat) > statBefore);
        statBefore = GetStat(stat);
        Assert.Equal(LogicCode.SUCCESS, items.EnhanceOne(itemId).LogicCode);
        Assert.Equal((true, 2, 0), (items.IsOwned(itemId), items.GetLevel(itemId), items.GetFragmentOwned(itemId)));
        Assert.True(GetStat(stat) > statBefore);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, items.EnhanceOne(itemId).LogicCode);
        Assert.Equal(LogicCode.FUSE_ITEM_NOT_GET_MAX_LEVEL_YET, items.FuseOne(itemId).LogicCode);
        Assert.Equal(["found", "enhanced"], messages);

        // Further copies raise the item up to the highest level.
        Earn(type, itemId, GetCopiesUpToMaxLevel(items, from: 2));
        while (items.CanEnhance(itemId))
        {
            items.EnhanceOne(itemId);
        }

        Assert.Equal((100, 0), (items.GetLevel(itemId), items.GetFragmentOwned(itemId)));
        Earn(type, itemId, 4);
        Assert.Equal(items.MaxLevelCode, items.EnhanceOne(itemId).LogicCode);
        Assert.Equal((100, 4), (items.GetLevel(itemId), items.GetFragmentOwned(itemId)));
        Assert.Equal(LogicCode.FUSE_ITEM_NOT_HAVE_ENOUGH_FRAGMENT, items.FuseOne(itemId).LogicCode);

        // Fuses as many groups of five copies as there are.
        Earn(type, itemId, 13);
        statBefore = GetStat(stat);
        messages.Clear();
        var fused = items.FuseOne(itemId);
        Assert.Equal(
            (LogicCode.SUCCESS, new ResourceItem(type, itemId + 1, 3)), (fused.LogicCode, fused.Reward));
        Assert.Equal(
            (2, 3, 1), (items.GetFragmentOwned(itemId), items.GetFragmentOwned(itemId + 1), items.GetLevel(itemId + 1)));
        Assert.True(GetStat(stat) > statBefore);
        Assert.Equal(["fused"], messages);

        // The levels, the copies and the bonuses are the same after saving and loading.
        statBefore = GetStat(stat);
        var saves = Singleton.Of<PlayerSaveLoadService>();
        SaveAndLoad(saves.GearCollection);
        SaveAndLoad(saves.SkillCollection);
        SaveAndLoad(saves.PetCollection);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal(
            (100, 2, 3), (items.GetLevel(itemId), items.GetFragmentOwned(itemId), items.GetFragmentOwned(itemId + 1)));
        Assert.Equal(statBefore, GetStat(stat));
    }

    [Theory]
    [MemberData(nameof(ItemKinds))]
    public void Enhance_all_enhances_and_fuses_as_far_as_the_copies_allow(ResourceType type, int firstId, StatType stat)
    {
        var items = GetItems(type);
        Assert.False(items.CanEnhanceAll());
        Assert.Empty(items.EnhanceAll().EnhancedItems);

        // The best item cannot be fused, however many copies there are.
        var lastId = items.Table.Ids.Max();
        Earn(type, lastId, GetCopiesUpToMaxLevel(items, from: 1) + 50);
        var thirdItemCopies = items.GetFragmentRequire(1);
        var secondItemCopies = (thirdItemCopies * 5) + GetCopiesUpToMaxLevel(items, from: 1);
        Earn(type, firstId, (secondItemCopies * 5) + 3 + GetCopiesUpToMaxLevel(items, from: 1));
        SubscribeToMessages();

        var result = items.EnhanceAll();

        Assert.Equal([(firstId + 1, secondItemCopies), (firstId + 2, thirdItemCopies)], result.FusedItems.Select(
            static fused => (fused.ResourceId, fused.ResourceBigNumber.GetValueInInteger())));
        Assert.Equal(
            [(firstId, 1, 100), (firstId + 1, 1, 100), (firstId + 2, 1, 2), (lastId, 1, 100)],
            result.EnhancedItems.Select(static row => (row.EnhancedItem.ResourceId, row.LevelBefore, row.LevelAfter)));
        Assert.Equal((3, 0, 0, 50), (
            items.GetFragmentOwned(firstId), items.GetFragmentOwned(firstId + 1), items.GetFragmentOwned(firstId + 2),
            items.GetFragmentOwned(lastId)));
        Assert.Equal(LogicCode.FUSE_ITEM_IS_MAX_ITEM, items.FuseOne(lastId).LogicCode);
        Assert.Equal(["enhanced"], messages);
        Assert.False(items.CanEnhanceAll());
        Assert.True(GetStat(stat) > 0);

        // The message is also sent if nothing was enhanced, only fused.
        messages.Clear();
        Earn(type, firstId, 2);
        Assert.Single(items.EnhanceAll().FusedItems);
        Assert.Equal(["enhanced"], messages);

        // The number of copies does not overflow.
        Earn(type, lastId, int.MaxValue);
        Assert.Equal(int.MaxValue, items.GetFragmentOwned(lastId));
    }

    private static OwnedItems GetItems(ResourceType type) => PlayerService.GetOwnedItems(type)!;

    private static double GetStat(StatType stat) => PlayerService.PlayerStatsService.GetPlayerStat(stat).GetValueInDouble();

    private static int GetCopiesUpToMaxLevel(OwnedItems items, int from) =>
        Enumerable.Range(from, 100 - from).Sum(items.GetFragmentRequire);

    private static void Earn(ResourceType type, int id, int number) => Assert.True(
        ResourceService.Add(new ResourceItem(type, id, number), default, "", ResourceFromType.normal));

    private static void SaveAndLoad<T>(SaveLoadService<T> saved)
        where T : BasePlayerComponent, new()
    {
        if (saved.SnapshotFromDevice is { } data)
        {
            saved.SaveData(SavedFields.Read<T>(DocumentJson.Read(SavedFields.Write(data, forDevice: true))));
        }
    }

    private void SubscribeToMessages()
    {
        void Subscribe(MessageId id, string name) => MessengerExtension.Sub(id, _ => messages.Add(name));
        WorldMessenger.Sub<EarnNewGear>(() => messages.Add("found"));
        WorldMessenger.Sub<GearWeaponEnhance>(() => messages.Add("enhanced"));
        WorldMessenger.Sub<GearArmorEnhance>(() => messages.Add("enhanced"));
        WorldMessenger.Sub<GearWeaponFuse>(() => messages.Add("fused"));
        WorldMessenger.Sub<GearArmorFuse>(() => messages.Add("fused"));
        Subscribe(MessageId.skill_new_owned, "found");
        Subscribe(MessageId.pet_new_owned, "found");
        Subscribe(MessageId.skill_enhanced, "enhanced");
        Subscribe(MessageId.pet_enhanced, "enhanced");
        Subscribe(MessageId.skill_fused, "fused");
        Subscribe(MessageId.pet_fused, "fused");
    }
}

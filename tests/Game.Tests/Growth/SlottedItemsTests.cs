using global::Owned;
using Messengers;
using PlayerData.Message;
using Skill;
using UnlockFeature;

namespace Game.Tests.Growth;

/// <summary>Tests the slots of skills and pets.</summary>
public sealed class SlottedItemsTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly List<string> messages = [];

    public SlottedItemsTests()
    {
        PlayerService.QuestService.CheatMainQuest(120);
    }

    public void Dispose() => device.Dispose();

    [Fact]
    public void A_skill_can_be_in_only_one_slot_and_each_change_is_published()
    {
        var skills = PlayerService.SkillService.Skills;
        MessengerExtension.Sub(MessageId.skill_equipped, message => messages.Add(
            $"{((EquipSkillMessage)message).SlotId}:{((EquipSkillMessage)message).SkillId}={ListSlots(skills)}"));
        Assert.Equal(LogicCode.SKILL_NOT_OWNED_YET, skills.Equip(101, 9).LogicCode);
        skills.OnEarn(101, 1);
        skills.OnEarn(102, 1);

        int[] codes =
        [
            skills.Equip(101, 2).LogicCode, skills.Equip(101, 4).LogicCode, skills.Equip(102, 7).LogicCode,
            skills.Equip(102, 0).LogicCode, skills.Equip(102, 2).LogicCode, skills.TryQuickEquip(101).LogicCode,
        ];
        skills.UnEquip(102);
        skills.UnEquip(102);

        Assert.Equal(
            [0, LogicCode.SKILL_ALREADY_EQUIPPED, LogicCode.SKILL_SLOT_IS_NOT_UNLOCKED, LogicCode.SKILL_SLOT_IS_NOT_UNLOCKED, 0, 0],
            codes);
        Assert.Equal(
            ["2:101=- 101 - - - -", "2:102=- 102 - - - -", "1:101=101 102 - - - -", "2:102=101 - - - - -"], messages);
    }

    [Theory]

    // Skills are always sorted, the best first. Pets are sorted only if there are more of them than slots.
    [InlineData(true, 6, "4 9 2", "", "9 4 2 - - -")]
    [InlineData(false, 6, "4 9 2", "", "4 9 2 - - -")]
    [InlineData(false, 2, "4 9 2", "", "9 4 - - - -")]

    // Locked slots keep what they hold, and no item is in two slots.
    [InlineData(true, 3, "1 2 3 4 5 6", "1 - - - 6 -", "5 4 3 - 6 -")]
    [InlineData(true, 3, "1 2", "1 2 - - - -", "2 1 - - - -")]
    [InlineData(true, 0, "1 2", "- - 1 - - -", "- - 1 - - -")]
    public void Quick_equip_fills_the_unlocked_slots_with_the_best_items(
        bool alwaysBestFirst, int unlockedCount, string ownedIds, string slotsBefore, string slotsAfter)
    {
        var stock = new OwnedStock("id");
        var slots = new OwnedSlots(6, "id");
        var table = PlayerService.PetService.Pets.Table;
        var items = new SlottedItems(ResourceType.pet, table, () => stock, () => slots, static () => { })
        {
            Found = static _ => { },
            Enhanced = static () => { },
            Fused = static () => { },
            Notifications = [],
            NameKey = "",
            NotOwnedCode = 1,
            AlreadyEquippedCode = 2,
            SlotLockedCode = 3,
            Equipped = (slot, id) => messages.Add($"{slot}+{id}"),
            UnEquipped = (slot, id) => messages.Add($"{slot}-{id}"),
            FirstSlotFeature = FeatureType.skill_slot1,
            IsUnlocked = feature => feature < FeatureType.skill_slot1 + unlockedCount || feature == FeatureType.skill_slot5,
            PutsBestInFirstSlot = alwaysBestFirst,
        };
        foreach (var id in ownedIds.Split(' '))
        {
            stock.Add(int.Parse(id), 1);
        }

        var slot = 0;
        foreach (var id in slotsBefore.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            slots[++slot] = id == "-" ? -1 : int.Parse(id);
        }

        items.QuickEquip();

        Assert.Equal(slotsAfter, ListSlots(items));
        Assert.Equal(
            slotsAfter.Split(' ')[..unlockedCount].Count(static id => id != "-"),
            messages.Count(static text => text.Contains('+')));
    }

    [Fact]
    public void Quick_equip_also_publishes_slots_that_become_empty()
    {
        var pets = PlayerService.PetService.Pets;
        pets.OnEarn(3, 1);
        pets.Equip(3, 4);
        MessengerExtension.Sub(MessageId.pet_equipped, slot => messages.Add($"+{slot}"));
        MessengerExtension.Sub(MessageId.pet_un_equipped, slot => messages.Add($"-{slot}"));

        pets.QuickEquip();

        Assert.Equal(["+1", "-4"], messages);
        Assert.Equal("3 - - - -", ListSlots(pets));
    }

    [Theory]
    [InlineData("""{"a":{"slot":1,"pet_id":2},"b":{"slot":2},"c":{"slot":3,"pet_id":99},"d":{"slot":4,"pet_id":2},"e":{"slot":5,"pet_id":7}}""", "2 - - - -")]
    [InlineData("""{"1":{"slot":1,"pet_id":2}}""", "- - - - -")]
    [InlineData("""{"1":{"slot":1},"2":{"slot":2},"3":{"slot":3},"4":{"slot":4},"6":{"slot":6,"pet_id":2}}""", "- - - - -")]
    public void Invalid_saved_slots_are_corrected(string slots, string expected)
    {
        var savedPets = SavedFields.Read<Pet.PlayerPetCollection>(Platform.DocumentJson.Read(
            """{"pet_owned":{"x":{"type":2,"number":7},"99":{"type":99,"number":1,"level":3}},"pet_slot":""" + slots + "}"));
        var pets = PlayerService.PetService.Pets;
        Foundation.Singletons.Singleton.Of<PlayerSaveLoadService>().PetCollection.SaveData(savedPets);

        // This message makes the services read the save, as after the player has chosen it.
        WorldMessenger.Pub(default(SelectSnapshotFinish));

        Assert.Equal((1, 7), (pets.GetLevel(2), pets.GetFragmentOwned(2)));
        Assert.Equal(expected, ListSlots(pets));
        Assert.Equal(2, pets.Effects.Count);
    }

    private static string ListSlots(SlottedItems items) => string.Join(' ', Enumerable.Range(1, items.SlotCount)
        .Select(items.GetIdInSlot).Select(static id => id == -1 ? "-" : $"{id}"));
}

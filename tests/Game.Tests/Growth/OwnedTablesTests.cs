using Character;
using Effect;
using Gear;
using global::Owned;
using global::Utils;
using Pet;
using Skill;

namespace Game.Tests.Growth;

/// <summary>Checks the balance of the tables of gear, skills and pets.</summary>
public class OwnedTablesTests
{
    private static readonly Content Content = new(ContentFolder.Find());
    private static readonly GearConfigData Gear = GearConfigData.Load(Content);
    private static readonly SkillConfigData Skills = SkillConfigData.Load(Content);
    private static readonly PetConfigData Pets = PetConfigData.Load(Content);

    public static TheoryData<string, OwnedTable, int, int> ItemKinds => new()
    {
        { "equipment_weapon", Gear.Weapons, 1, 4 },
        { "equipment_armor", Gear.Armors, 1, 4 },
        { "icon_skill", Skills.Skills, 101, 3 },
        { "icon_pet", Pets.Pets, 1, 3 },
    };

    [Theory]
    [MemberData(nameof(ItemKinds))]
    public void Each_rarity_has_the_same_number_of_items_and_rarer_ones_give_more(
        string pictures, OwnedTable table, int first, int countPerRarity)
    {
        Assert.Equal(Enumerable.Range(first, countPerRarity * 7), table.Ids);
        Assert.Equal(
            table.Ids.Select(static id => $"{id}").Order(),
            Directory.EnumerateFiles(Path.Combine(ContentFolder.Find(), "art", pictures), "*.svg")
                .Select(Path.GetFileNameWithoutExtension).Where(static name => name is not "-1").Order());
        for (var rarity = RarityEnum.common; rarity <= RarityEnum.exotic; rarity++)
        {
            Assert.Equal(countPerRarity, table.GetRarityData()[rarity].Count);
        }

        Assert.All(table.Ids.Zip(table.Ids.Skip(1)), pair =>
        {
            var (lower, higher) = (table.Find(pair.First)!, table.Find(pair.Second)!);
            Assert.True(higher.Rarity >= lower.Rarity);
            Assert.True(
                higher.OwnedBonuses[0].GetValue(1) > lower.OwnedBonuses[0].GetValue(1) == higher.Rarity > lower.Rarity);
            Assert.All(higher.EquippedBonuses.Take(1), bonus => Assert.True(
                bonus.GetValue(1) > lower.EquippedBonuses[0].GetValue(1) == higher.Rarity > lower.Rarity));
        });
        Assert.All(Enumerable.Range(2, 99), level => Assert.InRange(
            table.GetFragmentRequireOfLevel(level), Math.Max(1, table.GetFragmentRequireOfLevel(level - 1)), 30));
    }

    [Theory]
    [MemberData(nameof(ItemKinds))]
    public void Bonuses_on_attack_and_health_have_the_calculation_type_multiply_add(
        string pictures, OwnedTable table, int first, int countPerRarity) =>
        Assert.All(table.Ids.Select(table.Find), item => Assert.All(
            item!.OwnedBonuses.Concat(item.EquippedBonuses), bonus => Assert.True(
                bonus.StatType is not (StatType.attack or StatType.health) ||
                bonus.CalculationType == CalculationType.multiply_add,
                $"{pictures}/{item.Id} of {countPerRarity} from {first}")));

    [Theory]
    [InlineData(0, 180)]
    [InlineData(1, 180)]
    [InlineData(2, 65)]
    [InlineData(3, 65)]
    public void All_items_of_a_kind_together_give_the_planned_bonus(int kind, double plannedBonus)
    {
        var items = new[] { Gear.Weapons, Gear.Armors, Skills.Skills, Pets.Pets }[kind];
        var equippedBonus = items.Find(items.Ids[^1])!.EquippedBonuses.Take(1);
        var bonuses = items.Ids.Select(id => items.Find(id)!.OwnedBonuses[0]).Concat(equippedBonus);

        Assert.Equal(plannedBonus, bonuses.Sum(static bonus => bonus.GetValue(OwnedConstant.LEVEL_MAX)), plannedBonus * 0.02);
    }

    [Fact]
    public void Every_skill_and_every_pet_has_valid_values()
    {
        Assert.All(Skills.Skills.Ids, static id =>
        {
            Assert.True(Skills.TryGetSkillEffectConfig(id, out var skill));
            Assert.True(skill is { SkillDamage: > 0, EnhanceSkillDamage: > 0 } || skill.Effects.Count > 0);
            Assert.True(skill is { SkillDuration: > 0, SkillInterval: > 0, SkillCooldown: > 0 and < 30 });
            Assert.All(skill.Effects, static effect => Assert.Equal(EffectTarget.self, effect.Effect.EffectTarget));
        });
        Assert.All(Pets.Pets.Ids, static id =>
        {
            Assert.True(Pets.TryGetPetCommonConfig(id, out var pet));
            Assert.NotEmpty(pet.PetType);
            Assert.Equal([StatType.attack, StatType.attack_speed], pet.GetPetStats(1).AllStats.Keys);
            Assert.True(pet.GetPetStats(50).GetStat(StatType.attack) > pet.GetPetStats(1).GetStat(StatType.attack));
        });
    }
}

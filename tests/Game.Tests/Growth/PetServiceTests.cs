using Character;
using Effect;
using Messengers;
using Pet;

namespace Game.Tests.Growth;

public sealed class PetServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly PetService pets;

    public PetServiceTests()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        _ = PlayerService.PlayerStatsService;
        pets = PlayerService.PetService;
    }

    private static double HeroAttack =>
        PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Pet_stats_depend_on_the_heros_attack_and_on_bonuses_for_their_types()
    {
        // An epic pet with the types fox and wolf.
        const int vixelId = 11;
        Assert.Equal(0.924, GetAttack(vixelId) / HeroAttack, 0.001);
        Assert.Equal(1.4f, pets.GetPetGameplayStat(vixelId).GetAttackSpeed());
        Assert.Equal(1, GetAttack(999) / HeroAttack, 0.001);

        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, static () =>
        [
            MakeEffect(EffectType.pet_type_attack_change, PetType.wolf, 1),
            MakeEffect(EffectType.pet_type_attack_change, PetType.owl, 50),
            MakeEffect(EffectType.pet_type_attack_speed_change, PetType.fox, 0.5f),
            MakeEffect(EffectType.pet_stat_change, (PetType)StatType.attack, 1),
        ]));
        WorldMessenger.Pub(default(ReloadEffectMessage));

        Assert.Equal(0.924 * 3, GetAttack(vixelId) / HeroAttack, 0.001);
        Assert.Equal(2.1f, pets.GetPetGameplayStat(vixelId).GetAttackSpeed(), 0.001);

        static EffectData MakeEffect(EffectType type, PetType target, float value) => new(
            type, value, CalculationType.multiply_add, EffectTarget.hero, EffectTargetId: (int)target);
    }

    [Fact]
    public void Pet_stats_are_updated_when_the_heros_attack_changes()
    {
        var attacks = new List<double>();
        MessengerExtension.Sub(MessageId.pet_stat_change, _ => attacks.Add(GetAttack(1)));
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.health, 9);
        Assert.Empty(attacks);

        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 9);
        PlayerService.GearService.Weapons.OnEarn(20, 1);
        PlayerService.GearService.Weapons.QuickEquip();

        Assert.Equal(attacks.Order(), attacks);
        Assert.Equal(3, attacks.Distinct().Count());
    }

    [Fact]
    public void Pet_types_are_counted_among_the_equipped_pets()
    {
        foreach (var id in new[] { 11, 13, 2 })
        {
            pets.Pets.OnEarn(id, 1);
        }

        pets.Pets.Equip(11, 2);
        pets.Pets.Equip(13, 5);

        Assert.Equal(
            new Dictionary<PetType, int> { [PetType.fox] = 1, [PetType.wolf] = 2, [PetType.eagle] = 1 },
            pets.GetEquippedPetTypeByNumber());
        Assert.Equal([11, 13], pets.Pets.EquippedIds);
        Assert.Equal([5, 11, 13, 14], pets.PetConfigData.GetPetIdByType(PetType.wolf));
        Assert.Equal([PetType.none], pets.GetPetType(999));
    }

    private double GetAttack(int id) => pets.GetPetGameplayStat(id).GetStat(StatType.attack).GetValueInDouble();
}

using Character;

namespace Game.Tests.Battle;

public sealed class PetInBattleTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void The_first_pet_fights_with_the_stats_of_all_equipped_pets()
    {
        var pets = PlayerService.PetService.Pets;
        Equip(1, 1);
        arena.SpawnHero();
        arena.RunSeconds(0.1);
        var pet = FindPet()!;
        var attackBefore = pet.CharacterStatsBridge.GetCurrentAttack();
        Assert.Equal(1, pet.PetId);

        Equip(4, 3);
        Assert.Same(pet, FindPet());
        Assert.Equal(
            new[] { 1, 4 }.Aggregate(BigNumber.Zero, static (sum, id) =>
                sum + PlayerService.PetService.GetPetGameplayStat(id).GetStat(StatType.attack)),
            pet.CharacterStatsBridge.GetCurrentAttack());
        Assert.Equal((1.3 + 1.6) / 2, pet.CharacterStatsBridge.GetCurrentAttackSpeed(), 0.001);

        // The attack of the pet grows with the attack of its hero.
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 500);
        Assert.True(pet.CharacterStatsBridge.GetCurrentAttack() > attackBefore * 20);

        Equip(2, 1);
        Assert.Equal(2, FindPet()!.PetId);
        pets.UnEquip(2);
        Assert.Null(FindPet());
    }

    [Fact]
    public void A_pet_shoots_at_enemies_within_the_attack_range_of_the_hero()
    {
        Equip(2, 1);
        var hero = arena.SpawnHero();
        hero.CharacterBehaviour.IsFightOver = true;
        var enemy = arena.SpawnEnemy(9, attack: 0);
        enemy.StopAction();
        arena.RunSeconds(3);
        Assert.Equal(1, enemy.CharacterStatsBridge.GetCurrentHealthPercent());

        enemy.Object.Position = new(2, 0);
        var hits = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.SourceDamage == FindPet() ? 1 : 0;
        arena.RunSeconds(10);
        Assert.InRange(hits, 6, 8);

        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        arena.RunSeconds(1);
        hits = 0;
        arena.RunSeconds(0.9);
        Assert.Equal(0, hits);
    }

    private static void Equip(int id, int slot)
    {
        PlayerService.PetService.Pets.OnEarn(id, 1);
        PlayerService.PetService.Pets.Equip(id, slot);
    }

    private CharacterBridge? FindPet() => arena.Game.Scene.Root.Children
        .Where(static sceneObject => sceneObject.Active).Select(static sceneObject => sceneObject.Get<CharacterBridge>())
        .SingleOrDefault(static fighter => fighter?.CharacterType == CharacterType.Pet);
}

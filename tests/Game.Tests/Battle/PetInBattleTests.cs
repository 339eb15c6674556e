using Character;

namespace Game.Tests.Battle;

public sealed class PetInBattleTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void One_pet_comes_along_and_fights_for_all()
    {
        var pets = PlayerService.PetService.Pets;
        Equip(1, 1);
        arena.Hero();
        arena.Seconds(0.1);
        var pet = Shown()!;
        var alone = pet.CharacterStatsBridge.GetCurrentAttack();
        Assert.Equal(1, pet.PetId);

        Equip(4, 3);
        Assert.Same(pet, Shown());
        Assert.Equal(
            new[] { 1, 4 }.Aggregate(BigNumber.Zero, static (sum, id) =>
                sum + PlayerService.PetService.GetPetGameplayStat(id).GetStat(StatType.attack)),
            pet.CharacterStatsBridge.GetCurrentAttack());
        Assert.Equal((1.3 + 1.6) / 2, pet.CharacterStatsBridge.GetCurrentAttackSpeed(), 0.001);

        // The attack of the pet follows that of its hero.
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 500);
        Assert.True(pet.CharacterStatsBridge.GetCurrentAttack() > alone * 20);

        Equip(2, 1);
        Assert.Equal(2, Shown()!.PetId);
        pets.UnEquip(2);
        Assert.Null(Shown());
    }

    [Fact]
    public void It_shoots_at_whom_its_hero_can_reach()
    {
        Equip(2, 1);
        var hero = arena.Hero();
        hero.CharacterBehaviour.IsFightOver = true;
        var enemy = arena.Foe(9, attack: 0);
        enemy.StopAction();
        arena.Seconds(3);
        Assert.Equal(1, enemy.CharacterStatsBridge.GetCurrentHealthPercent());

        enemy.Object.Position = new(2, 0);
        var hits = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.SourceDamage == Shown() ? 1 : 0;
        arena.Seconds(10);
        Assert.InRange(hits, 6, 8);

        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        arena.Seconds(1);
        hits = 0;
        arena.Seconds(0.9);
        Assert.Equal(0, hits);
    }

    private static void Equip(int id, int slot)
    {
        PlayerService.PetService.Pets.OnEarn(id, 1);
        PlayerService.PetService.Pets.Equip(id, slot);
    }

    private CharacterBridge? Shown() => arena.Game.Scene.Root.Children
        .Where(static thing => thing.Active).Select(static thing => thing.Get<CharacterBridge>())
        .SingleOrDefault(static fighter => fighter?.CharacterType == CharacterType.Pet);
}

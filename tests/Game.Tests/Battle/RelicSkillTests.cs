using Character;
using Effect;
using Gameplay.Mode.Message;
using Messengers;
using Owned;
using Player.Message;
using Relic;
using Treasures;
using Utils;

namespace Game.Tests.Battle;

public sealed class RelicSkillTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly RelicService service = PlayerService.RelicService;
    private readonly List<int> endedSkills = [];

    public RelicSkillTests()
    {
        _ = PlayerService.EffectService;
        MessengerExtension.Sub(MessageId.skill_exit, skill => endedSkills.Add((int)skill));
    }

    private static float GetAttackSpeed(CharacterBridge hero) => hero.CharacterStatsBridge.CurrentStats.GetAttackSpeed();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Relic_104_casts_every_40_seconds_and_relic_118_once_a_wave()
    {
        SpawnFighters();
        service.CheatFind(104);
        arena.RunSeconds(38);
        Assert.Empty(endedSkills);
        arena.RunSeconds(168);
        Assert.Equal([110, 110, 110, 110, 110], endedSkills);

        service.CheatFind(118);
        arena.RunSeconds(25);
        Assert.Equal(1, endedSkills.Count(static skill => skill == 117));
        arena.Mode.StartWave();
        arena.RunSeconds(25);
        Assert.Equal(2, endedSkills.Count(static skill => skill == 117));
    }

    [Fact]
    public void Relic_107_raises_attack_at_low_health_once_a_wave_but_not_after_death()
    {
        var (hero, _) = SpawnFighters();
        service.CheatFind(107);
        var initialAttack = hero.CharacterStatsBridge.GetCurrentAttack();
        hero.CharacterStatsBridge.ChangeHealthByPercent(0.5f);
        arena.RunSeconds(1);
        Assert.Equal(initialAttack, hero.CharacterStatsBridge.GetCurrentAttack());

        Assert.Equal(1.3f, GetAttackFactor(), 0.01f);
        arena.RunSeconds(8);
        Assert.Equal(1, GetAttackFactor(), 0.01f);
        arena.Mode.StartWave();
        Assert.Equal(1.3f, GetAttackFactor(), 0.01f);

        arena.Mode.StartWave();
        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, hero.CharacterStatsBridge.CurrentHealth);
        arena.RunSeconds(1);
        Assert.True(hero.CharacterStatsBridge.IsDead());

        float GetAttackFactor()
        {
            hero.CharacterStatsBridge.ChangeHealthByPercent(0.3f);
            arena.RunSeconds(0.6);
            return hero.CharacterStatsBridge.GetCurrentAttack() / initialAttack;
        }
    }

    [Fact]
    public void Relic_114_raises_attack_speed_after_10_seconds_also_for_a_replacing_hero()
    {
        var (hero, _) = SpawnFighters();
        service.CheatFind(114);
        arena.Mode.StartWave();
        var initialSpeed = GetAttackSpeed(hero);
        arena.RunSeconds(9);
        Assert.Equal(initialSpeed, GetAttackSpeed(hero));
        arena.RunSeconds(2);
        Assert.Equal(1.04f, GetAttackSpeed(hero) / initialSpeed, 0.001f);

        WorldMessenger.Pub(new ChangeHeroMessage(101));
        hero.DeSpawnCharacter();
        var newHero = arena.SpawnHero();
        arena.RunSeconds(1);
        Assert.Equal(1.04f, GetAttackSpeed(newHero) / initialSpeed, 0.001f);

        arena.Mode.StartWave();
        Assert.Equal(initialSpeed, GetAttackSpeed(newHero));
    }

    [Fact]
    public void Relic_106_heals_while_skill_104_is_active()
    {
        var (hero, _) = SpawnFighters();
        service.CheatFind(106);
        Assert.False(IsHealing());
        MessengerExtension.Pub(MessageId.skill_active, 104);
        Assert.True(IsHealing());
        MessengerExtension.Pub(MessageId.skill_exit, 110);
        Assert.True(IsHealing());
        MessengerExtension.Pub(MessageId.skill_exit, 104);
        Assert.False(IsHealing());

        MessengerExtension.Pub(MessageId.skill_active, 104);
        WorldMessenger.Pub(default(SkillRefreshColldownNewModeMessage));
        Assert.False(IsHealing());

        bool IsHealing() => hero.CharacterEffectBridge.IsActive(EffectType.regen_health, new EffectGiver(EffectGiverType.relic, 106));
    }

    [Fact]
    public void Relic_102_strengthens_skill_109_while_two_foxes_are_equipped()
    {
        service.CheatFind(102);
        service.CheatFind(101);
        var pets = PlayerService.PetService.Pets;
        int[] foxes = [.. PlayerService.PetService.PetConfigData.GetPetIdByType(Pet.PetType.fox).Take(2)];
        foreach (var fox in foxes)
        {
            pets.OnEarn(fox, 1);
        }

        pets.Equip(foxes[0], 1);
        Assert.Equal(1, GetDamageFactor(109));
        pets.Equip(foxes[1], 2);
        Assert.Equal(1.3f, GetDamageFactor(109), 0.001f);
        pets.UnEquip(foxes[1]);
        Assert.Equal(1, GetDamageFactor(109));

        pets.Equip(foxes[1], 2);
        Assert.Equal(LogicCode.SUCCESS, service.Relics.Equip(101).LogicCode);
        Assert.Equal((1, 1.2f), (GetDamageFactor(109), GetDamageFactor(103)));
        Assert.Equal(LogicCode.RELIC_NOT_OWNED_YET, service.Relics.Equip(103).LogicCode);

        static float GetDamageFactor(int skill) => PlayerService.EffectService.GetAllSkillChangeAttack(1, skill);
    }

    [Fact]
    public void A_relic_can_cast_random_skills_of_a_rarity_and_lists_them()
    {
        SpawnFighters();
        var (skills, treasures) = (PlayerService.SkillService.Skills, new PlayerTreasures("relic", typeof(RelicType)));
        var effect = new EffectData(
            EffectType.use_skill_type, 0, CalculationType.none, EffectTarget.hero, EffectTargetId: (int)RarityEnum.rare);
        var relic = service.Relics.Find(103)! with { SkillValue = 1, Effects = [(effect, 0)] };
        var relics = new TreasureItems([relic], () => treasures, static () => { }, EffectGiverType.relic)
        {
            Money = MoneyType.relic,
            GetPrice = static (_, _) => BigNumber.One,
            EnhanceSource = default,
            Enhanced = static () => { },
            Equipped = static _ => { },
            NotOwnedCode = 0,
            MaxLevelCode = 0,
            NameKey = LocalizeConstant.RELIC_NAME,
            SkillKey = LocalizeConstant.RELIC_SKILL,
            LinkModal = ModalType.modal_relic_description_detail,
            GetPicture = static _ => "",
        };
        relics.Add(relic, equipsFirst: true);
        arena.RunSeconds(60);
        Assert.True(endedSkills.Distinct().Count() > 1);
        Assert.All(endedSkills, skill => Assert.Equal(RarityEnum.rare, skills.GetRarity(skill)));

        var link = relics.GetLink(103, Assert.Single(relics.GetSkillDescription(103).TextClickableMapping!).Value);
        Assert.Equal((Text("rare"), true), (link.Text, link.Ids.Count > 1));
        arena.RunUntilEnded(UIService.OpenModalAsync(relics.LinkModal, args: link));
        Assert.Equal(link.Ids, arena.Nodes().OfType<OwnedCard>().Select(static card => card.Id));
    }

    /// <summary>
    /// A click or a subscriber to the end of a cast may equip another relic while the equipped ones are being updated.
    /// </summary>
    [Fact]
    public void Another_relic_can_be_equipped_while_a_relic_casts()
    {
        SpawnFighters();
        service.CheatFind(104);
        service.CheatFind(103);
        service.CheatFind(105);
        var castCount = 0;
        MessengerExtension.Sub(MessageId.skill_exit, _ =>
        {
            castCount++;
            service.Relics.Equip(service.Relics.IsEquipped(104) ? 103 : 104);
        });
        arena.RunSeconds(100);
        Assert.InRange(castCount, 3, 5);
    }

    private (CharacterBridge Hero, CharacterBridge Enemy) SpawnFighters()
    {
        PlayerService.SkillService.OnChangeAutoSkill(false);
        var hero = arena.SpawnHero();
        var enemy = arena.SpawnEnemy(2, health: 1e9, attack: 0);
        arena.RunSeconds(1);
        hero.CharacterStateController.CharacterActions.Freeze = true;
        return (hero, enemy);
    }
}

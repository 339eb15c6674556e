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
    private readonly List<int> ends = [];

    public RelicSkillTests()
    {
        _ = PlayerService.EffectService;
        MessengerExtension.Sub(MessageId.skill_exit, skill => ends.Add((int)skill));
    }

    private static float Speed(CharacterBridge hero) => hero.CharacterStatsBridge.CurrentStats.GetAttackSpeed();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Embers_fall_every_40_seconds_and_the_bear_comes_once_a_wave()
    {
        Fight();
        service.CheatFind(104);
        arena.Seconds(38);
        Assert.Empty(ends);
        arena.Seconds(168);
        Assert.Equal([110, 110, 110, 110, 110], ends);

        service.CheatFind(118);
        arena.Seconds(25);
        Assert.Equal(1, ends.Count(static skill => skill == 117));
        arena.Mode.StartWave();
        arena.Seconds(25);
        Assert.Equal(2, ends.Count(static skill => skill == 117));
    }

    [Fact]
    public void Rage_comes_once_a_wave_and_never_to_the_dead()
    {
        var (hero, _) = Fight();
        service.CheatFind(107);
        var attack = hero.CharacterStatsBridge.GetCurrentAttack();
        hero.CharacterStatsBridge.ChangeHealthByPercent(0.5f);
        arena.Seconds(1);
        Assert.Equal(attack, hero.CharacterStatsBridge.GetCurrentAttack());

        Assert.Equal(1.3f, Rage(), 0.01f);
        arena.Seconds(8);
        Assert.Equal(1, Rage(), 0.01f);
        arena.Mode.StartWave();
        Assert.Equal(1.3f, Rage(), 0.01f);

        arena.Mode.StartWave();
        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, hero.CharacterStatsBridge.CurrentHealth);
        arena.Seconds(1);
        Assert.True(hero.CharacterStatsBridge.IsDead());

        float Rage()
        {
            hero.CharacterStatsBridge.ChangeHealthByPercent(0.3f);
            arena.Seconds(0.6);
            return hero.CharacterStatsBridge.GetCurrentAttack() / attack;
        }
    }

    [Fact]
    public void The_raven_thinks_first_and_stays_with_whoever_takes_over()
    {
        var (hero, _) = Fight();
        service.CheatFind(114);
        arena.Mode.StartWave();
        var speed = Speed(hero);
        arena.Seconds(9);
        Assert.Equal(speed, Speed(hero));
        arena.Seconds(2);
        Assert.Equal(1.04f, Speed(hero) / speed, 0.001f);

        WorldMessenger.Pub(new ChangeHeroMessage(101));
        hero.DeSpawnCharacter();
        var next = arena.Hero();
        arena.Seconds(1);
        Assert.Equal(1.04f, Speed(next) / speed, 0.001f);

        arena.Mode.StartWave();
        Assert.Equal(speed, Speed(next));
    }

    [Fact]
    public void Tears_heal_while_the_ward_is_in_use()
    {
        var (hero, _) = Fight();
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
    public void Two_foxes_wake_the_tide_and_another_slab_ends_it()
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
        Assert.Equal(1, Strength(109));
        pets.Equip(foxes[1], 2);
        Assert.Equal(1.3f, Strength(109), 0.001f);
        pets.UnEquip(foxes[1]);
        Assert.Equal(1, Strength(109));

        pets.Equip(foxes[1], 2);
        Assert.Equal(LogicCode.SUCCESS, service.Relics.Equip(101).LogicCode);
        Assert.Equal((1, 1.2f), (Strength(109), Strength(103)));
        Assert.Equal(LogicCode.RELIC_NOT_OWNED_YET, service.Relics.Equip(103).LogicCode);

        static float Strength(int skill) => PlayerService.EffectService.GetAllSkillChangeAttack(1, skill);
    }

    [Fact]
    public void One_that_casts_any_skill_of_a_rarity_says_which_and_does()
    {
        Fight();
        var (skills, mine) = (PlayerService.SkillService.Skills, new PlayerTreasures("relic", typeof(RelicType)));
        var effect = new EffectData(
            EffectType.use_skill_type, 0, CalculationType.none, EffectTarget.hero, EffectTargetId: (int)RarityEnum.rare);
        var slab = service.Relics.Find(103)! with { SkillValue = 1, Effects = [(effect, 0)] };
        var relics = new TreasureItems([slab], () => mine, static () => { }, EffectGiverType.relic)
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
            LinkView = ModalType.modal_relic_description_detail,
            Picture = static _ => "",
        };
        relics.Add(slab, wearsFirst: true);
        arena.Seconds(60);
        Assert.True(ends.Distinct().Count() > 1);
        Assert.All(ends, skill => Assert.Equal(RarityEnum.rare, skills.GetRarity(skill)));

        var link = relics.GetLink(103, Assert.Single(relics.GetSkillDescription(103).TextClickableMapping!).Value);
        Assert.Equal((Text("rare"), true), (link.Text, link.Ids.Count > 1));
        arena.Finish(UIService.OpenModalAsync(relics.LinkView, args: link));
        Assert.Equal(link.Ids, arena.Nodes().OfType<OwnedCard>().Select(static card => card.Id));
    }

    /// <summary>A tap or a listener of a cast may put on another relic while the worn ones are being updated.</summary>
    [Fact]
    public void What_is_worn_may_change_while_it_works()
    {
        Fight();
        service.CheatFind(104);
        service.CheatFind(103);
        service.CheatFind(105);
        var casts = 0;
        MessengerExtension.Sub(MessageId.skill_exit, _ =>
        {
            casts++;
            service.Relics.Equip(service.Relics.IsEquipped(104) ? 103 : 104);
        });
        arena.Seconds(100);
        Assert.InRange(casts, 3, 5);
    }

    private (CharacterBridge Hero, CharacterBridge Foe) Fight()
    {
        PlayerService.SkillService.OnChangeAutoSkill(false);
        var hero = arena.Hero();
        var enemy = arena.Foe(2, health: 1e9, attack: 0);
        arena.Seconds(1);
        hero.CharacterStateController.CharacterActions.Freeze = true;
        return (hero, enemy);
    }
}

using Character;
using Effect;
using Enemy;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using Messengers;
using Skill;

namespace Game.Tests.Battle;

public sealed class HeroSkillTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly List<int> exits = [];

    public HeroSkillTests() => MessengerExtension.Sub(MessageId.hero_skill_exit, hero => exits.Add((int)hero));

    public static TheoryData<int> Heroes => [.. Enumerable.Range(101, 12)];

    public void Dispose() => arena.Dispose();

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Each_hero_rests_casts_hits_and_rests_again(int heroId)
    {
        var hero = Learned(heroId);
        var cooldown = PlayerService.HeroService.GetHeroSkillData(heroId).SkillCooldown;
        var enemies = (CharacterBridge[])[arena.Foe(1.9f, 1e9, attack: 0), arena.Foe(2.1f, 1e9, attack: 0), arena.Foe(-2, 1e9, attack: 0)];
        arena.Seconds(cooldown - 0.5);
        Assert.False(Casts(hero));
        var strongest = hero.CharacterStatsBridge.GetCurrentAttack() *
            hero.CharacterStatsBridge.CurrentStats.GetStat(StatType.critical_damage);
        var others = 0;
        var heavy = 0;
        foreach (var enemy in enemies)
        {
            enemy.CharacterDamageBridge.OnTakenDamageAction += hit =>
            {
                heavy += hit.DamageStat > strongest ? 1 : 0;
                others += hit.SpecificTarget != hero.CharacterBehaviour.Enemy ? 1 : 0;
            };
        }

        Assert.True(arena.Until(() => Casts(hero), 2), "never casts");
        Assert.True(arena.Until(() => exits.Count > 0), "never ends");
        arena.Seconds(0.5);
        Assert.True(heavy > 0 || others > 0);
        Assert.False(Casts(hero));
        Assert.Equal([heroId], exits);

        arena.Seconds(cooldown - 1);
        Assert.False(Casts(hero));
        Assert.True(arena.Until(() => Casts(hero), 2));
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Whom_a_hero_fights_is_met_by_every_skill(int heroId)
    {
        PlayerService.HeroService.OnEarnNewHero(heroId);
        PlayerService.HeroService.OnEquipHero(heroId);
        var hero = Learned(heroId);

        // A foe who shoots from a distance, and the narrowest giant.
        AssertAllHit(arena.Foe(7, 1e30, attack: 0, EnemyType.e6));
        arena.Mode.ClearAllEnemies();
        arena.Mode.SpawnBigBoss(new EnemySpawn(EnemyType.b7, BigNumber.Zero, new BigNumber(UnitType.Z, 1))).Forget();
        Assert.True(arena.Until(() => arena.Mode.AliveEnemies.Count > 0));
        AssertAllHit(arena.Mode.AliveEnemies.Values.Single());

        void AssertAllHit(CharacterBridge enemy)
        {
            var hits = 0;
            enemy.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.IsHeroAttack ? 0 : 1;
            hero.Object.Get<PlayerSkillController>()!.On = true;
            Assert.True(arena.Until(() => Casts(hero)));

            // The skill of hero 102 does no damage itself: it lets his normal attacks hit more foes.
            Assert.True(heroId == 102 || arena.Until(() => hits > 0, 4), $"{enemy.EnemyType}: own");
            hero.Object.Get<PlayerSkillController>()!.On = false;
            foreach (var skillId in Enumerable.Range(101, 21).Where(static id => id != 104))
            {
                arena.Seconds(2);
                hits = 0;
                Singleton.Of<SkillCaster>().Take(skillId)!.EnterStatus();
                Assert.True(arena.Until(() => hits > 0, 6), $"{enemy.EnemyType}: {skillId}");
                WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            }
        }
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Nothing_stays_of_a_cast_that_is_broken_off(int heroId)
    {
        var hero = Learned(heroId);
        var enemy = arena.Foe(2, 1e9, attack: 0);
        Assert.True(arena.Until(() => Casts(hero), 30));
        arena.Seconds(0.75);
        MessengerExtension.Pub(MessageId.hero_skill_force_end, -1);
        Assert.Equal([heroId], exits);
        Assert.False(enemy.CharacterStateController.CharacterActions.Freeze);
        Assert.False(
            hero.CharacterEffectBridge.IsActive(EffectType.regen_health, new EffectGiver(EffectGiverType.hero_skill, hero.HeroId)));

        hero.DeSpawnCharacter();
        MessengerExtension.Pub(MessageId.hero_skill_force_end, heroId);
        Assert.Equal([heroId], exits);
        arena.Seconds(1.5);
        enemy.CharacterDamageBridge.OnTakenDamageAction += _ => Assert.Fail("It still hits.");
        arena.Seconds(3);
    }

    [Fact]
    public void A_skill_that_is_learned_in_battle_is_cast_at_once()
    {
        PlayerService.HeroService.OnEarnNewHero(101);
        var hero = arena.Hero();
        arena.Foe(2, 1e9, attack: 0);
        arena.Seconds(40);
        Assert.Empty(exits);
        PlayerService.HeroService.CheatLevelHero(101, 5);
        Assert.True(arena.Until(() => Casts(hero), 0.5));
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_cast_is_worth_its_time(int heroId)
    {
        // At the first level of attack speed, and when attacks come much faster.
        foreach (var speed in (int[])[1, 150])
        {
            PlayerService.HeroService.OnEarnNewHero(heroId);
            PlayerService.HeroService.OnEquipHero(heroId);
            PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack_speed, speed);
            Assert.InRange(DamageOf(Learned(heroId), casts: true) / DamageOf(Learned(heroId), casts: false), 1.04, 1.8);
        }
    }

    [Fact]
    public void An_entrance_ends_the_cast_of_who_would_fight_on()
    {
        var hero = Learned(102);
        arena.Foe(2, 1e9, attack: 0);
        Assert.True(arena.Until(() => Casts(hero), 60));
        arena.Mode.SpawnBigBoss(new EnemySpawn(EnemyType.b1, BigNumber.One, BigNumber.One)).Forget();
        arena.Seconds(0.1);
        Assert.Equal([102], exits);
        Assert.False(hero.CharacterStateController.CharacterActions.Skill);
    }

    [Fact]
    public void Who_looks_away_for_its_cast_gives_the_view_back_as_it_was()
    {
        var camera = arena.Game.World.Camera;
        var hero = Learned(104);
        arena.Foe(2, 1e9, attack: 0);
        Assert.True(arena.Until(() => Casts(hero), 60));
        Assert.False(camera.LooksAhead);

        // A change of the camera during the skill is kept.
        camera.Ahead = 0.2f;
        Assert.True(arena.Until(() => exits.Count > 0));
        Assert.Equal((true, 0.2f), (camera.LooksAhead, camera.Ahead));
    }

    [Fact]
    public void Hobrin_strikes_from_the_start_and_as_often_in_each_cast()
    {
        var hero = Learned(101);
        var enemy = arena.Foe(1.5f, 1e9, attack: 0);
        var strikes = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += hit => strikes += hit.IsHeroAttack ? 0 : 1;
        for (var cast = 1; cast <= 4; cast++)
        {
            strikes = 0;
            Assert.True(arena.Until(() => Casts(hero), 30));
            arena.Seconds(0.1);
            Assert.Equal(1, strikes);
            Assert.True(arena.Until(() => exits.Count == cast && !Casts(hero)));
            Assert.Equal(5, strikes);
        }
    }

    [Fact]
    public void A_cast_for_nobody_is_used_up()
    {
        var hero = Learned(103);
        arena.Seconds(PlayerService.HeroService.GetHeroSkillData(103).SkillCooldown + 1);
        Assert.Equal([103], exits);
        arena.Foe(2, 1e9, attack: 0);
        arena.Seconds(5);
        Assert.False(Casts(hero));
    }

    private static bool Casts(CharacterBridge hero) => hero.CharacterStateController.CurrentState is PlayerSkillState;

    // Returns the damage to three foes around the hero in some minutes.
    private double DamageOf(CharacterBridge hero, bool casts)
    {
        hero.Object.Get<PlayerSkillController>()!.On = casts;
        var damage = BigNumber.Zero;
        var enemies = Array.ConvertAll((float[])[1.9f, 2.1f, -2], x => arena.Foe(x, 1e9, attack: 0));
        foreach (var enemy in enemies)
        {
            enemy.CharacterDamageBridge.OnTakenDamageAction += Add;
        }

        arena.Seconds(240);
        foreach (var enemy in enemies)
        {
            enemy.CharacterDamageBridge.OnTakenDamageAction -= Add;
            enemy.DeSpawnCharacter();
        }

        arena.Mode.AliveEnemies.Clear();
        hero.DeSpawnCharacter();
        hero.Object.Get<PlayerSkillController>()!.On = true;
        return damage.GetValueInDouble();

        void Add(DamageTransfer hit) => damage += hit.DamageStat;
    }

    private CharacterBridge Learned(int heroId)
    {
        PlayerService.HeroService.OnEarnNewHero(heroId);
        PlayerService.HeroService.CheatLevelHero(heroId, 10);
        return arena.Hero(heroId);
    }
}

/*
 * Checks the skills of heroes 101 to 112 in an Arena: when they are cast, whom they hit, how they
 * end and how much damage they add. SpawnHeroWithSkill provides a hero whose level unlocks the
 * skill, and IsCasting reads the hero's current state. The constructor subscribes to the exit
 * message, so endedSkills holds the hero IDs of the finished casts in order. Enemies mostly have
 * huge health and no attack, which keeps both sides alive while a test waits for a cooldown.
 */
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
    private readonly List<int> endedSkills = [];

    public HeroSkillTests() => MessengerExtension.Sub(MessageId.hero_skill_exit, hero => endedSkills.Add((int)hero));

    public static TheoryData<int> HeroIds => [.. Enumerable.Range(101, 12)];

    public void Dispose() => arena.Dispose();

    [Theory]
    [MemberData(nameof(HeroIds))]
    public void Each_hero_casts_its_skill_after_every_cooldown(int heroId)
    {
        var hero = SpawnHeroWithSkill(heroId);
        var cooldown = PlayerService.HeroService.GetHeroSkillData(heroId).SkillCooldown;
        // The first enemy is the nearest, the second stands just behind it and the third on the
        // other side, so hits beyond the hero's target can be seen.
        var enemies = Array.ConvertAll((float[])[1.9f, 2.1f, -2], x => arena.SpawnEnemy(x, 1e9, attack: 0));
        arena.RunSeconds(cooldown - 0.5);
        Assert.False(IsCasting(hero));
        // A critical hit is the strongest normal attack, so greater damage must come from the
        // skill.
        var maxNormalDamage = hero.CharacterStatsBridge.GetCurrentAttack() *
            hero.CharacterStatsBridge.CurrentStats.GetStat(StatType.critical_damage);
        var otherHitCount = 0;
        var strongHitCount = 0;
        foreach (var enemy in enemies)
        {
            enemy.CharacterDamageBridge.OnTakenDamageAction += hit =>
            {
                strongHitCount += hit.DamageStat > maxNormalDamage ? 1 : 0;
                // The target is compared at the time of the hit, as the hero can change it during
                // the fight.
                otherHitCount += hit.SpecificTarget != hero.CharacterBehaviour.Enemy ? 1 : 0;
            };
        }

        Assert.True(arena.RunUntil(() => IsCasting(hero), 2), "never casts");
        Assert.True(arena.RunUntil(() => endedSkills.Count > 0), "never ends");
        arena.RunSeconds(0.5);
        // Either sign is enough, since a skill may hit harder or merely reach more enemies.
        Assert.True(strongHitCount > 0 || otherHitCount > 0);
        Assert.False(IsCasting(hero));
        Assert.Equal([heroId], endedSkills);

        // Half a second has passed since the cast ended. With a cooldown of 20, the hero must not
        // be casting 19.5 seconds after the end, and must cast within the two seconds that follow.
        arena.RunSeconds(cooldown - 1);
        Assert.False(IsCasting(hero));
        Assert.True(arena.RunUntil(() => IsCasting(hero), 2));
    }

    [Theory]
    [MemberData(nameof(HeroIds))]
    public void Every_skill_hits_the_target_of_every_hero(int heroId)
    {
        PlayerService.HeroService.OnEarnNewHero(heroId);
        PlayerService.HeroService.OnEquipHero(heroId);
        var hero = SpawnHeroWithSkill(heroId);

        // An enemy that shoots from a distance, and the narrowest big boss.
        AssertAllHit(arena.SpawnEnemy(7, 1e30, attack: 0, EnemyType.e6));
        arena.Mode.ClearAllEnemies();
        // The task is not awaited, because the entrance proceeds only while the arena runs. The
        // boss is taken from AliveEnemies instead.
        arena.Mode.SpawnBigBoss(new EnemySpawn(EnemyType.b7, BigNumber.Zero, new BigNumber(UnitType.Z, 1))).Forget();
        Assert.True(arena.RunUntil(() => arena.Mode.AliveEnemies.Count > 0));
        AssertAllHit(arena.Mode.AliveEnemies.Values.Single());

        void AssertAllHit(CharacterBridge enemy)
        {
            var hits = 0;
            // Normal attacks are left out, so the count shows hits of skills.
            enemy.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.IsHeroAttack ? 0 : 1;
            hero.Object.Get<PlayerSkillController>()!.IsOn = true;
            Assert.True(arena.RunUntil(() => IsCasting(hero)));

            // The skill of hero 102 deals no damage itself: it lets the hero's normal attacks hit more enemies.
            Assert.True(heroId == 102 || arena.RunUntil(() => hits > 0, 4), $"{enemy.EnemyType}: hero skill");
            // The hero's own skill is switched off before the loop, or its hits would be credited
            // to the skills spawned there.
            hero.Object.Get<PlayerSkillController>()!.IsOn = false;
            foreach (var skillId in Enumerable.Range(101, 21).Where(static id => id != 104))
            {
                // Late hits of the previous skill get two seconds to land before the count is
                // reset.
                arena.RunSeconds(2);
                hits = 0;
                // The skill is spawned directly, without waiting for a cooldown.
                Singleton.Of<SkillCaster>().TrySpawn(skillId)!.EnterStatus();
                Assert.True(arena.RunUntil(() => hits > 0, 6), $"{enemy.EnemyType}: {skillId}");
                // Removes what is left of this skill before the next one is tested.
                WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            }
        }
    }

    [Theory]
    [MemberData(nameof(HeroIds))]
    public void An_interrupted_cast_leaves_no_effects(int heroId)
    {
        var hero = SpawnHeroWithSkill(heroId);
        var enemy = arena.SpawnEnemy(2, 1e9, attack: 0);
        Assert.True(arena.RunUntil(() => IsCasting(hero), 30));
        // The cast is interrupted in the middle, when effects such as a freeze or regeneration may
        // be active.
        arena.RunSeconds(0.75);
        MessengerExtension.Pub(MessageId.hero_skill_force_end, -1);
        Assert.Equal([heroId], endedSkills);
        Assert.False(enemy.CharacterStateController.CharacterActions.Freeze);
        Assert.False(
            hero.CharacterEffectBridge.IsActive(EffectType.regen_health, new EffectGiver(EffectGiverType.hero_skill, hero.HeroId)));

        hero.DeSpawnCharacter();
        // The hero is gone and its cast is over, so a second forced end must not report another
        // exit.
        MessengerExtension.Pub(MessageId.hero_skill_force_end, heroId);
        Assert.Equal([heroId], endedSkills);
        // Hits already under way may still land during this time. Afterwards any hit fails the
        // test, and normal attacks cannot cause one, as the hero has been removed.
        arena.RunSeconds(1.5);
        enemy.CharacterDamageBridge.OnTakenDamageAction += _ => Assert.Fail("It still hits.");
        arena.RunSeconds(3);
    }

    [Fact]
    public void A_skill_unlocked_in_battle_is_cast_at_once()
    {
        PlayerService.HeroService.OnEarnNewHero(101);
        var hero = arena.SpawnHero();
        arena.SpawnEnemy(2, 1e9, attack: 0);
        // Far longer than the half second allowed below: while the skill is locked, no cast may
        // happen, but the time must not have to be waited again after the unlock.
        arena.RunSeconds(40);
        Assert.Empty(endedSkills);
        PlayerService.HeroService.CheatLevelHero(101, 5);
        Assert.True(arena.RunUntil(() => IsCasting(hero), 0.5));
    }

    [Theory]
    [MemberData(nameof(HeroIds))]
    public void Skills_increase_the_total_damage_of_each_hero_moderately(int heroId)
    {
        // At the first level of attack speed, and at a much higher one.
        foreach (var attackSpeedLevel in (int[])[1, 150])
        {
            PlayerService.HeroService.OnEarnNewHero(heroId);
            PlayerService.HeroService.OnEquipHero(heroId);
            PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack_speed, attackSpeedLevel);
            var damage = MeasureDamage(SpawnHeroWithSkill(heroId), usesSkill: true);
            // The skill must add between 4 and 80 percent. If the hero deals 100 without it, the
            // total has to lie between 104 and 180.
            Assert.InRange(damage / MeasureDamage(SpawnHeroWithSkill(heroId), usesSkill: false), 1.04, 1.8);
        }
    }

    [Fact]
    public void The_entrance_of_a_big_boss_ends_a_cast()
    {
        var hero = SpawnHeroWithSkill(102);
        arena.SpawnEnemy(2, 1e9, attack: 0);
        Assert.True(arena.RunUntil(() => IsCasting(hero), 60));
        arena.Mode.SpawnBigBoss(new EnemySpawn(EnemyType.b1, BigNumber.One, BigNumber.One)).Forget();
        arena.RunSeconds(0.1);
        Assert.Equal([102], endedSkills);
        Assert.False(hero.CharacterStateController.CharacterActions.Skill);
    }

    [Fact]
    public void The_skill_of_hero_104_restores_the_camera()
    {
        var camera = arena.Game.World.Camera;
        var hero = SpawnHeroWithSkill(104);
        arena.SpawnEnemy(2, 1e9, attack: 0);
        Assert.True(arena.RunUntil(() => IsCasting(hero), 60));
        Assert.False(camera.LooksAhead);

        // A change of the camera during the skill is kept.
        camera.LookAhead = 0.2f;
        Assert.True(arena.RunUntil(() => endedSkills.Count > 0));
        Assert.Equal((true, 0.2f), (camera.LooksAhead, camera.LookAhead));
    }

    [Fact]
    public void The_skill_of_hero_101_hits_at_once_and_five_times_in_each_cast()
    {
        var hero = SpawnHeroWithSkill(101);
        var enemy = arena.SpawnEnemy(1.5f, 1e9, attack: 0);
        var hits = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.IsHeroAttack ? 0 : 1;
        for (var cast = 1; cast <= 4; cast++)
        {
            hits = 0;
            Assert.True(arena.RunUntil(() => IsCasting(hero), 30));
            arena.RunSeconds(0.1);
            Assert.Equal(1, hits);
            // Both conditions are needed: if the hero were still in the skill state, the next
            // round would take the old cast for a new one.
            Assert.True(arena.RunUntil(() => endedSkills.Count == cast && !IsCasting(hero)));
            Assert.Equal(5, hits);
        }
    }

    [Fact]
    public void The_beam_of_hero_110_turns_to_the_next_target()
    {
        var hero = SpawnHeroWithSkill(110);
        var firstTarget = arena.SpawnEnemy(2, 1e9, attack: 0);
        Assert.True(arena.RunUntil(() => IsCasting(hero), 30));
        // Spawned after the cast has begun, so the beam starts on the first target and has to turn
        // around.
        var nextTarget = arena.SpawnEnemy(-2, 1e9, attack: 0);
        var hits = 0;
        nextTarget.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.IsHeroAttack ? 0 : 1;
        // The first target must also leave AliveEnemies, which the test does itself in the next
        // line.
        firstTarget.DeSpawnCharacter();
        arena.Mode.AliveEnemies.Remove(firstTarget.InstanceId);
        Assert.True(arena.RunUntil(() => endedSkills.Count > 0));

        // More than one hit: the explosion at the end is not the beam.
        Assert.True(hits > 1, $"{hits} hits");
    }

    [Fact]
    public void The_storm_of_hero_107_begins_on_the_side_of_the_target()
    {
        var hero = SpawnHeroWithSkill(107);
        var lastTarget = arena.SpawnEnemy(2, 1e9, attack: 0);
        var actions = hero.CharacterStateController.CharacterActions;
        // Waits for the moment when the skill is already requested but the hero is still in its
        // attack state. The target then dies and a new one appears on the other side, so a side
        // chosen too early would be wrong.
        Assert.True(arena.RunUntil(() => actions.Skill && hero.CharacterStateController.CurrentState is PlayerAttackState, 30));
        lastTarget.CharacterDamageBridge.TakeDamage(new DamageTransfer(new BigNumber(UnitType.Z, 1), false, hero));
        var target = arena.SpawnEnemy(-2, 1e9, attack: 0);
        var hits = 0;
        target.CharacterDamageBridge.OnTakenDamageAction += hit => hits += hit.IsHeroAttack ? 0 : 1;
        Assert.True(arena.RunUntil(() => endedSkills.Count > 0));
        Assert.True(hits > 0);
    }

    [Fact]
    public void A_cast_without_a_target_still_starts_the_cooldown()
    {
        var hero = SpawnHeroWithSkill(103);
        arena.RunSeconds(PlayerService.HeroService.GetHeroSkillData(103).SkillCooldown + 1);
        Assert.Equal([103], endedSkills);
        arena.SpawnEnemy(2, 1e9, attack: 0);
        // If the cast without a target had not started the cooldown, the hero would cast at this
        // enemy within these seconds.
        arena.RunSeconds(5);
        Assert.False(IsCasting(hero));
    }

    private static bool IsCasting(CharacterBridge hero) => hero.CharacterStateController.CurrentState is PlayerSkillState;

    // Returns the damage to three enemies around the hero in four minutes.
    private double MeasureDamage(CharacterBridge hero, bool usesSkill)
    {
        hero.Object.Get<PlayerSkillController>()!.IsOn = usesSkill;
        var damage = BigNumber.Zero;
        var enemies = Array.ConvertAll((float[])[1.9f, 2.1f, -2], x => arena.SpawnEnemy(x, 1e9, attack: 0));
        foreach (var enemy in enemies)
        {
            // A local function gives the same handler to add and to remove; two separate lambdas
            // would not match.
            enemy.CharacterDamageBridge.OnTakenDamageAction += Add;
        }

        arena.RunSeconds(240);
        foreach (var enemy in enemies)
        {
            enemy.CharacterDamageBridge.OnTakenDamageAction -= Add;
            enemy.DeSpawnCharacter();
        }

        arena.Mode.AliveEnemies.Clear();
        hero.DeSpawnCharacter();
        // A later spawn can return the same object, which must not keep its skill switched off.
        hero.Object.Get<PlayerSkillController>()!.IsOn = true;
        return damage.GetValueInDouble();

        void Add(DamageTransfer hit) => damage += hit.DamageStat;
    }

    private CharacterBridge SpawnHeroWithSkill(int heroId)
    {
        // The hero must be owned before its level is raised. Level 10 is enough for the skill,
        // which level 5 already unlocks for hero 101.
        PlayerService.HeroService.OnEarnNewHero(heroId);
        PlayerService.HeroService.CheatLevelHero(heroId, 10);
        return arena.SpawnHero(heroId);
    }
}

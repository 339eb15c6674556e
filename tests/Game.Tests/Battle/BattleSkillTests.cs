/*
 * Checks the battle skills by casting them in an arena and counting hits and published ends. Most
 * tests use SpawnFighters for a hero and a durable enemy, call Cast, let time run and then look at
 * endedSkills, which the constructor fills from skill_exit messages. A cast can end by itself,
 * through a message that removes all skills, or when the hero is gone. In each case its end must
 * be published exactly once.
 */
using Character;
using Effect;
using Gameplay.Mode.Message;
using Messengers;
using Player.Message;
using Skill;

namespace Game.Tests.Battle;

public sealed class BattleSkillTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the arena exists when the constructor
    /// subscribes.
    /// </summary>
    private readonly Arena arena = new();
    private readonly List<int> endedSkills = [];

    public BattleSkillTests() => MessengerExtension.Sub(MessageId.skill_exit, skill => endedSkills.Add((int)skill));

    public void Dispose() => arena.Dispose();

    // The minimum and maximum number of hits on an enemy that stands in front of the hero and survives them.
    [Theory]
    [InlineData(101, 9, 12)]
    [InlineData(102, 6, 6)]
    [InlineData(103, 1, 1)]
    [InlineData(104, 0, 0)]
    [InlineData(105, 5, 5)]
    [InlineData(106, 4, 4)]
    [InlineData(107, 1, 1)]
    [InlineData(108, 1, 1)]
    [InlineData(109, 1, 1)]
    [InlineData(110, 1, 8)]
    [InlineData(111, 1, 9)]
    [InlineData(112, 1, 1)]
    [InlineData(113, 6, 6)]
    [InlineData(114, 9, 12)]
    [InlineData(115, 1, 1)]
    [InlineData(116, 6, 6)]
    [InlineData(117, 3, 4)]
    [InlineData(118, 18, 24)]
    [InlineData(119, 1, 1)]
    [InlineData(120, 11, 13)]
    [InlineData(121, 8, 10)]
    public void Each_skill_hits_the_expected_number_of_times_and_ends_once(int skillId, int minHits, int maxHits)
    {
        var enemy = SpawnFighters();
        var hits = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;

        Cast(skillId);
        Assert.True(arena.RunUntil(() => endedSkills.Count > 0));
        // The two further seconds let late hits arrive and would reveal a second end.
        arena.RunSeconds(2);

        Assert.InRange(hits, minHits, maxHits);
        Assert.Equal([skillId], endedSkills);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Comets_hit_the_target_and_enemies_behind_it(int direction)
    {
        var hero = arena.SpawnHero();
        var hits = 0;
        // Three enemies stand in a row at 2, 4 and 6, or mirrored on the left for direction -1.
        // Their huge health keeps them alive for the whole count.
        foreach (var x in (float[])[2, 4, 6])
        {
            var enemy = arena.SpawnEnemy(x * direction, 1e9, attack: 0);
            enemy.StopAction();
            enemy.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;
        }

        arena.RunSeconds(1);
        hero.StopAction();
        // The hero may have attacked during the first second. Stopping it before resetting the
        // counter leaves only the hits of the skill.
        hits = 0;
        Cast(111);
        Assert.True(arena.RunUntil(() => endedSkills.Count > 0));
        arena.RunSeconds(2);
        // The upper bound is three enemies with the 9 hits that a single one may take from this
        // skill. The lower bound of 12 is more than one enemy could account for.
        Assert.InRange(hits, 12, 27);
    }

    [Fact]
    public void Removing_all_skills_ends_a_cast_at_once_and_publishes_its_end_once()
    {
        var enemy = SpawnFighters();
        for (var skillId = 101; skillId <= 121; skillId++)
        {
            endedSkills.Clear();
            Cast(skillId);
            // After 0.7 seconds the cast is still running, so the message has to end it. The end
            // must be published before Pub returns, as no frame runs before the check.
            arena.RunSeconds(0.7);
            WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            Assert.Equal([skillId], endedSkills);

            // Only projectiles that were already flying may still hit.
            arena.RunSeconds(1.2);
            // Subscribed only after the 1.2 seconds of grace, and removed again before the next
            // skill is cast on the same enemy.
            enemy.CharacterDamageBridge.OnTakenDamageAction += Fail;
            arena.RunSeconds(2);
            enemy.CharacterDamageBridge.OnTakenDamageAction -= Fail;
            // Neither a second removal nor a change of hero may publish the end of a finished
            // skill again.
            WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            WorldMessenger.Pub(new ChangeHeroMessage(101));
            Assert.Equal([skillId], endedSkills);

            void Fail(DamageTransfer hit) => Assert.Fail($"{skillId} still hits.");
        }
    }

    [Fact]
    public void A_skill_cannot_be_cast_without_a_hero_or_a_needed_target()
    {
        var caster = Singleton.Of<SkillCaster>();
        // Skill 104 needs only a hero: it fails here and succeeds below without any enemy. Skill
        // 103 also needs a target, and 999 does not exist. Refusals return null and publish no
        // end.
        Assert.Null(caster.TrySpawn(104));
        arena.SpawnHero();
        arena.RunSeconds(1);
        Assert.Null(caster.TrySpawn(103));
        Assert.Null(caster.TrySpawn(999));
        Assert.NotNull(caster.TrySpawn(104));
        Assert.Empty(endedSkills);
    }

    [Fact]
    public void Stunned_enemies_are_frozen_until_the_skill_ends()
    {
        SpawnFighters();
        CharacterBridge[] enemies = [arena.SpawnEnemy(3, attack: 0), arena.SpawnEnemy(-4, attack: 0), arena.SpawnEnemy(5, attack: 0)];
        // One enemy has already stopped acting before the cast, and must be frozen and released
        // like the others.
        enemies[2].StopAction();
        Cast(108);
        arena.RunSeconds(1);
        Assert.Equal(
            [true, true, true], enemies.Select(static enemy => enemy.CharacterStateController.CharacterActions.Freeze));

        Assert.True(arena.RunUntil(() => endedSkills.Count > 0));
        // Looks at all living enemies, so it includes the one from SpawnFighters, which the array
        // leaves out.
        Assert.All(arena.Mode.AliveEnemies.Values, static enemy => Assert.False(enemy.CharacterStateController.CharacterActions.Freeze));
    }

    [Fact]
    public void A_cast_continues_with_a_replacing_hero_and_ends_without_one()
    {
        SpawnFighters();
        Cast(104);
        arena.RunSeconds(0.5);
        arena.Mode.Player!.DeSpawnCharacter();
        var secondHero = arena.SpawnHero(102);
        // The player is replaced before the message is sent, so a running skill that reacts to it
        // finds the new hero.
        WorldMessenger.Pub(new ChangeHeroMessage(102));
        arena.RunSeconds(0.5);
        Assert.Empty(endedSkills);

        secondHero.DeSpawnCharacter();
        arena.Mode.Player = null;
        // The same message with no player in the mode has to end the cast, and again before Pub
        // returns.
        WorldMessenger.Pub(new ChangeHeroMessage(102));
        Assert.Equal([104], endedSkills);
    }

    [Fact]
    public void Skill_119_shortens_cooldowns_only_if_it_explodes()
    {
        var shortened = 0;
        MessengerExtension.Sub(MessageId.effect_cooldown_skill_effect_active, effect =>
        {
            Assert.Equal(EffectType.cooldown_all_skills, ((EffectData)effect).EffectType);
            shortened++;
        });
        SpawnFighters();
        Cast(119);
        // At 0.8 seconds the skill has not exploded yet, so removing it must leave the cooldowns
        // alone. The second cast runs for 1.2 seconds, past the explosion.
        arena.RunSeconds(0.8);
        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        arena.RunSeconds(1);
        Assert.Equal(0, shortened);

        Cast(119);
        arena.RunSeconds(1.2);
        Assert.Equal(1, shortened);
    }

    private static void Cast(int skillId)
    {
        // TrySpawn only creates the skill, and EnterStatus starts it. A null result fails the test
        // here rather than later.
        var skill = Singleton.Of<SkillCaster>().TrySpawn(skillId);
        Assert.NotNull(skill);
        skill.EnterStatus();
    }

    // Spawns a hero that only casts skills, and returns an enemy within its reach.
    private CharacterBridge SpawnFighters()
    {
        var hero = arena.SpawnHero();
        var enemy = arena.SpawnEnemy(2, health: 9000, attack: 0);
        arena.RunSeconds(1);
        // Freezing the hero after it has had a second to settle stops its ordinary attacks, which
        // would otherwise count as hits of the skill.
        hero.CharacterStateController.CharacterActions.Freeze = true;
        return enemy;
    }
}

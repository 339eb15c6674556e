using Character;
using Effect;
using Gameplay.Mode.Message;
using Messengers;
using Player.Message;
using Skill;

namespace Game.Tests.Battle;

public sealed class BattleSkillTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly List<int> exits = [];

    public BattleSkillTests() => MessengerExtension.Sub(MessageId.skill_exit, skill => exits.Add((int)skill));

    public void Dispose() => arena.Dispose();

    // The least and the most hits on a foe who stands still before the hero and survives them.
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
    public void Each_skill_hits_as_often_as_it_should_and_ends_once(int skillId, int least, int most)
    {
        var enemy = Fight();
        var hits = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;

        Cast(skillId);
        Assert.True(arena.Until(() => exits.Count > 0));
        arena.Seconds(2);

        Assert.InRange(hits, least, most);
        Assert.Equal([skillId], exits);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Comets_fall_on_whom_the_hero_faces_and_behind_that_one(int way)
    {
        var hero = arena.Hero();
        var hits = 0;
        foreach (var x in (float[])[2, 4, 6])
        {
            var enemy = arena.Foe(x * way, 1e9, attack: 0);
            enemy.StopAction();
            enemy.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;
        }

        arena.Seconds(1);
        hero.StopAction();
        hits = 0;
        Cast(111);
        Assert.True(arena.Until(() => exits.Count > 0));
        arena.Seconds(2);
        Assert.InRange(hits, 12, 27);
    }

    [Fact]
    public void What_is_removed_by_force_ends_at_once_and_tells_so_once()
    {
        var enemy = Fight();
        for (var skillId = 101; skillId <= 121; skillId++)
        {
            exits.Clear();
            Cast(skillId);
            arena.Seconds(0.7);
            WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            Assert.Equal([skillId], exits);

            // Only shots that were in the air already may still hit.
            arena.Seconds(1.2);
            enemy.CharacterDamageBridge.OnTakenDamageAction += Fail;
            arena.Seconds(2);
            enemy.CharacterDamageBridge.OnTakenDamageAction -= Fail;
            WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            WorldMessenger.Pub(new ChangeHeroMessage(101));
            Assert.Equal([skillId], exits);

            void Fail(DamageTransfer hit) => Assert.Fail($"{skillId} still hits.");
        }
    }

    [Fact]
    public void Nobody_casts_without_a_hero_or_a_foe()
    {
        var caster = Singleton.Of<SkillCaster>();
        Assert.Null(caster.Take(104));
        arena.Hero();
        arena.Seconds(1);
        Assert.Null(caster.Take(103));
        Assert.Null(caster.Take(999));
        Assert.NotNull(caster.Take(104));
        Assert.Empty(exits);
    }

    [Fact]
    public void Dizzy_foes_stand_still_and_all_wake_up_together()
    {
        Fight();
        CharacterBridge[] others = [arena.Foe(3, attack: 0), arena.Foe(-4, attack: 0), arena.Foe(5, attack: 0)];
        others[2].StopAction();
        Cast(108);
        arena.Seconds(1);
        Assert.Equal(
            [true, true, true], others.Select(static enemy => enemy.CharacterStateController.CharacterActions.Freeze));

        Assert.True(arena.Until(() => exits.Count > 0));
        Assert.All(arena.Mode.AliveEnemies.Values, static enemy => Assert.False(enemy.CharacterStateController.CharacterActions.Freeze));
    }

    [Fact]
    public void A_cast_goes_on_with_the_hero_who_takes_over()
    {
        Fight();
        Cast(104);
        arena.Seconds(0.5);
        arena.Mode.Player!.DeSpawnCharacter();
        var next = arena.Hero(102);
        WorldMessenger.Pub(new ChangeHeroMessage(102));
        arena.Seconds(0.5);
        Assert.Empty(exits);

        next.DeSpawnCharacter();
        arena.Mode.Player = null;
        WorldMessenger.Pub(new ChangeHeroMessage(102));
        Assert.Equal([104], exits);
    }

    [Fact]
    public void A_star_that_is_taken_away_before_it_grows_helps_nobody()
    {
        var shortened = 0;
        MessengerExtension.Sub(MessageId.effect_cooldown_skill_effect_active, effect =>
        {
            Assert.Equal(EffectType.cooldown_all_skills, ((EffectData)effect).EffectType);
            shortened++;
        });
        Fight();
        Cast(119);
        arena.Seconds(0.8);
        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        arena.Seconds(1);
        Assert.Equal(0, shortened);

        Cast(119);
        arena.Seconds(1.2);
        Assert.Equal(1, shortened);
    }

    private static void Cast(int skillId)
    {
        var skill = Singleton.Of<SkillCaster>().Take(skillId);
        Assert.NotNull(skill);
        skill.EnterStatus();
    }

    // Adds a hero who only casts skills, and returns a foe within reach.
    private CharacterBridge Fight()
    {
        var hero = arena.Hero();
        var enemy = arena.Foe(2, health: 9000, attack: 0);
        arena.Seconds(1);
        hero.CharacterStateController.CharacterActions.Freeze = true;
        return enemy;
    }
}

/*
 * Registers a template for the player's skill object, lets HeroSkillController cast it, and
 * measures the time between the exit messages. The template creates the skill, so the test follows
 * a cast through a static flag that EnterStatus sets and OnExit clears.
 */
using Character;
using Gameplay;
using Messengers;
using Skill;

namespace Game.Tests.Battle;

/// <summary>Tests a hero whose skill is an object in the scene. None of the game's heroes has such a skill.</summary>
public sealed class HeroSkillObjectTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly List<double> exitTimes = [];

    public void Dispose() => arena.Dispose();

    [Fact]
    public void The_cooldown_begins_when_the_skill_object_has_ended()
    {
        arena.Game.Templates.Register(
            GameplayConstant.PLAYER_SKILL_NAME, static _ => new SceneObject { Components = [new TestSkill()] });
        MessengerExtension.Sub(MessageId.hero_skill_exit, _ => exitTimes.Add(arena.Game.Clock.Time));
        PlayerService.HeroService.OnEarnNewHero(101);
        PlayerService.HeroService.CheatLevelHero(101, 10);
        var hero = arena.SpawnHero();
        // The usual controller must not cast as well, and exits recorded before this point would
        // add false intervals to the list.
        hero.Object.Get<PlayerSkillController>()!.IsOn = false;
        exitTimes.Clear();
        hero.Object.Add(new HeroSkillController());
        arena.RunSeconds(60);

        // The skill lasts two seconds, and its cooldown twenty.
        Assert.Equal([22, 22], exitTimes.Zip(exitTimes.Skip(1), static (one, next) => Math.Round(next - one)));

        Assert.True(arena.RunUntil(() => TestSkill.IsCasting, 25));
        // A forced end for another hero's ID must leave this skill of hero 101 running, whereas -1
        // ends it at once.
        MessengerExtension.Pub(MessageId.hero_skill_force_end, 102);
        Assert.True(TestSkill.IsCasting);
        MessengerExtension.Pub(MessageId.hero_skill_force_end, -1);
        Assert.False(TestSkill.IsCasting);
    }

    private sealed class TestSkill() : HeroSkillBase(101)
    {
        public static bool IsCasting { get; private set; }

        public override void EnterStatus()
        {
            base.EnterStatus();
            IsCasting = true;
        }

        protected override void OnExit() => IsCasting = false;
    }
}

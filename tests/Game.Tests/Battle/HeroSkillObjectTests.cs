using Character;
using Gameplay;
using Messengers;
using Skill;

namespace Game.Tests.Battle;

/// <summary>Tests a hero whose skill is an object in the scene, which none of the twelve heroes has.</summary>
public sealed class HeroSkillObjectTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly List<double> exits = [];

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_hero_can_cast_by_an_object_and_rests_once_it_is_gone()
    {
        arena.Game.Templates.Register(
            GameplayConstant.PLAYER_SKILL_NAME, static _ => new SceneObject { Components = [new Song()] });
        MessengerExtension.Sub(MessageId.hero_skill_exit, _ => exits.Add(arena.Game.Clock.Time));
        PlayerService.HeroService.OnEarnNewHero(101);
        PlayerService.HeroService.CheatLevelHero(101, 10);
        var hero = arena.Hero();
        hero.Object.Get<PlayerSkillController>()!.On = false;
        exits.Clear();
        hero.Object.Add(new HeroSkillController());
        arena.Seconds(60);

        // The skill lasts two seconds, and its cooldown twenty.
        Assert.Equal([22, 22], exits.Zip(exits.Skip(1), static (one, next) => Math.Round(next - one)));

        Assert.True(arena.Until(() => Song.IsHeard, 25));
        MessengerExtension.Pub(MessageId.hero_skill_force_end, 102);
        Assert.True(Song.IsHeard);
        MessengerExtension.Pub(MessageId.hero_skill_force_end, -1);
        Assert.False(Song.IsHeard);
    }

    private sealed class Song() : HeroSkillBase(101)
    {
        public static bool IsHeard { get; private set; }

        public override void EnterStatus()
        {
            base.EnterStatus();
            IsHeard = true;
        }

        protected override void OnExit() => IsHeard = false;
    }
}

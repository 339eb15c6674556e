using Gameplay;

namespace Skill;

/// <summary>Something falls from the sky, again and again, on the hero's foe and around it.</summary>
/// <param name="skillId">The skill.</param>
/// <param name="bullet">What falls.</param>
/// <param name="number">How often.</param>
/// <param name="scatter">How far before and behind the foe it may fall, as the hero sees it.</param>
/// <param name="slant">How far behind the hero's back each begins to fall.</param>
public abstract class RainSkill(int skillId, string bullet, int number, (float Before, float Behind) scatter, float slant)
    : SkillBase(skillId)
{
    private const float SPAWN_GAP_HEIGHT = 15;
    private int bulletCount;

    public override void EnterStatus()
    {
        base.EnterStatus();
        bulletCount = 0;
    }

    protected override bool IsReady() => EnemyInRange is not null;

    protected override void OnIntervalTrigger()
    {
        if (bulletCount == number)
        {
            ExitStatus();
            return;
        }

        bulletCount++;
        var enemy = EnemyInRange;
        var aside = scatter.Before + ((scatter.Behind - scatter.Before) * Game.Random.NextSingle());
        var target = (enemy?.ShouldBeHitPos ?? Owner.CharacterBehaviour.PositionWithMaxAttackRange) + new Vector2(aside * Facing, 0);
        GamePlayHelper.Shoot(
            bullet, LoadDamage(), target - new Vector2(slant * Facing, SPAWN_GAP_HEIGHT), target,
            (enemy ?? Owner).Object.Depth);
    }
}

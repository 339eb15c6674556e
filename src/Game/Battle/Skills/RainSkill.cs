using Gameplay;

namespace Skill;

/// <summary>A skill whose projectiles fall from the sky on the hero's target and around it.</summary>
/// <param name="skillId">The skill.</param>
/// <param name="bullet">The kind of projectile.</param>
/// <param name="totalBullets">The number of projectiles.</param>
/// <param name="scatter">
/// The range around the target in which they fall. Negative distances are on the hero's side of the target.
/// </param>
/// <param name="slant">Horizontal distance of each fall. The projectiles come from the hero's side.</param>
public abstract class RainSkill(int skillId, string bullet, int totalBullets, (float Before, float Behind) scatter, float slant)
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
        if (bulletCount == totalBullets)
        {
            ExitStatus();
            return;
        }

        bulletCount++;
        var enemy = EnemyInRange;
        var offsetX = scatter.Before + ((scatter.Behind - scatter.Before) * Game.Random.NextSingle());
        var target = (enemy?.HitPosition ?? Owner.CharacterBehaviour.PositionWithMaxAttackRange) +
            new Vector2(offsetX * FacingDirection, 0);
        GamePlayHelper.Shoot(
            bullet, LoadDamage(), target - new Vector2(slant * FacingDirection, SPAWN_GAP_HEIGHT), target,
            (enemy ?? Owner).Object.Depth);
    }
}

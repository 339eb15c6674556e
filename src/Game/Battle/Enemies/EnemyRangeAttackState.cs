using Character;
using Gameplay;

namespace Enemy;

/// <summary>The attack of an enemy that shoots. Each attack fires one projectile only.</summary>
/// <param name="bullet">The kind of projectile.</param>
public sealed class EnemyRangeAttackState(string bullet) : EnemyAttackState
{
    private bool hasShot;

    public override void EnterBehaviour(CharacterState fromState)
    {
        hasShot = false;
        base.EnterBehaviour(fromState);
    }

    protected override void Strike(DamageTransfer hit)
    {
        if (!hasShot)
        {
            hasShot = true;
            GamePlayHelper.Shoot(bullet, hit);
        }
    }
}

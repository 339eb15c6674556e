using Character;
using Gameplay;

namespace Enemy;

/// <summary>The attack of an enemy that shoots. Each attack fires one projectile only.</summary>
/// <param name="bullet">The kind of projectile.</param>
public sealed class EnemyRangeAttackState(string bullet) : EnemyAttackState
{
    private bool attacked;

    public override void EnterBehaviour(CharacterState fromState)
    {
        attacked = false;
        base.EnterBehaviour(fromState);
    }

    protected override void Strike(DamageTransfer hit)
    {
        if (!attacked)
        {
            attacked = true;
            GamePlayHelper.Shoot(bullet, hit);
        }
    }
}

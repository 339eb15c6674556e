using Character;
using Gameplay;

namespace Enemy;

/// <summary>Shoots once, and then waits for the next time.</summary>
/// <param name="bullet">What it shoots.</param>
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

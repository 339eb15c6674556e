using Character;
using Gameplay;
using Sound;

namespace Enemy;

/// <summary>Strikes with what it has. A hero who has stepped back is missed.</summary>
/// <param name="impact">The effect where the blow lands.</param>
public sealed class EnemyMeleeAttackState(string impact) : EnemyAttackState
{
    protected override void Strike(DamageTransfer hit)
    {
        GamePlayHelper.PlaySound(AudioConstant.SWING);
        if (CharacterBridge.CharacterBehaviour.CheckIfCurrentEnemyInRange() &&
            hit.SpecificTarget is { } hero && hero.CharacterDamageBridge.TakeDamage(hit))
        {
            GamePlayHelper.ShowEffect(impact, hero, hero.ShouldBeHitPos);
        }
    }
}

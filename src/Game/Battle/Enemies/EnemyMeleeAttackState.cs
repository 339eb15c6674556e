using Character;
using Gameplay;
using Sound;

namespace Enemy;

/// <summary>The attack of an enemy without projectiles. It misses if the hero has left its range.</summary>
/// <param name="impact">The visual effect at the point of the hit.</param>
public sealed class EnemyMeleeAttackState(string impact) : EnemyAttackState
{
    protected override void Strike(DamageTransfer hit)
    {
        GamePlayHelper.PlaySound(AudioConstant.SWING);
        if (CharacterBridge.CharacterBehaviour.CheckIfCurrentEnemyInRange() &&
            hit.SpecificTarget is { } hero && hero.CharacterDamageBridge.TakeDamage(hit))
        {
            GamePlayHelper.ShowEffect(impact, hero, hero.HitPosition);
        }
    }
}

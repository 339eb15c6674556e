using Character;
using Gameplay;

namespace Enemy;

/// <summary>Takes hits without losing health, as <see cref="EnemyBehaviourDungeonTrait"/> counts the damage.</summary>
public sealed class EnemyDamageBridgeDungeonTrait : EnemyDamageBridge
{
    // Empty, as this boss never dies: heroes and pets need not hold back projectiles because others are on their way.
    public override void OnDamageComingPredict(DamageTransfer hit)
    {
    }

    protected override void LoseHealth(DamageTransfer hit) =>
        GamePlayHelper.ShowHpTextInGame(CharacterBridge, hit.DamageStat, hit.IsCritical, hit.IsHeroAttack);
}

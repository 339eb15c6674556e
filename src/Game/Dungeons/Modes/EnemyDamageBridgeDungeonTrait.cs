using Character;
using Gameplay;

namespace Enemy;

/// <summary>Takes hits without losing health, as <see cref="EnemyBehaviourDungeonTrait"/> counts the damage.</summary>
public sealed class EnemyDamageBridgeDungeonTrait : EnemyDamageBridge
{
    // Empty, as this boss never dies. Otherwise attackers would stop shooting while many projectiles are on their way.
    public override void OnDamageComingPredict(DamageTransfer hit)
    {
    }

    protected override void LoseHealth(DamageTransfer hit) =>
        GamePlayHelper.ShowHpTextInGame(CharacterBridge, hit.DamageStat, hit.IsCritical, hit.IsHeroAttack);
}

using Character;
using Gameplay;

namespace Enemy;

/// <summary>Takes the hits for a boss that never falls: <see cref="EnemyBehaviourDungeonTrait"/> counts them.</summary>
public sealed class EnemyDamageBridgeDungeonTrait : EnemyDamageBridge
{
    // Nobody need spare an arrow for it.
    public override void OnDamageComingPredict(DamageTransfer hit)
    {
    }

    protected override void LoseHealth(DamageTransfer hit) =>
        GamePlayHelper.ShowHpTextInGame(CharacterBridge, hit.DamageStat, hit.IsCritical, hit.IsBlow);
}

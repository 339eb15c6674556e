/*
 * Scales the player's hits on a boss by a cached list of bonuses. InitData fills the list, and
 * each effect_passive_changed message reads it again, so that a hit needs no lookup.
 */
using Character;
using Effect;

namespace Enemy;

/// <summary>Receives the hits on an enemy. Applies the player's bonuses on damage against bosses.</summary>
public class EnemyDamageBridge : CharacterDamageBridge
{
    private IReadOnlyList<EffectData> bossDamageBonuses = [];

    public override void InitData()
    {
        base.InitData();
        LoadBonuses();
    }

    protected override void Created() =>
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadBonuses());

    protected override DamageTransfer CalculateDamageTransfer(DamageTransfer hit) =>
        bossDamageBonuses.Count > 0 && hit.SourceDamage.CharacterType == CharacterType.Player
            ? hit with { DamageStat = EffectHelper.CalculateEffectValue(hit.DamageStat, bossDamageBonuses) }
            : hit;

    /// <summary>
    /// Depends on IsBoss being set before InitData runs. Other enemies get an empty list, which
    /// leaves their hits unchanged.
    /// </summary>
    private void LoadBonuses() => bossDamageBonuses = CharacterBridge.CharacterBehaviour is EnemyBehaviour { IsBoss: true }
        ? PlayerService.EffectService.GetEffectData(EffectType.boss_damaged_change)
        : [];
}

namespace Effect;

/// <summary>
/// The groups of lasting bonuses. On the hero's attack, bonuses of one group add up, and the groups multiply. On every
/// other stat, all bonuses add up.
/// </summary>
/// <remarks>
/// <see cref="Player.PlayerStatsService"/> calculates each stat of the hero in these steps:
/// 1. The base value of the hero, plus what training adds.
/// 2. All bonuses of the type <see cref="EffectType.base_stat_change"/> are applied.
/// 3. All bonuses of the type <see cref="EffectType.stat_change"/> are applied: for attack one group after the other,
/// in the order of these numbers, and for any other stat all groups at once.
/// 4. The regeneration also gets a share of the health.
/// In battle, timed effects (<see cref="TimedEffect"/>) are then applied to these stats.
/// <para>
/// Example: pets give +50% and relics +100%. An attack of 10 becomes 10 × 1.5 × 2 = 30, and a health of 10 becomes
/// 10 × (1 + 0.5 + 1) = 25.
/// </para>
/// </remarks>
public enum EffectGroup
{
    pets = 0,
    gear = 1,
    skills = 2,

    /// <summary>The bonuses of all other features: heroes, rings, relics and so on.</summary>
    others = 3,
}

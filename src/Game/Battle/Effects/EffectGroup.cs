namespace Effect;

/// <summary>
/// The groups of lasting bonuses on the hero's attack. Bonuses of one group add up, and the groups multiply. On every
/// other stat, all bonuses add up.
/// </summary>
public enum EffectGroup
{
    pets = 0,
    gear = 1,
    skills = 2,

    /// <summary>Everything else: heroes, rings, relics and so on.</summary>
    others = 3,
}

namespace Effect;

/// <summary>
/// The rounds in which lasting bonuses raise the hero's attack: within a round they are summed, and the rounds multiply.
/// On every other stat all of them are one sum.
/// </summary>
public enum EffectRound
{
    pets = 0,
    gear = 1,
    skills = 2,

    /// <summary>All that concerns the whole account: heroes, rings, relics and so on.</summary>
    others = 3,
}

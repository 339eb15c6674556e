namespace Treasures;

/// <summary>What the skill of an equipped treasure does while it is active.</summary>
public enum TreasureSkillType
{
    /// <summary>The effects of the skill are lasting bonuses.</summary>
    passive = 0,

    /// <summary>Casts a skill from the skill table at a fixed interval.</summary>
    cast = 1,

    /// <summary>Casts a skill once in each wave.</summary>
    cast_in_wave = 2,

    /// <summary>The hero has the effects of the skill.</summary>
    effect = 3,

    /// <summary>
    /// The hero gets the effects of the skill once in each wave, when its health has fallen to a given share.
    /// </summary>
    effect_at_low_health = 4,

    /// <summary>
    /// The hero has the effects of the skill from a given number of seconds after the beginning of each wave on.
    /// </summary>
    effect_late_in_wave = 5,
}

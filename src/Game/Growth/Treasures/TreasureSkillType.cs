namespace Treasures;

/// <summary>What a treasure that is worn does while its skill is awake.</summary>
public enum TreasureSkillType
{
    /// <summary>Its effects are lasting bonuses.</summary>
    passive = 0,

    /// <summary>It casts a skill every so many seconds.</summary>
    cast = 1,

    /// <summary>It casts a skill once in each wave.</summary>
    cast_in_wave = 2,

    /// <summary>The hero has its effects.</summary>
    effect = 3,

    /// <summary>The hero gets its effects once in each wave, when so small a share of its health is left.</summary>
    effect_at_low_health = 4,

    /// <summary>The hero has its effects from so many seconds after the beginning of each wave on.</summary>
    effect_late_in_wave = 5,
}
